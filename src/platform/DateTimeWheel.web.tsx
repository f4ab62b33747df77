/*
 * Renders a browser input whose type is the mode itself, as "date" and "time" are both HTML input
 * types. What the agent enters is combined with the current value into a new Date and handed to
 * onChange.
 */
import { DateTimeHelper } from "../helpers/DateTimeHelper";
import { withDate, withTime } from "../helpers/pickedDates";
import { useTexts } from "../languages/useTexts";
import { fonts, radius } from "../themes/classic/tokens";
import type { DateTimeWheelProps } from "./dateTimeTypes";

const { toDateString, toTimeString } = DateTimeHelper;

/** The browser's own input takes the place of the wheel. */
export function DateTimeWheel({ mode, value, minimumDate, maximumDate, onChange }: DateTimeWheelProps) {
  const texts = useTexts();
  const isDate = mode === "date";
  // defaultValue leaves the text to the browser, so a render doesn't disturb a half-typed entry,
  // but a new value doesn't change the text either. The limits apply to dates alone; a date
  // outside them isn't valid and so isn't reported.
  return (
    <input
      type={mode}
      aria-label={isDate ? texts.SPOKEN_DATE_TEXT : texts.SPOKEN_TIME_TEXT}
      defaultValue={isDate ? toDateString(value) : toTimeString(value)}
      min={isDate && minimumDate ? toDateString(minimumDate) : undefined}
      max={isDate && maximumDate ? toDateString(maximumDate) : undefined}
      onChange={({ target }) => {
        // Empty while the agent is still typing a part of it.
        if (target.value && target.validity.valid) {
          onChange(isDate ? withDate(value, target.value) : withTime(value, target.value));
        }
      }}
      style={{
        ...fonts.bold,
        fontSize: 24,
        textAlign: "center",
        margin: 24,
        padding: 16,
        border: "1px solid #CCC",
        borderRadius: radius.button,
        background: "#FFF",
      }}
    />
  );
}

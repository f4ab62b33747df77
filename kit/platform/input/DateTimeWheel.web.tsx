import { StyleSheet } from "react-native";
import { formatDate } from "../../sdk/dates";
import type { DateTimeWheelProps } from "./dateTimeTypes";
import { withDate, withTime } from "./pickedDates";

const day = "YYYY-MM-DD";

/** The browser's own input takes the place of the wheel. */
export function DateTimeWheel({
  mode,
  value,
  minimumDate,
  maximumDate,
  onChange,
  label,
  style,
}: DateTimeWheelProps) {
  const isDate = mode === "date";
  return (
    <input
      type={mode}
      required
      aria-label={label}
      defaultValue={formatDate(value, isDate ? day : "HH:mm")}
      min={isDate && minimumDate ? formatDate(minimumDate, day) : undefined}
      max={isDate && maximumDate ? formatDate(maximumDate, day) : undefined}
      onChange={({ target }) => {
        const picked = isDate ? withDate(value, target.value) : withTime(value, target.value);
        // Empty while the agent is still typing a part of it.
        onChange(target.value && target.validity.valid ? picked : null);
      }}
      // The browser says what is wrong with it: the button beside it takes no such date.
      onBlur={({ target }) => target.reportValidity()}
      style={{
        textAlign: "center",
        margin: 24,
        padding: 16,
        border: "1px solid #CCC",
        background: "#FFF",
        ...(StyleSheet.flatten(style) as object),
      }}
    />
  );
}

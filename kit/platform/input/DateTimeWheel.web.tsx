import { StyleSheet } from "react-native";
import type { DateTimeWheelProps } from "./dateTimeTypes";
import { toDateString, toTimeString, withDate, withTime } from "./pickedDates";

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
      aria-label={label}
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

import { StyleSheet } from "react-native";
import { formatDate } from "../../sdk/dates";
import type { DateTimeWheelProps } from "./dateTimeTypes";
import { withDate, withTime } from "./pickedDates";

const datePattern = "YYYY-MM-DD";

/** Renders the browser's own date or time input instead of a wheel. */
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
      defaultValue={formatDate(value, isDate ? datePattern : "HH:mm")}
      min={isDate && minimumDate ? formatDate(minimumDate, datePattern) : undefined}
      max={isDate && maximumDate ? formatDate(maximumDate, datePattern) : undefined}
      onChange={({ target }) => {
        const pickedDate = isDate ? withDate(value, target.value) : withTime(value, target.value);
        // The value is empty until it is typed completely.
        onChange(target.value && target.validity.valid ? pickedDate : null);
      }}
      // Shows the browser's error message, since an invalid date cannot be confirmed.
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

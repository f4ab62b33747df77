/*
 * Shows the native picker as a light spinner and passes only the picked value on, without the
 * event. `label` and `_style` are taken out of the props so that they do not reach the picker.
 */
import DateTimePicker from "@react-native-community/datetimepicker";
import type { DateTimeWheelProps } from "./dateTimeTypes";

export const DateTimeWheel = ({ onChange, label: _label, style: _style, ...props }: DateTimeWheelProps) => (
  <DateTimePicker
    {...props}
    display="spinner"
    themeVariant="light"
    onValueChange={(_event, value) => onChange(value)}
  />
);

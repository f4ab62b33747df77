/**
 * Props for choosing a date or a time; the picker takes the wheel's, with onSelected in place of
 * onChange.
 */
export interface DateTimeWheelProps {
  mode: "date" | "time";
  value: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  onChange: (value: Date) => void;
}

export interface DateTimePickerProps extends Omit<DateTimeWheelProps, "onChange"> {
  cancelText: string;
  doneText: string;
  onSelected: (value: Date) => void;
  onClosed: () => void;
  onError: (error: unknown) => void;
}

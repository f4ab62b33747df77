import type { StyleProp, TextStyle } from "react-native";

export interface DateTimeWheelProps {
  mode: "date" | "time";
  value: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  onChange: (value: Date) => void;
  /** What a screen reader calls the input of a browser, and what it looks like; phones draw a wheel. */
  label: string;
  style?: StyleProp<TextStyle>;
}

export interface DateTimePickerProps extends Omit<DateTimeWheelProps, "onChange" | "label" | "style"> {
  cancelText: string;
  doneText: string;
  onSelected: (value: Date) => void;
  onClosed: () => void;
  onError: (error: unknown) => void;
}

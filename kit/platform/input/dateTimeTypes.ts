import type { StyleProp, TextStyle } from "react-native";

export interface DateTimeWheelProps {
  mode: "date" | "time";
  /** What the wheel opens on. */
  value: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  /** null while what is typed into a browser's input is no date, or none that may be chosen. */
  onChange: (value: Date | null) => void;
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

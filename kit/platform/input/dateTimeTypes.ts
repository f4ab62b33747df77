import type { StyleProp, TextStyle } from "react-native";

export interface DateTimeWheelProps {
  mode: "date" | "time";
  /** The initial value. */
  value: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  /** Receives null while the input of a browser is incomplete or outside the limits. */
  onChange: (value: Date | null) => void;
  /** The accessibility label of the input in browsers. Phones ignore `label` and `style`. */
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

interface PickerOption<Value> {
  title: string;
  value: Value;
}

export interface CommonPickerProps<Value> {
  /** Without it, the first option is selected. The list also does so for "" and 0, the wheel for unknown values. */
  selectedValue?: Value | null;
  options: readonly PickerOption<Value>[];
  onSelected: (value: Value) => void;
  onCancelled: () => void;
}

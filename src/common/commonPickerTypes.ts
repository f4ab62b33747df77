interface PickerOption<Value> {
  title: string;
  value: Value;
}

export interface CommonPickerProps<Value> {
  /**
   * The option that is selected at first. If it is missing, the first option is selected. On iPhones, the first option
   * also replaces a value that is not among the options. On other devices, it also replaces "" and 0.
   */
  selectedValue?: Value | null;
  options: readonly PickerOption<Value>[];
  onSelected: (value: Value) => void;
  onCancelled: () => void;
}

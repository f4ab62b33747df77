interface PickerOption<Value> {
  title: string;
  value: Value;
}

export interface CommonPickerProps<Value> {
  /**
   * Without it, the first option is selected. On iPhones this also applies to a value that is not an option, elsewhere
   * to "" and 0.
   */
  selectedValue?: Value | null;
  options: readonly PickerOption<Value>[];
  onSelected: (value: Value) => void;
  onCancelled: () => void;
}

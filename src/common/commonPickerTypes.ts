interface PickerOption<Value> {
  title: string;
  value: Value;
}

export interface CommonPickerProps<Value> {
  /** The first option when it is missing, empty or 0; on a wheel also when it is none of them. */
  selectedValue?: Value | null;
  options: readonly PickerOption<Value>[];
  onSelected: (value: Value) => void;
  onCancelled: () => void;
}

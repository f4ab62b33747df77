import { useState } from "react";
import { DateTimeWheel } from "../platform/DateTimeWheel";
import type { DateTimePickerProps } from "../platform/dateTimeTypes";
import { PickerPanel } from "./PickerPanel";

/** A panel with a wheel, on iPhones and in the browser. */
export function DateTimePicker(props: DateTimePickerProps) {
  const [value, setValue] = useState(props.value);
  return (
    <PickerPanel
      cancelText={props.cancelText}
      doneText={props.doneText}
      onCancelPressed={props.onClosed}
      onDonePressed={() => props.onSelected(value)}
    >
      <DateTimeWheel
        mode={props.mode}
        value={value}
        minimumDate={props.minimumDate}
        maximumDate={props.maximumDate}
        onChange={setValue}
      />
    </PickerPanel>
  );
}

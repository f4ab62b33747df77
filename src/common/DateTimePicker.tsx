import { DateTimeWheel } from "kit/platform/input/DateTimeWheel";
import type { DateTimePickerProps } from "kit/platform/input/dateTimeTypes";
import { useState } from "react";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import { PickerPanel } from "./PickerPanel";

/** A panel with a wheel, on iPhones and in the browser. */
export function DateTimePicker(props: DateTimePickerProps) {
  const texts = useTexts();
  const theme = useTheme();
  const [value, setValue] = useState<Date | null>(props.value);
  return (
    <PickerPanel
      cancelText={props.cancelText}
      doneText={props.doneText}
      onCancelPressed={props.onClosed}
      onDonePressed={() => value && props.onSelected(value)}
    >
      <DateTimeWheel
        mode={props.mode}
        value={value ?? props.value}
        minimumDate={props.minimumDate}
        maximumDate={props.maximumDate}
        onChange={setValue}
        label={props.mode === "date" ? texts.SPOKEN_DATE_TEXT : texts.SPOKEN_TIME_TEXT}
        style={theme.COMMON_DATE_PICKER_INPUT_TEXT_STYLE}
      />
    </PickerPanel>
  );
}

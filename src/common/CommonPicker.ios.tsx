import { Picker } from "@react-native-picker/picker";
import { useState } from "react";
import { useTexts } from "../languages/useTexts";
import type { CommonPickerProps } from "./commonPickerTypes";
import { PickerPanel } from "./PickerPanel";

/** Picks one of a few options from a wheel; Done is the choice. Shown through `AppFullscreenModal`. */
export function CommonPicker<Value>({
  selectedValue,
  options,
  onSelected,
  onCancelled,
}: CommonPickerProps<Value>) {
  const texts = useTexts();
  const [value, setValue] = useState(selectedValue || options[0]?.value);
  return (
    <PickerPanel
      cancelText={texts.PICKER_CANCEL_BUTTON_TITLE_TEXT}
      doneText={texts.PICKER_DONE_BUTTON_TITLE_TEXT}
      onCancelPressed={onCancelled}
      onDonePressed={() => value !== undefined && onSelected(value as Value)}
    >
      <Picker selectedValue={value} onValueChange={setValue}>
        {options.map((option, position) => (
          <Picker.Item
            key={position}
            testID={`picker_item_${position}`}
            label={option.title}
            value={option.value}
          />
        ))}
      </Picker>
    </PickerPanel>
  );
}

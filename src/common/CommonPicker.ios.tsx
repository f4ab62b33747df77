import { Picker } from "@react-native-picker/picker";
import { useSafeAreaPadding } from "kit/layers/useSafeAreaPadding";
import { useState } from "react";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import type { CommonPickerProps } from "./commonPickerTypes";
import { PickerPanel } from "./PickerPanel";

/** A wheel to select one of a few options. Done confirms the selection. Show it with `AppFullscreenModal`. */
export function CommonPicker<Value>({
  selectedValue,
  options,
  onSelected,
  onCancelled,
}: CommonPickerProps<Value>) {
  const texts = useTexts();
  const theme = useTheme();
  const safeAreaPadding = useSafeAreaPadding(20);
  // The wheel can only show its options, so any other value is replaced by the first option.
  const isOffered = options.some((option) => option.value === selectedValue);
  const [value, setValue] = useState(isOffered ? selectedValue : options[0]?.value);
  return (
    <PickerPanel
      look="COMMON_PICKER_IOS"
      layerStyle={[theme.COMMON_PICKER_BLOCK_STYLE, safeAreaPadding]}
      sheetStyle={theme.COMMON_PICKER_CONTENT_BLOCK_STYLE}
      cancelText={texts.PICKER_CANCEL_BUTTON_TITLE_TEXT}
      doneText={texts.PICKER_DONE_BUTTON_TITLE_TEXT}
      onCancelPressed={onCancelled}
      onDonePressed={() => value !== undefined && onSelected(value as Value)}
    >
      <Picker
        itemStyle={theme.COMMON_PICKER_IOS_PICKER_ITEM_STYLE}
        selectedValue={value}
        onValueChange={setValue}
      >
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

import { Picker } from "@react-native-picker/picker";
import { useState } from "react";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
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
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();
  const [value, setValue] = useState(selectedValue || options[0]?.value);
  return (
    <PickerPanel
      look="COMMON_DATE_PICKER"
      layerStyle={theme.COMMON_DATE_PICKER_BLOCK_STYLE}
      sheetStyle={[theme.COMMON_DATE_PICKER_CONTENT_BLOCK_STYLE, { paddingBottom: bottom }]}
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

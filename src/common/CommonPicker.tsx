/*
 * Adapts `PickerList` to the picker props: the options and callbacks pass through unchanged, and
 * only the preselection, the Cancel title and the styles are added here. No selection is kept in
 * this component.
 */
import { PickerList } from "kit/layers/PickerList";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import type { CommonPickerProps } from "./commonPickerTypes";
import { useRadioStyles } from "./hooks/useRadioStyles";

/** A list to select one of a few options with a single press. Show it with `AppFullscreenModal`. */
export function CommonPicker<Value>({ selectedValue, ...props }: CommonPickerProps<Value>) {
  const texts = useTexts();
  const theme = useTheme();
  // The shared radio styles are spread first, so a key listed below wins over one of the same
  // name.
  const styles = {
    ...useRadioStyles("COMMON_PICKER_ANDROID_COMBOBOX_OPTION"),
    layer: theme.COMMON_PICKER_BLOCK_STYLE,
    sheet: theme.COMMON_PICKER_CONTENT_BLOCK_STYLE,
    list: theme.COMMON_PICKER_ANDROID_COMBOBOX_BLOCK_STYLE,
    cancelButton: theme.COMMON_PICKER_ANDROID_CANCEL_BUTTON_BLOCK_STYLE,
    cancelText: theme.COMMON_PICKER_ANDROID_CANCEL_BUTTON_TEXT_STYLE,
  };
  return (
    <PickerList
      {...props}
      selectedValue={selectedValue || props.options[0]?.value}
      cancelText={texts.PICKER_CANCEL_BUTTON_TITLE_TEXT}
      styles={styles}
    />
  );
}

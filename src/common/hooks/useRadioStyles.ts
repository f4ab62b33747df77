import { useTheme } from "../../themes/useTheme";

/** What the rows of a picker look like. */
export function useRadioStyles() {
  const theme = useTheme();
  return {
    row: theme.COMMON_PICKER_ANDROID_COMBOBOX_OPTION_BLOCK_STYLE,
    circle: theme.COMMON_PICKER_ANDROID_COMBOBOX_OPTION_CHECK_BOX_BLOCK_STYLE,
    dot: theme.COMMON_PICKER_ANDROID_COMBOBOX_OPTION_CHECK_BOX_ACTIVE_BLOCK_STYLE,
    text: theme.COMMON_PICKER_ANDROID_COMBOBOX_OPTION_TEXT_STYLE,
  };
}

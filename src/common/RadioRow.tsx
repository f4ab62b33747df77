/*
 * Draws a radio button with its title and reports presses. It keeps no state: the parent has to
 * pass a new `selected` after `onPress`, and has to make sure that only one row has it set.
 */
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import { useTheme } from "../themes/useTheme";

interface Props {
  title: string;
  selected: boolean;
  onPress: () => void;
  testID?: string;
}

/** One choice of a list in which exactly one is chosen. */
export function RadioRow({ title, selected, onPress, testID }: Props) {
  const theme = useTheme();
  // The outer box is drawn in both states and only the mark inside it comes and goes. The same
  // flag goes into the accessibility props, so that screen readers can announce the choice.
  return (
    <Touchable
      testID={testID}
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      aria-checked={selected}
      style={theme.COMMON_PICKER_ANDROID_COMBOBOX_OPTION_BLOCK_STYLE}
      onPress={onPress}
    >
      <View style={theme.COMMON_PICKER_ANDROID_COMBOBOX_OPTION_CHECK_BOX_BLOCK_STYLE}>
        {selected ? (
          <View style={theme.COMMON_PICKER_ANDROID_COMBOBOX_OPTION_CHECK_BOX_ACTIVE_BLOCK_STYLE} />
        ) : null}
      </View>
      <Text style={theme.COMMON_PICKER_ANDROID_COMBOBOX_OPTION_TEXT_STYLE}>{title}</Text>
    </Touchable>
  );
}

import { Touchable } from "kit/layers/Touchable";
import { ScrollView, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import type { CommonPickerProps } from "./commonPickerTypes";
import { Outside } from "./Outside";
import { RadioRow } from "./RadioRow";

/** Picks one of a few options; a tap is the choice. Shown through `AppFullscreenModal`. */
export function CommonPicker<Value>({
  selectedValue,
  options,
  onSelected,
  onCancelled,
}: CommonPickerProps<Value>) {
  const texts = useTexts();
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();
  const selected = selectedValue || options[0]?.value;

  return (
    <View style={[theme.COMMON_PICKER_BLOCK_STYLE, { paddingBottom: 20 + bottom }]}>
      <Outside onPressed={onCancelled} />
      <View style={theme.COMMON_PICKER_CONTENT_BLOCK_STYLE}>
        <ScrollView style={theme.COMMON_PICKER_ANDROID_COMBOBOX_BLOCK_STYLE}>
          {options.map(({ title, value }, position) => (
            <RadioRow
              key={position}
              testID={`picker_item_${position}`}
              title={title}
              selected={value === selected}
              onPress={() => onSelected(value)}
            />
          ))}
        </ScrollView>
        <Touchable style={theme.COMMON_PICKER_ANDROID_CANCEL_BUTTON_BLOCK_STYLE} onPress={onCancelled}>
          <Text style={theme.COMMON_PICKER_ANDROID_CANCEL_BUTTON_TEXT_STYLE}>
            {texts.PICKER_CANCEL_BUTTON_TITLE_TEXT}
          </Text>
        </Touchable>
      </View>
    </View>
  );
}

import { Touchable } from "kit/layers/Touchable";
import { Image, Text, TextInput, View } from "react-native";
import { useTheme } from "../../themes/useTheme";

interface Props {
  label: string;
  value: string | undefined;
}

/** A value that only a picker changes. */
export function PickerRow({ label, value, onPress }: Props & { onPress: () => void }) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel={value ? `${label}: ${value}` : label}
      style={theme.COMMON_INPUT_ROW_BLOCK_STYLE}
      onPress={onPress}
    >
      <Text style={theme.COMMON_INPUT_ROW_LABEL_STYLE}>{label}</Text>
      <Text style={[theme.COMMON_INPUT_ROW_INPUT_STYLE, theme.COMMON_INPUT_ROW_PICKED_STYLE]}>{value}</Text>
      <Image source={theme.IMAGE_TRIANGLE_DOWN} style={theme.COMMON_INPUT_ROW_PICKED_IMAGE_STYLE} />
    </Touchable>
  );
}

/** A value that the agent types, in three lines when `multiline` is set. */
export function TextRow({
  label,
  value,
  multiline,
  onChangeText,
}: Props & { multiline?: boolean; onChangeText: (text: string) => void }) {
  const theme = useTheme();
  return (
    <View style={theme.COMMON_INPUT_ROW_BLOCK_STYLE}>
      <Text style={theme.COMMON_INPUT_ROW_LABEL_STYLE}>{label}</Text>
      <TextInput
        {...theme.COMMON_INPUT_ROW_INPUT_PROPS_STYLE}
        style={[theme.COMMON_INPUT_ROW_INPUT_STYLE, multiline && theme.COMMON_INPUT_ROW_MULTIPLE_STYLE]}
        accessibilityLabel={label}
        multiline={multiline}
        numberOfLines={multiline ? 3 : 1}
        autoCapitalize="none"
        value={value ?? ""}
        onChangeText={onChangeText}
      />
    </View>
  );
}

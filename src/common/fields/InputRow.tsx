import { Touchable } from "kit/layers/Touchable";
import { Image, Text, TextInput, useWindowDimensions, View } from "react-native";
import { useTheme } from "../../themes/useTheme";

interface Props {
  label: string;
  value: string | undefined;
}

/** Beside the value, or above it when texts are large. */
function Label({ label }: { label: string }) {
  const theme = useTheme();
  const isLarge = useWindowDimensions().fontScale > 1.3;
  return (
    <Text style={[theme.COMMON_INPUT_ROW_LABEL_STYLE, isLarge && theme.COMMON_INPUT_ROW_LABEL_ABOVE_STYLE]}>
      {label}
    </Text>
  );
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
      <Label label={label} />
      <View style={theme.COMMON_INPUT_ROW_PICKED_BLOCK_STYLE}>
        <Text style={[theme.COMMON_INPUT_ROW_INPUT_STYLE, theme.COMMON_INPUT_ROW_PICKED_STYLE]}>{value}</Text>
        <Image source={theme.IMAGE_TRIANGLE_DOWN} style={theme.COMMON_INPUT_ROW_PICKED_IMAGE_STYLE} />
      </View>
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
      <Label label={label} />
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

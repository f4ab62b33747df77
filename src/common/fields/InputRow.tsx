import { Touchable } from "kit/layers/Touchable";
import { Image, Text, TextInput, type TextInputProps, useWindowDimensions, View } from "react-native";
import type { NameWith } from "../../themes/ThemeStyles";
import { useTheme } from "../../themes/useTheme";

interface Props {
  look: NameWith<"INPUT_GROUP_LABEL_STYLE">;
  label: string;
  value: string | undefined;
}

/** The label beside the value. If the device's text size is enlarged, it is above the value, where long words fit. */
function Label({ look, label }: Pick<Props, "look" | "label">) {
  const theme = useTheme();
  const hasLargeText = useWindowDimensions().fontScale > 1;
  return (
    <Text
      style={[
        theme[`${look}_INPUT_GROUP_LABEL_STYLE`],
        hasLargeText && theme.COMMON_INPUT_ROW_LABEL_ABOVE_STYLE,
      ]}
    >
      {label}
    </Text>
  );
}

/** A row with a value that is selected in a picker. */
export function PickerRow({ look, label, value, onPress }: Props & { onPress: () => void }) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel={value ? `${label}: ${value}` : label}
      style={theme[`${look}_INPUT_GROUP_BLOCK_STYLE`]}
      onPress={onPress}
    >
      <Label look={look} label={label} />
      <View style={theme.COMMON_INPUT_ROW_PICKED_BLOCK_STYLE}>
        <Text style={[theme[`${look}_INPUT_GROUP_INPUT_STYLE`], theme.COMMON_INPUT_ROW_PICKED_STYLE]}>
          {value}
        </Text>
        <Image source={theme.IMAGE_TRIANGLE_DOWN} style={theme.COMMON_INPUT_ROW_PICKED_IMAGE_STYLE} />
      </View>
    </Touchable>
  );
}

interface TextRowProps extends Props {
  /** If set, the input has three lines instead of one, and this additional style. */
  multipleStyle?: TextInputProps["style"];
  onChangeText: (text: string) => void;
}

/** A row with a text input. */
export function TextRow({ look, label, value, multipleStyle, onChangeText }: TextRowProps) {
  const theme = useTheme();
  return (
    <View style={theme[`${look}_INPUT_GROUP_BLOCK_STYLE`]}>
      <Label look={look} label={label} />
      <TextInput
        {...theme[`${look}_INPUT_GROUP_INPUT_PROP_STYLE`]}
        style={[theme[`${look}_INPUT_GROUP_INPUT_STYLE`], multipleStyle]}
        accessibilityLabel={label}
        multiline={Boolean(multipleStyle)}
        numberOfLines={multipleStyle ? 3 : 1}
        autoCapitalize="none"
        value={value ?? ""}
        onChangeText={onChangeText}
      />
    </View>
  );
}

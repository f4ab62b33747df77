/*
 * Provides the two kinds of input row of the form: one for typed text and one that shows a chosen
 * value. Both are controlled, so they display the `value` they get and report typing or a press to
 * the caller, which must pass the new value back.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, TextInput, View } from "react-native";
import { useTheme } from "../../../../themes/useTheme";

interface TextFieldProps {
  title: string;
  value: string;
  onChangeText: (text: string) => void;
}

export function TextField({ title, value, onChangeText }: TextFieldProps) {
  const theme = useTheme();
  // The title is both placeholder and spoken label, since the placeholder disappears once there is
  // text. `value` and `onChangeText` follow the spread theme props, so the theme cannot override
  // them.
  return (
    <View style={theme.APPLICATION_FORM_STEP_INPUT_BLOCK_STYLE}>
      <TextInput
        accessibilityLabel={title}
        placeholder={title}
        returnKeyType="done"
        style={theme.APPLICATION_FORM_STEP_INPUT_STYLE}
        {...theme.APPLICATION_FORM_STEP_INPUT_PROPS_STYLE}
        value={value}
        onChangeText={onChangeText}
      />
    </View>
  );
}

interface ChoiceFieldProps {
  title: string;
  /** The placeholder of a field with its title above it. Without a hint, the title is the placeholder. */
  hint?: string;
  /**
   * The text to display, not a key. An empty string means that nothing is chosen yet.
   */
  value: string;
  onPress: () => void;
}

/** Looks like a text input, but a press opens a picker. */
export function ChoiceField({ title, hint, value, onPress }: ChoiceFieldProps) {
  const theme = useTheme();
  // The shown text is the first non-empty one of value, hint and title. With title "City" and no
  // hint, an empty value shows "City" in the placeholder color, while "Hanoi" shows "Hanoi" in the
  // normal color and is announced as "City: Hanoi". The hint also switches on the style for a
  // field with a title above it.
  return (
    <Touchable
      accessibilityLabel={value ? `${title}: ${value}` : title}
      style={[
        theme.APPLICATION_FORM_STEP_INPUT_BLOCK_STYLE,
        hint && theme.APPLICATION_FORM_STEP_INPUT_BLOCK_WITH_TITLE_STYLE,
      ]}
      onPress={onPress}
    >
      <Text
        style={[
          theme.APPLICATION_FORM_STEP_INPUT_STYLE,
          theme.APPLICATION_FORM_STEP_INPUT_CHOICE_TEXT_STYLE,
          !value && { color: theme.APPLICATION_FORM_STEP_INPUT_PROPS_STYLE.placeholderTextColor },
        ]}
      >
        {value || hint || title}
      </Text>
      <Image source={theme.IMAGE_TRIANGLE_DOWN} style={theme.APPLICATION_FORM_STEP_INPUT_ICON_RIGHT_STYLE} />
    </Touchable>
  );
}

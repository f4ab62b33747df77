/*
 * Renders an icon, a label and a text input inside one pressable area. The parent owns the value
 * and the ref, while the component keeps just the focus state that selects the highlighted style.
 */
import { type Ref, useState } from "react";
import {
  Image,
  type ImageSourcePropType,
  Pressable,
  Text,
  TextInput,
  type TextInputProps,
  View,
} from "react-native";
import { useTheme } from "../../../../themes/useTheme";

/**
 * `onFocus` and `onBlur` are left out because the component needs them for its own state.
 */
interface Props
  extends Pick<TextInputProps, "value" | "onChange" | "onChangeText" | "keyboardType" | "onSubmitEditing"> {
  /**
   * Reaches the `TextInput` with the remaining props.
   */
  ref: Ref<TextInput>;
  icon: ImageSourcePropType;
  label: string;
  /**
   * Has to focus the input through `ref`, as the component doesn't do it itself.
   */
  onPressed: () => void;
  isFirst?: boolean;
  /**
   * Otherwise the return key keeps the focus here, and `onSubmitEditing` can move it to the next
   * field without the keyboard closing.
   */
  isLast?: boolean;
}

/** A text field of the form. A tap anywhere on it focuses the input. */
export function WithdrawInput({ icon, label, onPressed, isFirst, isLast, ...input }: Props) {
  const theme = useTheme();
  const [isFocused, setFocused] = useState(false);
  // The pressable area is hidden from accessibility and from the tab order, so that the input
  // inside stays the one element to reach. The input carries the label itself for that reason.
  return (
    <Pressable
      style={[
        theme.TELESALE_WITHDRAW_FORM_INPUT_PART_BLOCK_STYLE,
        isFirst && theme.TELESALE_WITHDRAW_FORM_INPUT_PART_FIRST_STYLE,
      ]}
      accessible={false}
      tabIndex={-1}
      onPress={onPressed}
    >
      <View style={theme.TELESALE_WITHDRAW_FORM_INPUT_PART_LABLE_BLOCK_STYLE}>
        <Image source={icon} style={theme.TELESALE_WITHDRAW_FORM_INPUT_PART_LABLE_IMAGE_STYLE} />
        <Text style={theme.TELESALE_WITHDRAW_FORM_INPUT_PART_LABLE_TEXT_STYLE}>{label}</Text>
      </View>
      <TextInput
        {...theme.TELESALE_WITHDRAW_FORM_INPUT_PART_INPUT_PROPS_STYLE}
        {...input}
        style={[
          theme.TELESALE_WITHDRAW_FORM_INPUT_PART_INPUT_STYLE,
          isFocused && theme.TELESALE_WITHDRAW_FORM_INPUT_PART_INPUT_FOCUSED_STYLE,
        ]}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        accessibilityLabel={label}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType={isLast ? "done" : "next"}
        submitBehavior={isLast ? "blurAndSubmit" : "submit"}
      />
    </Pressable>
  );
}

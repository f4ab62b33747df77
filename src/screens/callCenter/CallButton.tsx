/*
 * Draws a button with a text title; the style, disabled and onPress props go unchanged to
 * Touchable, and large system fonts enlarge the title by at most 1.3 times.
 */
import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import type { StyleProp, TextStyle, ViewStyle } from "react-native";

interface Props {
  title: string;
  style: StyleProp<ViewStyle>;
  textStyle: StyleProp<TextStyle>;
  disabled?: boolean;
  onPress: () => void;
}

export const CallButton = ({ title, textStyle, ...props }: Props) => (
  <Touchable {...props}>
    <FittedText maxFontSizeMultiplier={1.3} style={textStyle}>
      {title}
    </FittedText>
  </Touchable>
);

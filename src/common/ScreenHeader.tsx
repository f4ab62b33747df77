/*
 * Lays out a screen's header from three optional slots: the content, a left button and a right
 * button. A slot without a node leaves no element behind. `HeaderTitle` is separate and is not
 * inserted by `ScreenHeader`; it can be passed in as the content.
 */
import { useScreenTitle } from "kit/hooks/useScreenTitle";
import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from "react-native";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";

interface Props {
  content?: ReactNode;
  leftButton?: ReactNode;
  /** The accessibility label of the button; "Back" by default. */
  leftButtonLabel?: string;
  /**
   * The left button is a `Touchable` even if this is missing; a press then does nothing.
   */
  onLeftButtonPressed?: () => void;
  /** Can be pressed only if `onRightButtonPressed` is set. */
  rightButton?: ReactNode;
  /**
   * Has no default, unlike the label on the left.
   */
  rightButtonLabel?: string;
  onRightButtonPressed?: () => void;
  /**
   * Adds the long style on top of the ordinary right button style, so it needs to hold only the
   * differences.
   */
  rightButtonLong?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

export function ScreenHeader(props: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // A plain `View` keeps a mere indicator from reacting to touches. If the handler appears or
  // disappears later, the element type changes, and React mounts the right button's content anew,
  // which loses its state.
  const RightBlock = props.onRightButtonPressed ? Touchable : View;
  return (
    <View style={[theme.SCREEN_HEADER_BLOCK_STYLE, props.containerStyle]}>
      {props.content ? <View style={theme.SCREEN_HEADER_CONTENT_BLOCK_STYLE}>{props.content}</View> : null}
      {props.leftButton ? (
        <Touchable
          style={theme.SCREEN_HEADER_LEFT_BUTTON_BLOCK_STYLE}
          accessibilityLabel={props.leftButtonLabel ?? texts.SPOKEN_BACK_TEXT}
          onPress={props.onLeftButtonPressed}
        >
          {props.leftButton}
        </Touchable>
      ) : null}
      {props.rightButton ? (
        <RightBlock
          style={[
            theme.SCREEN_HEADER_RIGHT_BUTTON_BLOCK_STYLE,
            props.rightButtonLong && theme.SCREEN_HEADER_RIGHT_BUTTON_BLOCK_LONG_STYLE,
          ]}
          accessibilityLabel={props.rightButtonLabel}
          onPress={props.onRightButtonPressed}
        >
          {props.rightButton}
        </RightBlock>
      ) : null}
    </View>
  );
}

/** The title of a screen in its header: one line, truncated at the end. */
export function HeaderTitle({ style, children }: { style: StyleProp<TextStyle>; children: ReactNode }) {
  const title = useScreenTitle();
  return (
    <Text ref={title} accessibilityRole="header" numberOfLines={1} maxFontSizeMultiplier={1.3} style={style}>
      {children}
    </Text>
  );
}

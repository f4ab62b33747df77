/*
 * Shows an optional text and an optional button in a scroll view, which makes the pull-to-refresh
 * gesture possible even though there is no list. `LoadStateBlock` and other blocks choose the
 * texts and callbacks, and this component keeps no state.
 */
import { Touchable } from "kit/layers/Touchable";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { ScrollView, type StyleProp, Text, type TextStyle, type ViewStyle } from "react-native";
import { useTheme } from "../themes/useTheme";

interface Props {
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  /**
   * Without this text there is no button, even if `onButtonPressed` is given.
   */
  buttonText?: string;
  onButtonPressed?: () => void;
  buttonBlockStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  /**
   * Called when the user pulls down. The control is never shown as refreshing, so the caller has
   * to display progress, as `LoadStateBlock` does by switching to the loading text.
   */
  onRefresh?: () => void;
  /**
   * Applied after the theme's style, so it can override it, as `LoadingLayer` does with its own
   * block style.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/** A centered loading, empty or error message that fills the space of the missing content. */
export function MiddleBlock(props: Props) {
  const theme = useTheme();
  return (
    <ScrollView
      style={[theme.COMMON_MIDDLE_BLOCK_STYLE, props.containerStyle]}
      contentContainerStyle={theme.COMMON_MIDDLE_BLOCK_CONTENT_STYLE}
      showsVerticalScrollIndicator={false}
      // Without `onRefresh`, the surrounding screen handles the pull-to-refresh gesture.
      refreshControl={
        props.onRefresh ? (
          <RefreshControl refreshing={false} onRefresh={() => props.onRefresh?.()} />
        ) : undefined
      }
    >
      {props.text ? (
        <Text style={[theme.COMMON_MIDDLE_BLOCK_TEXT_STYLE, props.textStyle]}>{props.text}</Text>
      ) : null}
      {props.buttonText ? (
        <Touchable
          style={[theme.COMMON_MIDDLE_BLOCK_BUTTON_BLOCK_STYLE, props.buttonBlockStyle]}
          onPress={props.onButtonPressed}
        >
          <Text style={[theme.COMMON_MIDDLE_BLOCK_BUTTON_TEXT_STYLE, props.buttonTextStyle]}>
            {props.buttonText}
          </Text>
        </Touchable>
      ) : null}
    </ScrollView>
  );
}

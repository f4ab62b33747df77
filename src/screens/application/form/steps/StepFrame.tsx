/*
 * Gives a form step its common layout: a header with gradient, title, optional introduction and
 * extra content, and below it the block with the inputs. The presence of an introduction also
 * selects the spacing of header, title and inputs, so the three style changes belong together.
 */
import { LinearGradient } from "expo-linear-gradient";
import { useScreenTitle } from "kit/hooks/useScreenTitle";
import type { ReactNode } from "react";
import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import { useTheme } from "../../../../themes/useTheme";

interface Props {
  /**
   * Applies to the outermost view, around both the header and the inputs.
   */
  style: StyleProp<ViewStyle>;
  title: string;
  /** Explains which files the step requires. */
  introduction?: string;
  /** Header content below the title and the introduction. */
  top?: ReactNode;
  /** The input fields, below the header. */
  children: ReactNode;
}

export function StepFrame({ style, title, introduction, top, children }: Props) {
  const theme = useTheme();
  // The ref has to be on the title `Text`, which is also marked as a header for screen readers.
  const titleRef = useScreenTitle();
  // An undefined or empty `introduction` leaves falsy entries in the style arrays, which React
  // Native ignores, so the base styles apply alone. With a text, the header gets its height style,
  // the title loses its margin and the inputs get both extra styles; the nested array is flattened
  // by React Native.
  return (
    <View style={style}>
      <View
        style={[
          theme.APPLICATION_FORM_STEP_TOP_BLOCK_STYLE,
          introduction && theme.APPLICATION_FORM_STEP_TOP_BLOCK_WITH_HEIGHT_STYLE,
        ]}
      >
        <LinearGradient
          style={theme.APPLICATION_FORM_STEP_TOP_SQUARE_BLOCK_STYLE}
          {...theme.APPLICATION_FORM_STEP_TOP_SQUARE_STYLE}
        />
        <Text
          ref={titleRef}
          accessibilityRole="header"
          style={[
            theme.APPLICATION_FORM_STEP_TOP_TITLE_TEXT_STYLE,
            introduction && theme.APPLICATION_FORM_STEP_TOP_TITLE_TEXT_NO_MARGIN_STYLE,
          ]}
        >
          {title}
        </Text>
        {introduction ? (
          <Text style={theme.APPLICATION_FORM_STEP_TOP_INTRODUCTION_TEXT_STYLE}>{introduction}</Text>
        ) : null}
        {top}
      </View>
      <View
        style={[
          theme.APPLICATION_FORM_STEP_INPUTS_BLOCK_STYLE,
          introduction && [
            theme.APPLICATION_FORM_STEP_INPUTS_BLOCK_PADDING_60_STYLE,
            theme.APPLICATION_FORM_STEP_INPUTS_BLOCK_NO_MARGIN_TOP_STYLE,
          ],
        ]}
      >
        {children}
      </View>
    </View>
  );
}

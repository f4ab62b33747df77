/*
 * Draws one option as a circle with a title and reports presses to its parent, which decides what
 * is selected.
 */
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from "react-native";
import { Touchable } from "./Touchable";

export interface RadioRowStyles {
  row: StyleProp<ViewStyle>;
  circle: StyleProp<ViewStyle>;
  /**
   * Rendered inside the circle only while selected; the circle itself is always there.
   */
  dot: StyleProp<ViewStyle>;
  text: StyleProp<TextStyle>;
}

interface Props {
  title: string;
  /**
   * Drives both the dot and `aria-checked`, so that screen readers announce what is drawn.
   */
  selected: boolean;
  onPress: () => void;
  testID?: string;
  styles: RadioRowStyles;
}

/** A row of a single-choice list. */
export const RadioRow = ({ title, selected, onPress, testID, styles }: Props) => (
  <Touchable
    testID={testID}
    accessibilityRole="radio"
    aria-checked={selected}
    style={styles.row}
    onPress={onPress}
  >
    <View style={styles.circle}>{selected ? <View style={styles.dot} /> : null}</View>
    <Text style={styles.text}>{title}</Text>
  </Touchable>
);

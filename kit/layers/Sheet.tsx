import { ScrollView, type StyleProp, Text, type TextStyle, View, type ViewStyle } from "react-native";
import { OutsidePressArea } from "./OutsidePressArea";
import { Touchable } from "./Touchable";
import { useSafeAreaPadding } from "./useSafeAreaPadding";

interface SheetStyles {
  layer: StyleProp<ViewStyle>;
  sheet: StyleProp<ViewStyle>;
  /** Both cards: the upper one with the options, the lower one usually with Cancel. */
  card: StyleProp<ViewStyle>;
  titleBlock: StyleProp<ViewStyle>;
  title: StyleProp<TextStyle>;
  option: StyleProp<ViewStyle>;
  /** Added to the lower card. */
  separated: StyleProp<ViewStyle>;
  optionText: StyleProp<TextStyle>;
}

interface Props {
  title?: string;
  /**
   * The texts of the options, usually with Cancel last. Values that are not strings are not rendered, but the positions
   * of the other options stay the same.
   */
  options: readonly unknown[];
  /** The position of the first option in the lower card, usually Cancel. Without it, there is only the upper card. */
  separator?: number;
  onOptionPressed: (position: number) => void;
  onCancelled: () => void;
  styles: SheetStyles;
}

/**
 * An action sheet: a few options at the bottom of the screen, in two cards. The upper one scrolls if it is too long.
 * The parent closes the sheet in `onOptionPressed` and `onCancelled`.
 */
export function Sheet({ title, options, separator, onOptionPressed, onCancelled, styles }: Props) {
  const safeAreaPadding = useSafeAreaPadding(20);
  const upperCardEnd = separator ?? options.length;
  const rows = options.map((option, position) =>
    typeof option === "string" ? (
      <Touchable
        key={position}
        testID={`action_sheet_option_${position}`}
        style={styles.option}
        onPress={() => onOptionPressed(position)}
      >
        <Text style={styles.optionText}>{option}</Text>
      </Touchable>
    ) : null,
  );
  return (
    <View style={[styles.layer, safeAreaPadding]}>
      <OutsidePressArea onPressed={onCancelled} />
      <View style={styles.sheet}>
        {/* The card's hidden overflow, which rounds its corners, would disable scrolling on the ScrollView itself. */}
        <View style={[styles.card, { flexShrink: 1 }]}>
          <ScrollView showsVerticalScrollIndicator={false}>
            {title ? (
              <View style={styles.titleBlock}>
                <Text style={styles.title}>{title}</Text>
              </View>
            ) : null}
            {rows.slice(0, upperCardEnd)}
          </ScrollView>
        </View>
        {upperCardEnd < rows.length ? (
          <View style={[styles.card, styles.separated]}>{rows.slice(upperCardEnd)}</View>
        ) : null}
      </View>
    </View>
  );
}

/*
 * Shows the options as radio rows in a scrolling list with a cancel button below, on top of an
 * area that catches presses outside. A tap on a row hands its value to `onSelected`, while the
 * button, an outside press and the back button all end in `onCancelled`. It holds no state, so the
 * mark moves only when the parent passes another `selectedValue`.
 */
import { ScrollView, type StyleProp, Text, type TextStyle, View, type ViewStyle } from "react-native";
import { OutsidePressArea } from "./OutsidePressArea";
import { RadioRow, type RadioRowStyles } from "./RadioRow";
import { Touchable } from "./Touchable";
import { useSafeAreaPadding } from "./useSafeAreaPadding";

/**
 * The whole object is also passed on to the rows, which take their own styles from it.
 */
interface PickerListStyles extends RadioRowStyles {
  layer: StyleProp<ViewStyle>;
  sheet: StyleProp<ViewStyle>;
  list: StyleProp<ViewStyle>;
  cancelButton: StyleProp<ViewStyle>;
  cancelText: StyleProp<TextStyle>;
}

interface Props<Value> {
  /**
   * Rows are keyed by position, so values need not be unique, but options with equal values are
   * marked together.
   */
  options: readonly { title: string; value: Value }[];
  /**
   * Compared with `===`, so an object must be the same instance as in `options`. With undefined,
   * no row is marked unless an option has that value.
   */
  selectedValue: Value | undefined;
  cancelText: string;
  onSelected: (value: Value) => void;
  onCancelled: () => void;
  styles: PickerListStyles;
}

/** A list to pick one of a few options with a single tap. The parent closes it in `onSelected` and `onCancelled`. */
export function PickerList<Value>(props: Props<Value>) {
  const { options, selectedValue, cancelText, onSelected, onCancelled, styles } = props;
  const safeAreaPadding = useSafeAreaPadding(20);
  return (
    <View style={[styles.layer, safeAreaPadding]}>
      <OutsidePressArea onPressed={onCancelled} />
      <View style={styles.sheet}>
        <ScrollView style={styles.list}>
          {options.map(({ title, value }, position) => (
            <RadioRow
              key={position}
              testID={`picker_item_${position}`}
              title={title}
              selected={value === selectedValue}
              onPress={() => onSelected(value)}
              styles={styles}
            />
          ))}
        </ScrollView>
        <Touchable style={styles.cancelButton} onPress={onCancelled}>
          <Text style={styles.cancelText}>{cancelText}</Text>
        </Touchable>
      </View>
    </View>
  );
}

/*
 * Draws a row of tabs and marks the one equal to filter as selected, both visually and for screen
 * readers. It keeps no state: a press reports the value through onFilterChanged, and the highlight
 * moves when the parent passes the new filter.
 */
import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { View } from "react-native";
import { useTheme } from "../../themes/useTheme";

interface Props<Value> {
  /**
   * The values must be unique, because they serve as React keys and decide which tab is selected.
   */
  options: readonly { value: Value; title: string }[];
  filter: Value;
  /** Called for the chosen one too. */
  onFilterChanged: (filter: Value) => void;
}

/** Two or three buttons of which one is chosen. */
export function FilterSwitch<Value extends string>({ options, filter, onFilterChanged }: Props<Value>) {
  const theme = useTheme();
  // Three options give LEFT, MIDDLE and RIGHT; two give LEFT and RIGHT. A single option is LEFT,
  // because position 0 is checked first.
  const sideOf = (position: number) =>
    position === 0 ? "LEFT" : position === options.length - 1 ? "RIGHT" : "MIDDLE";
  return (
    <View accessibilityRole="tablist" style={theme.CALL_CENTER_FILTER_BLOCK_STYLE}>
      {options.map(({ value, title }, position) => {
        const selected = value === filter;
        return (
          <Touchable
            key={value}
            accessibilityRole="tab"
            aria-selected={selected}
            hitSlop={{ top: 4, bottom: 4 }}
            style={[
              theme.CALL_CENTER_FILTER_BUTTON_BLOCK_STYLE,
              theme[`CALL_CENTER_FILTER_BUTTON_${sideOf(position)}_STYLE`],
              selected && theme.CALL_CENTER_FILTER_BUTTON_ACTIVE_STYLE,
            ]}
            onPress={() => onFilterChanged(value)}
          >
            <FittedText
              maxFontSizeMultiplier={1.3}
              style={[
                theme.CALL_CENTER_FILTER_BUTTON_TEXT_STYLE,
                selected && theme.CALL_CENTER_FILTER_BUTTON_TEXT_ACTIVE_STYLE,
              ]}
            >
              {title}
            </FittedText>
          </Touchable>
        );
      })}
    </View>
  );
}

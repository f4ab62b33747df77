import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { View } from "react-native";
import { useTheme } from "../themes/useTheme";

interface Props<Value> {
  options: readonly { value: Value; title: string }[];
  filter: Value;
  /** Called for the chosen one too. */
  onFilterChanged: (filter: Value) => void;
  /** Between the header's buttons, to which it gives way on narrow phones. */
  inHeader?: boolean;
  /** For longer titles. */
  wide?: boolean;
}

/** Two or three buttons of which one is chosen. */
export function FilterSwitch<Value extends string>(props: Props<Value>) {
  const { options, filter, onFilterChanged, inHeader, wide } = props;
  const theme = useTheme();
  const sideOf = (position: number) =>
    position === 0 ? "LEFT" : position === options.length - 1 ? "RIGHT" : "MIDDLE";
  return (
    <View
      accessibilityRole="tablist"
      style={[theme.COMMON_FILTER_SWITCH_BLOCK_STYLE, inHeader && theme.COMMON_FILTER_SWITCH_IN_HEADER_STYLE]}
    >
      {options.map(({ value, title }, position) => {
        const selected = value === filter;
        return (
          <Touchable
            key={value}
            accessibilityRole="tab"
            aria-selected={selected}
            hitSlop={{ top: 4, bottom: 4 }}
            style={[
              theme.COMMON_FILTER_SWITCH_BUTTON_BLOCK_STYLE,
              wide && theme.COMMON_FILTER_SWITCH_BUTTON_WIDE_STYLE,
              theme[`COMMON_FILTER_SWITCH_BUTTON_${sideOf(position)}_STYLE`],
              selected && theme.COMMON_FILTER_SWITCH_BUTTON_ACTIVE_STYLE,
            ]}
            onPress={() => onFilterChanged(value)}
          >
            <FittedText
              maxFontSizeMultiplier={1.3}
              style={[
                theme.COMMON_FILTER_SWITCH_BUTTON_TEXT_STYLE,
                wide && theme.COMMON_FILTER_SWITCH_BUTTON_TEXT_WIDE_STYLE,
                selected && theme.COMMON_FILTER_SWITCH_BUTTON_TEXT_ACTIVE_STYLE,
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

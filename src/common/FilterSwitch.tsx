import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { type StyleProp, View, type ViewStyle } from "react-native";
import type { NameWith } from "../themes/ThemeStyles";
import { useTheme } from "../themes/useTheme";

interface Props<Value> {
  look: NameWith<"BUTTON_TEXT_ACTIVE_STYLE">;
  options: readonly { value: Value; title: string }[];
  filter: Value;
  /** Called for the chosen one too. */
  onFilterChanged: (filter: Value) => void;
  /** Of a button between two others. */
  middleStyle?: StyleProp<ViewStyle>;
}

/** Two or three buttons of which one is chosen. */
export function FilterSwitch<Value extends string>(props: Props<Value>) {
  const { look, options, filter, onFilterChanged, middleStyle } = props;
  const theme = useTheme();
  const sideStyle = (position: number) => {
    if (position === 0) return theme[`${look}_BUTTON_LEFT_STYLE`];
    return position === options.length - 1 ? theme[`${look}_BUTTON_RIGHT_STYLE`] : middleStyle;
  };
  return (
    <View accessibilityRole="tablist" style={theme[`${look}_BLOCK_STYLE`]}>
      {options.map(({ value, title }, position) => {
        const selected = value === filter;
        return (
          <Touchable
            key={value}
            accessibilityRole="tab"
            aria-selected={selected}
            hitSlop={{ top: 4, bottom: 4 }}
            style={[
              theme[`${look}_BUTTON_BLOCK_STYLE`],
              sideStyle(position),
              selected && theme[`${look}_BUTTON_ACTIVE_STYLE`],
            ]}
            onPress={() => onFilterChanged(value)}
          >
            <FittedText
              maxFontSizeMultiplier={1.3}
              style={[
                theme[`${look}_BUTTON_TEXT_STYLE`],
                selected && theme[`${look}_BUTTON_TEXT_ACTIVE_STYLE`],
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

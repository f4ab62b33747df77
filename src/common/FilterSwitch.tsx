/*
 * Renders the options as tabs and shrinks their titles together. A hidden copy of the titles is
 * laid out at full size to find the widest one, the visible titles report the width they have, and
 * the ratio of the two scales the font size of every button. The selection itself belongs to the
 * parent, which gets each press through `onFilterChanged`.
 */
import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { useState } from "react";
import { type LayoutChangeEvent, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import type { NameWith } from "../themes/ThemeStyles";
import { useTheme } from "../themes/useTheme";

interface Props<Value> {
  /**
   * Prefix of the theme keys from which all styles but `middleStyle` are read.
   */
  look: NameWith<"BUTTON_TEXT_ACTIVE_STYLE">;
  options: readonly { value: Value; title: string }[];
  filter: Value;
  /** Also runs if the selected option is pressed again. */
  onFilterChanged: (filter: Value) => void;
  /** The style of buttons between the first and the last one. */
  middleStyle?: StyleProp<ViewStyle>;
}

const getWidth = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.width;

/** Two or three options of which one is selected. All titles have the font size at which the widest one fits. */
export function FilterSwitch<Value extends string>(props: Props<Value>) {
  const { look, options, filter, onFilterChanged, middleStyle } = props;
  const theme = useTheme();
  // Together with the infinite width below, this start value gives a ratio above 1, so the titles
  // have their full size until they are measured.
  const [widestTitleWidth, setWidestTitleWidth] = useState(1);
  // The visible titles all report into this one state, so the latest layout counts.
  const [availableWidth, setAvailableWidth] = useState(Number.POSITIVE_INFINITY);
  const textStyle = theme[`${look}_BUTTON_TEXT_STYLE`];
  // One unit is kept spare, and the size never grows above the theme's. With font size 16, a width
  // of 81 and a widest title of 100, the factor is 80 / 100 and the size 12.8. With a width of 121
  // it would be 1.2, which is capped to 1.
  const fontSize = textStyle.fontSize * Math.min(1, (availableWidth - 1) / widestTitleWidth);
  // With two options there is a left and a right button, and `middleStyle` is not used. A single
  // option counts as the left one.
  const sideStyle = (position: number) => {
    if (position === 0) return theme[`${look}_BUTTON_LEFT_STYLE`];
    return position === options.length - 1 ? theme[`${look}_BUTTON_RIGHT_STYLE`] : middleStyle;
  };
  // The hidden text after the buttons has one title per line, so its width is that of the widest.
  // It leaves out the computed `fontSize`, since otherwise each shrinking would change the
  // measurement it is based on. Its `maxFontSizeMultiplier` must equal that of the visible titles,
  // or the ratio would be off for large text sizes.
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
              style={[textStyle, selected && theme[`${look}_BUTTON_TEXT_ACTIVE_STYLE`], { fontSize }]}
              onLayout={(event) => setAvailableWidth(getWidth(event))}
            >
              {title}
            </FittedText>
          </Touchable>
        );
      })}
      <Text
        aria-hidden
        maxFontSizeMultiplier={1.3}
        style={[textStyle, styles.measured]}
        onLayout={(event) => setWidestTitleWidth(getWidth(event))}
      >
        {options.map(({ title }) => title).join("\n")}
      </Text>
    </View>
  );
}

/**
 * Absolute position keeps the measured text from taking up room among the buttons. It is
 * transparent rather than removed, because it must be laid out to report its width.
 */
const styles = StyleSheet.create({ measured: { position: "absolute", opacity: 0, pointerEvents: "none" } });

import { Pressable, type StyleProp, Text, View, type ViewStyle } from "react-native";
import { useTheme } from "../../themes/useTheme";

interface Props<Value> {
  /** What is asked, for who cannot see that the options stand below it. */
  label: string;
  options: readonly { value: Value; title: string }[];
  isChosen: (value: Value) => boolean;
  onChosen: (value: Value) => void;
  /** Any number of options may be ticked. */
  multiple?: boolean;
  /** How the options stand; one below the other, with lines between them, when left out. */
  layout?: { block: StyleProp<ViewStyle>; option: StyleProp<ViewStyle> };
}

export function Choices<Value>({ label, options, isChosen, onChosen, multiple, layout }: Props<Value>) {
  const theme = useTheme();
  const { block, option } = layout ?? {
    block: theme.COMMON_CHOICES_BLOCK_STYLE,
    option: theme.COMMON_CHOICES_OPTION_BLOCK_STYLE,
  };
  const [markerStyle, markStyle] = multiple
    ? [theme.COMMON_CHOICES_BOX_STYLE, theme.COMMON_CHOICES_BOX_MARK_STYLE]
    : [theme.COMMON_CHOICES_CIRCLE_STYLE, theme.COMMON_CHOICES_CIRCLE_MARK_STYLE];
  return (
    <View role={multiple ? "group" : "radiogroup"} aria-label={label} style={block}>
      {options.map(({ value, title }, position) => {
        const chosen = isChosen(value);
        return (
          <Pressable
            key={position}
            accessibilityRole={multiple ? "checkbox" : "radio"}
            aria-checked={chosen}
            style={option}
            onPress={() => onChosen(value)}
          >
            <View style={markerStyle}>{chosen ? <View style={markStyle} /> : null}</View>
            <Text style={theme.COMMON_CHOICES_OPTION_TEXT_STYLE}>{title}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

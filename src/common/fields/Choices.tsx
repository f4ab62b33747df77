/*
 * Renders a list of options as radio buttons or checkboxes. The selection belongs to the caller:
 * each render asks `isChosen` for every option, and a press only calls `onChosen` with the
 * option's value. `Choice` draws a single option and can also be used without the list.
 */
import { Pressable, type StyleProp, Text, View, type ViewStyle } from "react-native";
import type { NameWith } from "../../themes/ThemeStyles";
import { useTheme } from "../../themes/useTheme";

interface ChoicesProps<Value> {
  look: NameWith<"OPTION_CHECK_BOX_BLOCK_STYLE">;
  /** The question, as accessibility label of the options. */
  label: string;
  options: readonly { value: Value; title: string }[];
  /**
   * Values are not compared here, so they can be objects, as long as this function recognizes
   * them.
   */
  isChosen: (value: Value) => boolean;
  /**
   * Also runs for an option that is already chosen. With `multiple`, the caller therefore has to
   * decide whether a press adds or removes the value.
   */
  onChosen: (value: Value) => void;
  /** Shows checkboxes, of which several can be selected, instead of radio buttons. */
  multiple?: boolean;
  optionStyle?: StyleProp<ViewStyle>;
}

export function Choices<Value>({ look, label, multiple, ...props }: ChoicesProps<Value>) {
  const theme = useTheme();
  return (
    <View role={multiple ? "group" : "radiogroup"} aria-label={label} style={theme[`${look}_BLOCK_STYLE`]}>
      {props.options.map(({ value, title }, position) => (
        <Choice
          key={position}
          look={`${look}_OPTION`}
          title={title}
          isChosen={props.isChosen(value)}
          onChosen={() => props.onChosen(value)}
          multiple={multiple}
          style={props.optionStyle}
        />
      ))}
    </View>
  );
}

interface ChoiceProps {
  /**
   * The list appends "_OPTION" to its own look, so a look `A` reads the box style from
   * `A_OPTION_CHECK_BOX_BLOCK_STYLE`.
   */
  look: NameWith<"CHECK_BOX_BLOCK_STYLE">;
  title: string;
  isChosen: boolean;
  onChosen: () => void;
  multiple?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Choice({ look, title, isChosen, onChosen, multiple, style }: ChoiceProps) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole={multiple ? "checkbox" : "radio"}
      aria-checked={isChosen}
      style={[theme[`${look}_BLOCK_STYLE`], style]}
      onPress={onChosen}
    >
      <View style={theme[`${look}_CHECK_BOX_BLOCK_STYLE`]}>
        {isChosen ? <View style={theme[`${look}_CHECK_BOX_ACTIVE_BLOCK_STYLE`]} /> : null}
      </View>
      <Text style={theme[`${look}_TEXT_STYLE`]}>{title}</Text>
    </Pressable>
  );
}

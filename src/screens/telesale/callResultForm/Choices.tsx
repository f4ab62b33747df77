/*
 * Renders a labelled list of options as radio buttons or checkboxes. It keeps no state of its own:
 * on each render it asks the caller which values are chosen, and a press just reports the pressed
 * value, so the mark moves once the caller renders it again with a changed answer.
 */
import { Pressable, Text, View } from "react-native";
import { useTheme } from "../../../themes/useTheme";

interface Props<Value> {
  /** What is asked, for who cannot see that the options stand below it. */
  label: string;
  options: readonly { value: Value; title: string }[];
  isChosen: (value: Value) => boolean;
  /**
   * Gets the pressed value alone, also when it is already chosen. With `multiple`, the caller has
   * to add it to its list or take it out.
   */
  onChosen: (value: Value) => void;
  /** Any number of options may be ticked. */
  multiple?: boolean;
}

export function Choices<Value>({ label, options, isChosen, onChosen, multiple = false }: Props<Value>) {
  const theme = useTheme();
  const [markerStyle, markStyle] = multiple
    ? [
        theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_CHECKBOX_OPTION_CHECK_BOX_BLOCK_STYLE,
        theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_CHECKBOX_OPTION_CHECK_BOX_ACTIVE_BLOCK_STYLE,
      ]
    : [
        theme.TELESALE_JOB_CALL_FORM_PART_COMBOBOX_OPTION_CHECK_BOX_BLOCK_STYLE,
        theme.TELESALE_JOB_CALL_FORM_PART_COMBOBOX_OPTION_CHECK_BOX_ACTIVE_BLOCK_STYLE,
      ];
  return (
    <View
      role={multiple ? "group" : "radiogroup"}
      aria-label={label}
      style={theme.TELESALE_JOB_CALL_FORM_PART_COMBOBOX_BLOCK_STYLE}
    >
      {options.map(({ value, title }, position) => {
        const chosen = isChosen(value);
        // The position is the key, so options with equal values can stand side by side.
        return (
          <Pressable
            key={position}
            accessibilityRole={multiple ? "checkbox" : "radio"}
            aria-checked={chosen}
            style={theme.TELESALE_JOB_CALL_FORM_PART_COMBOBOX_OPTION_BLOCK_STYLE}
            onPress={() => onChosen(value)}
          >
            <View style={markerStyle}>{chosen ? <View style={markStyle} /> : null}</View>
            <Text style={theme.TELESALE_JOB_CALL_FORM_PART_COMBOBOX_OPTION_TEXT_STYLE}>{title}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/*
 * Puts a label and an optional hint above arbitrary content, and gives a choice field the same
 * frame. Theme keys are joined from the variant's `look`: "TELESALE_JOB_CALL" leads to
 * `TELESALE_JOB_CALL_FORM_PART_LABEL_STYLE`.
 */
import { type ComponentProps, type ReactNode, useContext } from "react";
import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import { Choices } from "../../../common/fields/Choices";
import { useTheme } from "../../../themes/useTheme";
import { jobCallVariant } from "./FormVariant";
import { FormContext, useForm } from "./formContext";

interface Props {
  label: string;
  hint?: string;
  style?: StyleProp<ViewStyle>;
}

/** A labelled part of the form, or of the job's description above it. */
export function FormPart({ label, hint, style, children }: Props & { children: ReactNode }) {
  const theme = useTheme();
  // The context is read directly, since a part may stand where no form is provided. The look then
  // comes from `jobCallVariant`; without that fallback, the keys would have no prefix.
  const { look } = useContext(FormContext)?.variant ?? jobCallVariant;
  return (
    <View style={[theme[`${look}_FORM_PART_BLOCK_STYLE`], style]}>
      <Text style={theme[`${look}_FORM_PART_LABEL_STYLE`]}>{label}</Text>
      {hint ? <Text style={theme[`${look}_FORM_PART_HINT_STYLE`]}>{hint}</Text> : null}
      {children}
    </View>
  );
}

/** A part in which one of several options is chosen. */
export function ChoicePart<Value>({
  hint,
  style,
  ...choices
}: Props & Omit<ComponentProps<typeof Choices<Value>>, "look">) {
  // `label` remains in `choices`, so it reaches both the frame and `Choices`.
  const { look } = useForm().variant;
  return (
    <FormPart label={choices.label} hint={hint} style={style}>
      <Choices look={`${look}_FORM_PART_COMBOBOX`} {...choices} />
    </FormPart>
  );
}

import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  label: string;
  hint?: string;
  children: ReactNode;
}

/** One card of the form. */
export function FormPart({ label, hint, children }: Props) {
  const theme = useTheme();
  return (
    <View style={theme.TELESALE_JOB_CALL_FORM_PART_BLOCK_STYLE}>
      <Text style={theme.TELESALE_JOB_CALL_FORM_PART_LABEL_STYLE}>{label}</Text>
      {hint ? <Text style={theme.TELESALE_JOB_CALL_FORM_PART_HINT_STYLE}>{hint}</Text> : null}
      {children}
    </View>
  );
}

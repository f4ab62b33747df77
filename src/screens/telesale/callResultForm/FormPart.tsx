import { type ReactNode, useContext } from "react";
import { Text, View } from "react-native";
import { useTheme } from "../../../themes/useTheme";
import { jobCallHost } from "./CallResultHost";
import { FormContext } from "./formContext";

interface Props {
  label: string;
  hint?: string;
  children: ReactNode;
}

/** One part of the form, or of what stands above it. */
export function FormPart({ label, hint, children }: Props) {
  const theme = useTheme();
  const { partStyle } = useContext(FormContext)?.host ?? jobCallHost;
  return (
    <View style={theme[partStyle]}>
      <Text style={theme.TELESALE_JOB_CALL_FORM_PART_LABEL_STYLE}>{label}</Text>
      {hint ? <Text style={theme.TELESALE_JOB_CALL_FORM_PART_HINT_STYLE}>{hint}</Text> : null}
      {children}
    </View>
  );
}

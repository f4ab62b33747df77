import { type StyleProp, Text, type TextStyle } from "react-native";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { useTexts } from "../../../../languages/useTexts";
import type { NameWith } from "../../../../themes/ThemeStyles";
import { useTheme } from "../../../../themes/useTheme";

const states = [
  { name: "PENDING", text: "TELESALE_WITHDRAW_STAUS_PENDING_TEXT" },
  { name: "PROCCESSING", text: "TELESALE_WITHDRAW_STAUS_PROCCESSING_TEXT" },
  { name: "DONE", text: "TELESALE_WITHDRAW_STAUS_DONE_TEXT" },
  { name: "CONFIRMED", text: "TELESALE_WITHDRAW_STAUS_CONFIRMED_TEXT" },
  { name: "FEEDBACK", text: "TELESALE_WITHDRAW_STAUS_FEEDBACK_TEXT" },
  { name: "CANCELED", text: "TELESALE_WITHDRAW_STAUS_CANCELED_TEXT" },
] as const;

interface Props {
  look: NameWith<"STATUS_PROCCESSING_STYLE">;
  /** Of the values that stand around it. */
  style: StyleProp<TextStyle>;
  status: number;
}

/** How far a request for money has come; nothing for a state that is not known here. */
export function WithdrawStatus({ look, style, status }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const state = states.find(({ name }) => DomainConstants[`WITHDRAW_STATUS_${name}`] === status);
  return state ? (
    <Text
      style={[style, theme.TELESALE_WITHDRAW_STATUS_TEXT_STYLE, theme[`${look}_STATUS_${state.name}_STYLE`]]}
    >
      {texts[state.text]}
    </Text>
  ) : null;
}

import { Text } from "react-native";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";

/** Constants, texts and colours of a state share its name. */
const states = ["PENDING", "PROCCESSING", "DONE", "CONFIRMED", "FEEDBACK", "CANCELED"] as const;

/** How far a request for money has come; nothing for a state that is not known here. */
export function WithdrawStatus({ status }: { status: number }) {
  const texts = useTexts();
  const theme = useTheme();
  const state = states.find((name) => DomainConstants[`WITHDRAW_STATUS_${name}`] === status);
  return state ? (
    <Text
      style={[theme.TELESALE_WITHDRAW_STATUS_TEXT_STYLE, theme[`TELESALE_WITHDRAW_STATUS_${state}_STYLE`]]}
    >
      {texts[`TELESALE_WITHDRAW_STAUS_${state}_TEXT`]}
    </Text>
  ) : null;
}

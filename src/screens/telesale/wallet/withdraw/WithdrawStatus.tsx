import { Text } from "react-native";
import { DomainConstants } from "../../../../constants/DomainConstants";
import type { TextTable } from "../../../../languages/TextTables";
import { useTexts } from "../../../../languages/useTexts";
import type { ThemeTable } from "../../../../themes/ThemeStyles";
import { useTheme } from "../../../../themes/useTheme";

function describe(status: number, texts: TextTable, theme: ThemeTable) {
  switch (status) {
    case DomainConstants.WITHDRAW_STATUS_PENDING:
      return {
        text: texts.TELESALE_WITHDRAW_STAUS_PENDING_TEXT,
        color: theme.TELESALE_WITHDRAW_STATUS_PENDING_STYLE,
      };
    case DomainConstants.WITHDRAW_STATUS_PROCCESSING:
      return {
        text: texts.TELESALE_WITHDRAW_STAUS_PROCCESSING_TEXT,
        color: theme.TELESALE_WITHDRAW_STATUS_PROCCESSING_STYLE,
      };
    case DomainConstants.WITHDRAW_STATUS_DONE:
      return {
        text: texts.TELESALE_WITHDRAW_STAUS_DONE_TEXT,
        color: theme.TELESALE_WITHDRAW_STATUS_DONE_STYLE,
      };
    case DomainConstants.WITHDRAW_STATUS_CONFIRMED:
      return {
        text: texts.TELESALE_WITHDRAW_STAUS_CONFIRMED_TEXT,
        color: theme.TELESALE_WITHDRAW_STATUS_CONFIRMED_STYLE,
      };
    case DomainConstants.WITHDRAW_STATUS_FEEDBACK:
      return {
        text: texts.TELESALE_WITHDRAW_STAUS_FEEDBACK_TEXT,
        color: theme.TELESALE_WITHDRAW_STATUS_FEEDBACK_STYLE,
      };
    case DomainConstants.WITHDRAW_STATUS_CANCELED:
      return {
        text: texts.TELESALE_WITHDRAW_STAUS_CANCELED_TEXT,
        color: theme.TELESALE_WITHDRAW_STATUS_CANCELED_STYLE,
      };
  }
  return null;
}

/** How far a request for money has come; nothing for a state that is not known here. */
export function WithdrawStatus({ status }: { status: number }) {
  const texts = useTexts();
  const theme = useTheme();
  const known = describe(status, texts, theme);
  return known ? (
    <Text style={[theme.TELESALE_WITHDRAW_STATUS_TEXT_STYLE, known.color]}>{known.text}</Text>
  ) : null;
}

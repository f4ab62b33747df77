import { Alert } from "kit/layers/alert";
import { useConfirmation } from "kit/layers/useConfirmation";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import { useCorvexSdk } from "../useCorvexSdk";

/** Functions that show an alert or a confirmation with the SDK's standard title and buttons. */
export function useAlerts() {
  const { Language } = useCorvexSdk();
  const okText = Language.getText("ALERT_BUTTON_TITLE_OK_TEXT");
  const showDialog = useConfirmation();
  const showConfirmation = (question: string, onConfirmed: () => void) =>
    showDialog(Language.getText("ALERT_TITLE_CONFIRM_TEXT"), question, [
      { text: Language.getText("ALERT_BUTTON_TITLE_CANCEL_TEXT") },
      { text: okText, onPress: onConfirmed },
    ]);
  return {
    /** @param detail is appended to the error text */
    showError: (errorText: CorvexTextKey, detail = "") =>
      Alert.alert(
        Language.getText("ALERT_TITLE_ERROR_TEXT"),
        [Language.getText(errorText), detail].filter(Boolean).join(" "),
        [{ text: okText }],
      ),
    confirm: (question: CorvexTextKey, onConfirmed: () => void) =>
      showConfirmation(Language.getText(question), onConfirmed),
    /** Like `confirm`, for a question that is composed of several texts. */
    showConfirmation,
  };
}

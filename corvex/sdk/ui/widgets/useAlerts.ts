import { Alert } from "kit/layers/alert";
import { useQuestion } from "kit/layers/useQuestion";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import { useCorvexSdk } from "../useCorvexSdk";

/** Functions that show an alert or a confirmation with the SDK's standard title and buttons. */
export function useAlerts() {
  const { Language } = useCorvexSdk();
  const ok = Language.getText("ALERT_BUTTON_TITLE_OK_TEXT");
  const showQuestion = useQuestion();
  const ask = (question: string, onConfirmed: () => void) =>
    showQuestion(Language.getText("ALERT_TITLE_CONFIRM_TEXT"), question, [
      { text: Language.getText("ALERT_BUTTON_TITLE_CANCEL_TEXT") },
      { text: ok, onPress: onConfirmed },
    ]);
  return {
    /** @param detail is appended to the error text */
    tellError: (sentence: CorvexTextKey, detail = "") =>
      Alert.alert(
        Language.getText("ALERT_TITLE_ERROR_TEXT"),
        [Language.getText(sentence), detail].filter(Boolean).join(" "),
        [{ text: ok }],
      ),
    confirm: (question: CorvexTextKey, onConfirmed: () => void) =>
      ask(Language.getText(question), onConfirmed),
    /** Like `confirm`, for a question that is composed of several texts. */
    ask,
  };
}

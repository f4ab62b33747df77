import { Alert } from "kit/layers/alert";
import { useQuestion } from "kit/layers/useQuestion";
import { useTexts } from "../../languages/useTexts";

/** The alerts of the application, with their own titles and buttons. */
export function useAlerts() {
  const texts = useTexts();
  const ask = useQuestion();
  const ok = (onPress?: () => void) => ({ text: texts.ALERT_OK_BUTTON_TITLE_TEXT, onPress });
  return {
    showError: (message: string) => Alert.alert(texts.ALERT_TITLE_ERROR_TEXT, message, [ok()]),
    showWarning: (message: string) => Alert.alert(texts.ALERT_TITLE_WARNING_TEXT, message, [ok()]),
    showInformation: (message: string) => Alert.alert(texts.ALERT_TITLE_INFORMATION_TEXT, message, [ok()]),
    /** `onConfirmed` runs on OK; Cancel does nothing unless it is told to. */
    confirm: (message: string, onConfirmed: () => void, onCancelled?: () => void) =>
      ask(texts.ALERT_TITLE_CONFIRM_TEXT, message, [
        { text: texts.ALERT_CANCEL_BUTTON_TITLE_TEXT, onPress: onCancelled },
        ok(onConfirmed),
      ]),
  };
}

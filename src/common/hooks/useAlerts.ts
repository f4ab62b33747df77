/*
 * Supplies titles and button texts, so that callers pass only the message. Errors, warnings and
 * information go straight to `Alert.alert` with a single OK button, while a question goes through
 * `useConfirmation`.
 */
import { Alert } from "kit/layers/alert";
import { useConfirmation } from "kit/layers/useConfirmation";
import { useTexts } from "../../languages/useTexts";

/** Functions that show an alert, with a title and buttons in the agent's language. */
export function useAlerts() {
  const texts = useTexts();
  const showConfirmation = useConfirmation();
  const okButton = (onPress?: () => void) => ({ text: texts.ALERT_OK_BUTTON_TITLE_TEXT, onPress });
  return {
    showError: (message: string) => Alert.alert(texts.ALERT_TITLE_ERROR_TEXT, message, [okButton()]),
    showWarning: (message: string) => Alert.alert(texts.ALERT_TITLE_WARNING_TEXT, message, [okButton()]),
    showInformation: (message: string) =>
      Alert.alert(texts.ALERT_TITLE_INFORMATION_TEXT, message, [okButton()]),
    // Returns no answer to wait for: what follows has to be in the callbacks. `onCancelled` may be
    // omitted if cancelling changes nothing.
    confirm: (message: string, onConfirmed: () => void, onCancelled?: () => void) =>
      showConfirmation(texts.ALERT_TITLE_CONFIRM_TEXT, message, [
        { text: texts.ALERT_CANCEL_BUTTON_TITLE_TEXT, onPress: onCancelled },
        okButton(onConfirmed),
      ]),
  };
}

import { Alert } from "kit/layers/alert";
import type { CorvexLanguage } from "../languages/CorvexLanguage";

/** Shows that a call failed because the microphone or the camera is not allowed. */
export const showMediaPermissionError = ({ getText }: CorvexLanguage) =>
  Alert.alert(getText("ALERT_TITLE_ERROR_TEXT"), getText("CALL_NO_MEDIA_PERMISSION_ERROR_TEXT"), [
    { text: getText("ALERT_BUTTON_TITLE_OK_TEXT") },
  ]);

import { Alert as SystemAlert } from "react-native";
import type { AlertApi } from "./alertTypes";

/** The system's own dialog. */
export const Alert: AlertApi = {
  alert: (title, message, buttons, { cancelable = true } = {}) =>
    SystemAlert.alert(title, message, buttons, { cancelable }),
};

/** Phones draw their dialogs themselves. */
export const AlertHost = () => null;

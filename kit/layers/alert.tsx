import { Alert as SystemAlert } from "react-native";
import type { AlertApi, AlertStyles } from "./alertTypes";

/** The system's own dialog. */
export const Alert: AlertApi = {
  alert: (title, message, buttons, { cancelable = true } = {}) =>
    SystemAlert.alert(title, message, buttons, { cancelable }),
};

/** Phones draw their dialogs themselves. */
export const AlertHost = (_props: { styles: AlertStyles }) => null;

import { Alert as SystemAlert } from "react-native";
import { shieldPresses } from "../platform/input/pressShield";
import type { AlertApi, AlertButton, AlertHostProps } from "./alertTypes";

/** The second press of a double press on a button reaches what lies below the dialog. */
const shielded = (button: AlertButton): AlertButton => ({
  ...button,
  onPress: () => {
    shieldPresses();
    button.onPress?.();
  },
});

/** The system's own dialog. */
export const Alert: AlertApi = {
  alert: (title, message, buttons = [], { cancelable = true } = {}) =>
    SystemAlert.alert(title, message, (buttons.length > 0 ? buttons : [{ text: "OK" }]).map(shielded), {
      cancelable,
      onDismiss: shieldPresses,
    }),
};

/** Phones draw their dialogs themselves. */
export const AlertHost = ({ children }: AlertHostProps) => children;

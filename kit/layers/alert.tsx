import { Alert as SystemAlert } from "react-native";
import { shieldPresses } from "../platform/input/pressShield";
import type { AlertApi, AlertButton, AlertHostProps } from "./alertTypes";
import { continuePress, pressMoment } from "./places";

/** The system's own dialog. */
export const Alert: AlertApi = {
  alert(title, message, buttons = [], { cancelable = true } = {}) {
    let isAsked = true;
    const press = pressMoment();
    const shown = (buttons.length > 0 ? buttons : [{ text: "OK" }]).map((button: AlertButton) => ({
      ...button,
      onPress: () => {
        // The second press of a double press on a button reaches what lies below the dialog.
        shieldPresses();
        // A call may have come below the dialog.
        if (isAsked) continuePress(press, () => button.onPress?.());
      },
    }));
    SystemAlert.alert(title, message, shown, { cancelable, onDismiss: shieldPresses });
    return () => {
      isAsked = false;
    };
  },
};

/** Phones draw their dialogs themselves. */
export const AlertHost = ({ children }: AlertHostProps) => children;

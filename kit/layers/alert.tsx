import { Alert as SystemAlert } from "react-native";
import { shieldPresses } from "../platform/input/pressShield";
import type { AlertApi, AlertButton, AlertHostProps } from "./alertTypes";
import { continuePress, pressMoment } from "./places";

/** Shows alerts in the phone's native dialog. */
export const Alert: AlertApi = {
  alert(title, message, buttons = [], { cancelable = true } = {}) {
    let isAsked = true;
    const press = pressMoment();
    const shown = (buttons.length > 0 ? buttons : [{ text: "OK" }]).map((button: AlertButton) => ({
      ...button,
      onPress: () => {
        // The second press of a double press would reach the content below the dialog.
        shieldPresses();
        // Layers opened by the button count as opened with the dialog, so that a call that came since then hides them.
        if (isAsked) continuePress(press, () => button.onPress?.());
      },
    }));
    SystemAlert.alert(title, message, shown, { cancelable, onDismiss: shieldPresses });
    return () => {
      isAsked = false;
    };
  },
};

/** Phones need no host: their dialogs are native. */
export const AlertHost = ({ children }: AlertHostProps) => children;

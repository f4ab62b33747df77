import { Alert as SystemAlert } from "react-native";
import { ignoreDoublePress } from "../platform/input/pressFilter";
import type { AlertApi, AlertButton, AlertHostProps } from "./alertTypes";
import { continuePress, getPressNumber } from "./stackingOrder";

/** Shows alerts in the phone's native dialog. */
export const Alert: AlertApi = {
  alert(title, message, buttons = [], { cancelable = true } = {}) {
    let isOpen = true;
    const pressNumber = getPressNumber();
    const nativeButtons = (buttons.length > 0 ? buttons : [{ text: "OK" }]).map((button: AlertButton) => ({
      ...button,
      onPress: () => {
        // The second press of a double press would reach the content below the dialog.
        ignoreDoublePress();
        // Layers opened by the button count as opened with the dialog, so that a call that came since then hides them.
        if (isOpen) continuePress(pressNumber, () => button.onPress?.());
      },
    }));
    SystemAlert.alert(title, message, nativeButtons, { cancelable, onDismiss: ignoreDoublePress });
    return () => {
      isOpen = false;
    };
  },
};

/** Phones need no host: their dialogs are native. */
export const AlertHost = ({ children }: AlertHostProps) => children;

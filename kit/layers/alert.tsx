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
        // The dialog closes at once, so the second press of a double press would reach the content below it.
        ignoreDoublePress();
        // A call may have come in while the dialog was open. Layers that the button opens count as opened together with
        // the dialog, so that the call hides them.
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

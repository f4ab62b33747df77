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
        // If a call has come in while the dialog was open, it must hide the layers that the button opens. So these
        // layers get the sequence number of the dialog, which is lower than that of the call.
        if (isOpen) continuePress(pressNumber, () => button.onPress?.());
      },
    }));
    SystemAlert.alert(title, message, nativeButtons, { cancelable, onDismiss: ignoreDoublePress });
    return () => {
      isOpen = false;
    };
  },
};

/** Renders only its children, because phones show alerts in native dialogs. */
export const AlertHost = ({ children }: AlertHostProps) => children;

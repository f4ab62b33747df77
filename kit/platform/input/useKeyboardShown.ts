/*
 * Keeps a boolean state in step with the keyboard's native show and hide events while the
 * component is mounted.
 */
import { useEffect, useState } from "react";
import { KeyboardEvents } from "react-native-keyboard-controller";

/** Whether the on-screen keyboard is open; false during its opening animation. */
export function useKeyboardShown(): boolean {
  const [shown, setShown] = useState(false);
  useEffect(() => {
    const subscriptions = [
      KeyboardEvents.addListener("keyboardDidShow", () => setShown(true)),
      KeyboardEvents.addListener("keyboardDidHide", () => setShown(false)),
    ];
    // Without this cleanup, the listeners would outlive the component.
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return shown;
}

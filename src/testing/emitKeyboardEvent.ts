/*
 * Lets a test open or close the keyboard by calling the listeners that components registered.
 */
import { act } from "@testing-library/react-native";
import { type KeyboardEventData, KeyboardEvents } from "react-native-keyboard-controller";

/** Simulates the phone's keyboard, which opens or closes. */
export function emitKeyboardEvent(event: "keyboardDidShow" | "keyboardDidHide") {
  // The mock's record of registrations, which also keeps listeners removed since.
  const listeners = jest.mocked(KeyboardEvents.addListener).mock.calls;
  act(() => {
    for (const [name, listener] of listeners) if (name === event) listener({} as KeyboardEventData);
  });
}

import { KeyboardAvoidingView } from "react-native-keyboard-controller";
import type { KeyboardLiftProps } from "./keyboardLiftTypes";

/** Keeps its content above the on-screen keyboard. Only the keyboard decides on its lower padding. */
export const KeyboardLift = (props: KeyboardLiftProps) => (
  <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);

import { KeyboardAvoidingView } from "react-native-keyboard-controller";
import type { KeyboardLiftProps } from "./keyboardLiftTypes";

/** Keeps its content above the on-screen keyboard. It overrides `paddingBottom` of the style. */
export const KeyboardLift = (props: KeyboardLiftProps) => (
  <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);

import { KeyboardAvoidingView } from "react-native-keyboard-controller";
import type { KeyboardAvoidingBlockProps } from "./keyboardAvoidingBlockTypes";

/** Keeps its content above the on-screen keyboard. It overrides `paddingBottom` of the style. */
export const KeyboardAvoidingBlock = (props: KeyboardAvoidingBlockProps) => (
  <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);

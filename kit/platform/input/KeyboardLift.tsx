import type { ComponentProps } from "react";
import type { View } from "react-native";
import { KeyboardAvoidingView } from "react-native-keyboard-controller";

/** Keeps its content above the on-screen keyboard. */
export const KeyboardLift = (props: ComponentProps<typeof View>) => (
  <KeyboardAvoidingView behavior="padding" {...props} />
);

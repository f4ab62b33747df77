import type { ComponentProps } from "react";
import type { View } from "react-native";

export interface KeyboardAvoidingBlockProps extends ComponentProps<typeof View> {
  /** Measures the position on the screen. Necessary unless the parent fills the screen. */
  automaticOffset?: boolean;
}

import type { ComponentProps } from "react";
import type { View } from "react-native";

export interface KeyboardLiftProps extends ComponentProps<typeof View> {
  /** Finds out where it lies on the device's screen, unless its parent fills that. */
  automaticOffset?: boolean;
}

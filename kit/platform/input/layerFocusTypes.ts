import type { View } from "react-native";

export interface LayerFocus {
  /** Takes the focus from what a layer is about to cover; answers how to give it back when the layer closes. */
  leave(): () => void;
  /** Moves the focus into a layer that has appeared, unless something in it has it already. */
  take(layer: View): void;
}

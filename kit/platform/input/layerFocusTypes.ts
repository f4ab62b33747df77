import type { Text, View } from "react-native";

export interface LayerFocus {
  /** Takes the focus from what a layer is about to cover; answers how to give it back when the layer closes. */
  leave(): () => void;
  /** Moves the focus into a layer that has appeared, unless something in it has it already. */
  take(layer: View): void;
  /** Moves the focus to the title of the screen that has come to the front, unless something there has it already. */
  start(title: Text): void;
}

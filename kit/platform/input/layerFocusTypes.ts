import type { Text, View } from "react-native";

export interface LayerFocus {
  /** Removes the focus before a layer opens. Returns a function that restores it when the layer closes. */
  suspend(): () => void;
  /** Moves the focus into an opened layer, unless an element in it already has it. */
  moveInto(layer: View): void;
  /** Moves the focus to the title of the screen that is now visible, unless an element there already has it. */
  startAt(title: Text): void;
}

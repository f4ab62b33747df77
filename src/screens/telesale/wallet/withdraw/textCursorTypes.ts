import type { TextInput, TextInputChangeEvent } from "react-native";

export interface TextCursor {
  /** Where it stands in the text that a change has left. */
  getPosition(event: TextInputChangeEvent): number;
  setPosition(input: TextInput, position: number): void;
}

import type { TextInput, TextInputChangeEvent } from "react-native";

export interface TextCursor {
  /** The cursor position after a change. */
  getPosition(event: TextInputChangeEvent): number;
  setPosition(input: TextInput, position: number): void;
}

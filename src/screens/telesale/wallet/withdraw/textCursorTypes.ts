import type { TextInput, TextInputChangeEvent } from "react-native";

export interface TextCursor {
  /** Where it stands in the text that a change has left. */
  read(event: TextInputChangeEvent): number;
  place(input: TextInput, position: number): void;
}

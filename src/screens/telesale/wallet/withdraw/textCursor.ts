import type { TextInputChangeEventData } from "react-native";
import type { TextCursor } from "./textCursorTypes";

/** Phones tell it with every change, which the types do not know yet. */
type Change = TextInputChangeEventData & { selection?: { end: number } };

export const textCursor: TextCursor = {
  getPosition: ({ nativeEvent }) => (nativeEvent as Change).selection?.end ?? nativeEvent.text.length,
  setPosition: (input, position) => input.setSelection(position, position),
};

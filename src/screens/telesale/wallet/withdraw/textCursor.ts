import type { TextInputChangeEventData } from "react-native";
import type { TextCursor } from "./textCursorTypes";

/** Native change events contain the selection, but React Native's types do not declare it. */
type Change = TextInputChangeEventData & { selection?: { end: number } };

export const textCursor: TextCursor = {
  getPosition: ({ nativeEvent }) => (nativeEvent as Change).selection?.end ?? nativeEvent.text.length,
  setPosition: (input, position) => input.setSelection(position, position),
};

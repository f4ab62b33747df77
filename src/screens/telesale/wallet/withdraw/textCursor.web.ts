/*
 * Reads and moves the cursor through the browser's own input element; without a selection, the
 * text's end counts.
 */
import type { TextCursor } from "./textCursorTypes";

const element = (input: unknown) => input as HTMLInputElement;

export const textCursor: TextCursor = {
  getPosition: ({ target, nativeEvent }) => element(target).selectionEnd ?? nativeEvent.text.length,
  setPosition: (input, position) => element(input).setSelectionRange(position, position),
};

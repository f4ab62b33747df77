import type { TextCursor } from "./textCursorTypes";

const element = (input: unknown) => input as HTMLInputElement;

export const textCursor: TextCursor = {
  read: ({ target, nativeEvent }) => element(target).selectionEnd ?? nativeEvent.text.length,
  place: (input, position) => element(input).setSelectionRange(position, position),
};

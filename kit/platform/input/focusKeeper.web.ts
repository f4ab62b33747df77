/*
 * Cancels the default action of `mousedown`, which would move the focus to the button.
 */
import type { ViewProps } from "react-native";

export const focusKeeper = { onMouseDown: (event: Event) => event.preventDefault() } as ViewProps;

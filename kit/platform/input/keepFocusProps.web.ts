/*
 * Stops the browser from moving the focus on `mousedown`; the click still follows.
 */
import type { ViewProps } from "react-native";

export const keepFocusProps = { onMouseDown: (event: Event) => event.preventDefault() } as ViewProps;

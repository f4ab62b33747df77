import type { ScrollViewProps } from "react-native";

/** How dragging a list hides the keyboard. */
export const keyboardDismissMode: ScrollViewProps["keyboardDismissMode"] = "on-drag";

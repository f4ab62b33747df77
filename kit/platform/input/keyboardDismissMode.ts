import type { ScrollViewProps } from "react-native";

/** How dragging a list puts the keyboard away. */
export const keyboardDismissMode: ScrollViewProps["keyboardDismissMode"] = "on-drag";

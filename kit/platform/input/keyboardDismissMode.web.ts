import type { ScrollViewProps } from "react-native";

/** In browsers a list that moves by itself would put the keyboard away, too, and take the focus from who writes. */
export const keyboardDismissMode: ScrollViewProps["keyboardDismissMode"] = "none";

import type { ScrollViewProps } from "react-native";

/** In browsers, scrolling by code would also hide the keyboard and take the focus from the text field. */
export const keyboardDismissMode: ScrollViewProps["keyboardDismissMode"] = "none";

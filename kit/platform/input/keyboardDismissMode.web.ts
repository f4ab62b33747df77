import type { ScrollViewProps } from "react-native";

/** In browsers, other modes would also take the focus from the text field whenever code scrolls the list. */
export const keyboardDismissMode: ScrollViewProps["keyboardDismissMode"] = "none";

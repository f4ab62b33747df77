/*
 * Lets the keyboard follow the finger while a list is dragged on iOS.
 */
import type { ScrollViewProps } from "react-native";

export const keyboardDismissMode: ScrollViewProps["keyboardDismissMode"] = "interactive";

import type { ViewProps } from "react-native";

/** Props for a button that must not take the focus from a text field. Only browsers need them. */
export const keepFocusProps: ViewProps = {};

import type { ViewProps } from "react-native";

/** Goes with a button that is pressed while one writes: the text field keeps the focus. Phones do so by themselves. */
export const focusKeeper: ViewProps = {};

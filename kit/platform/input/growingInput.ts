import type { TextStyle } from "react-native";

/** Style for a multiline input that grows with its text. Only browsers need it. */
export const growingInput: TextStyle = {};

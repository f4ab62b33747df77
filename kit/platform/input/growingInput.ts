import type { TextStyle } from "react-native";

/** Goes with the style of a text input of several lines that is as high as its text. Phones do so by themselves. */
export const growingInput: TextStyle = {};

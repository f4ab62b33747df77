import { Keyboard } from "react-native";

/** Puts the keyboard away, which would lie over a sheet. */
export const dropFocus = () => Keyboard.dismiss();

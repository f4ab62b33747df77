import { useWindowDimensions } from "react-native";

/** Pixels. Every phone in portrait orientation is higher while its keyboard is closed. */
const MIN_CLOSED_HEIGHT = 480;

/** Browsers do not report the keyboard, only the lower height of the window. */
export const useKeyboardShown = (): boolean => useWindowDimensions().height < MIN_CLOSED_HEIGHT;

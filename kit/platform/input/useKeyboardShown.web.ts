import { useWindowDimensions } from "react-native";

/**
 * In pixels. If the window is lower than this, the on-screen keyboard is open: phones in portrait orientation have a
 * higher window without it.
 */
const MIN_CLOSED_HEIGHT = 480;

/** Browsers do not report whether the keyboard is open, but it reduces the height of the window. */
export const useKeyboardShown = (): boolean => useWindowDimensions().height < MIN_CLOSED_HEIGHT;

import { useWindowDimensions } from "react-native";

/** Lower than any upright phone without its keyboard. */
const LOW = 480;

/** A browser tells of the keyboard only by the height that it leaves. */
export const useKeyboardShown = (): boolean => useWindowDimensions().height < LOW;

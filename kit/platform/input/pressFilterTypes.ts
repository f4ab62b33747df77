import type { ViewProps } from "react-native";

/** Milliseconds within which two presses count as a double press. */
export const DOUBLE_PRESS_MS = 300;

/**
 * Ignores all presses for `DOUBLE_PRESS_MS`. Call it when content opens or closes under the user's finger, so that
 * the second press of a double press has no effect.
 */
export type IgnoreDoublePress = () => void;

/** Props for the view around the shielded content. */
export type PressFilterProps = Pick<ViewProps, "onStartShouldSetResponderCapture">;

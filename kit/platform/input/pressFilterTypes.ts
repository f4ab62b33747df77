import type { ViewProps } from "react-native";

/** Milliseconds within which two presses count as a double press. */
export const DOUBLE_PRESS_MS = 300;

/**
 * Ignores all presses for `DOUBLE_PRESS_MS`. To be used when content opens or closes under the user's finger, so that
 * the second press of a double press has no effect.
 */
export type IgnoreDoublePress = () => void;

/** Props for a view around the whole application. They let `ignoreDoublePress` block the presses in it. */
export type PressFilterProps = Pick<ViewProps, "onStartShouldSetResponderCapture">;

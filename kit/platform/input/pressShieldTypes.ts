import type { ViewProps } from "react-native";

/** Milliseconds in which a second press belongs to the first. */
export const doublePress = 300;

/**
 * Called whenever something opens or closes under the agent's finger: the second press of a double press
 * then reaches nothing.
 */
export type ShieldPresses = () => void;

/** Goes with the view around everything that is shielded. */
export type ShieldedProps = Pick<ViewProps, "onStartShouldSetResponderCapture">;

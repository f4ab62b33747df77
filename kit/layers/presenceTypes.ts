import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

export interface PresenceProps {
  /** Style of the dimmed backdrop behind the layer. Presses pass through the backdrop. */
  backdropStyle: StyleProp<ViewStyle>;
  isShown: boolean;
  /** Whether screen readers ignore everything outside the layer. */
  isModal: boolean;
  /** Stays mounted while hidden. */
  children: ReactNode;
}

export const APPEAR_MS = 180;
export const DISAPPEAR_MS = 120;
/** Distance in points that a layer slides up while it appears. */
export const SLIDE_DISTANCE = 16;

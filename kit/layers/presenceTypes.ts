import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

export interface PresenceProps {
  /** Style of the backdrop, which ignores presses. */
  backdropStyle: StyleProp<ViewStyle>;
  isShown: boolean;
  /** Whether screen readers ignore everything outside. */
  isModal: boolean;
  /** Stays mounted while hidden. */
  children: ReactNode;
}

export const timeToAppear = 180;
export const timeToLeave = 120;
/** Distance in points that a layer slides up while it appears. */
export const rise = 16;

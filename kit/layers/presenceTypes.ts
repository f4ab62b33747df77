import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

export interface PresenceProps {
  /** Lies under the content and takes no presses. */
  backdropStyle: StyleProp<ViewStyle>;
  isShown: boolean;
  /** Whether screen readers stay inside. */
  isModal: boolean;
  /** Stays as it is while nothing shows. */
  children: ReactNode;
}

export const timeToAppear = 180;
export const timeToLeave = 120;
/** Points that a layer comes up when it appears. */
export const rise = 16;

/*
 * Shares one deadline between its exports. Until it passes, the view with these props captures a
 * starting touch, so the children do not get it.
 */
import { doublePress, type ShieldedProps, type ShieldPresses } from "./pressShieldTypes";

let shieldedUntil = 0;

export const shieldPresses: ShieldPresses = () => {
  shieldedUntil = performance.now() + doublePress;
};

export const shieldedProps: ShieldedProps = {
  onStartShouldSetResponderCapture: () => performance.now() < shieldedUntil,
};

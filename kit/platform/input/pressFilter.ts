/*
 * Blocks touches by a deadline: one export moves it 300 ms ahead, and until then the other lets
 * the surrounding view claim each touch before its children.
 */
import { DOUBLE_PRESS_MS, type IgnoreDoublePress, type PressFilterProps } from "./pressFilterTypes";

/**
 * 0 has already passed, so nothing is blocked before the first call.
 */
let ignoredUntil = 0;

export const ignoreDoublePress: IgnoreDoublePress = () => {
  ignoredUntil = performance.now() + DOUBLE_PRESS_MS;
};

export const pressFilterProps: PressFilterProps = {
  onStartShouldSetResponderCapture: () => performance.now() < ignoredUntil,
};

import type { KeepScreenOn } from "./keepScreenOnTypes";

/** A browser leaves the screen to its user. */
export const keepScreenOn: KeepScreenOn = () => () => {};

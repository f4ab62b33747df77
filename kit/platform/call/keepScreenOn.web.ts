import type { KeepScreenOn } from "./keepScreenOnTypes";

/** In browsers, the screen follows the system's settings. */
export const keepScreenOn: KeepScreenOn = () => () => {};

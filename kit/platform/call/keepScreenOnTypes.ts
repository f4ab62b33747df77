/**
 * Keeps the screen on until the returned function runs. Without this, a phone that is not touched turns its screen off,
 * and stops sounds and recordings. If several components use this, the screen stays on until all returned
 * functions have run.
 */
export type KeepScreenOn = () => () => void;

import type { KeepCallRunning } from "./backgroundCallTypes";

/** Only Android stops a call by itself. An iPhone lets go on what was begun in view. */
export const keepCallRunning: KeepCallRunning = () => () => {};

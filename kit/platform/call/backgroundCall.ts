import type { KeepCallRunning } from "./backgroundCallTypes";

/** Only needed on Android. iPhones keep a conversation running that started in the foreground. */
export const keepCallRunning: KeepCallRunning = () => () => {};

import type { SetSoundMode } from "./soundModeTypes";

/** Only iPhones ask. Android would send a call that begins meanwhile to the loudspeaker. */
export const setSoundMode: SetSoundMode = async () => {};

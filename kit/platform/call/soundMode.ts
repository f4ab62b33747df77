import type { OverrideSoundMode, SetSoundMode } from "./soundModeTypes";

/** Only iPhones need a mode. On Android, setting one would move a starting call to the loudspeaker. */
export const setSoundMode: SetSoundMode = async () => {};

export const overrideSoundMode: OverrideSoundMode = () => () => {};

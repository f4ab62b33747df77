export type SoundMode = "playing" | "recording";

/** Says what the application does with sound. Never rejects. */
export type SetSoundMode = (mode: SoundMode) => Promise<void>;

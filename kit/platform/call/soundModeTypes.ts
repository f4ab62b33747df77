export type SoundMode = "playing" | "recording";

/** Sets what the application uses sound for. Never rejects. */
export type SetSoundMode = (mode: SoundMode) => Promise<void>;

/**
 * Must run when call audio or the camera starts, because these configure the audio session themselves. Setting the mode
 * "playing" would then take the microphone from them. So this mode is postponed, and set after the returned function
 * has run.
 */
export type OverrideSoundMode = () => () => void;

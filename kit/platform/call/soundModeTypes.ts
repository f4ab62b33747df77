export type SoundMode = "playing" | "recording";

/** Sets what the application uses sound for. Never rejects. */
export type SetSoundMode = (mode: SoundMode) => Promise<void>;

/**
 * For call audio and the camera, which configure the audio session themselves. Setting the mode "playing" would take
 * the microphone from them. So this mode is postponed until the returned function runs, and then set again.
 */
export type OverrideSoundMode = () => () => void;

export type SoundMode = "playing" | "recording";

/** Sets what the application uses sound for. Never rejects. */
export type SetSoundMode = (mode: SoundMode) => Promise<void>;

/**
 * For call audio and the camera, which configure the audio session themselves. Until the returned function is called,
 * "playing" is postponed, since it would take the microphone from them. Then it is set again.
 */
export type OverrideSoundMode = () => () => void;

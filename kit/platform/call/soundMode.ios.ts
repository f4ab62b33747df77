import { setAudioModeAsync } from "expo-audio";
import type { SetSoundMode, SoundMode } from "./soundModeTypes";

/** What the iPhone was told last. Being told anew takes the microphone from a call. */
let current: SoundMode | null = null;

/**
 * An iPhone records only while it is told that it may, and plays more quietly then. With its silent switch on, it
 * plays only what was said to sound all the same.
 */
export const setSoundMode: SetSoundMode = async (mode) => {
  if (mode === current) return;
  current = mode;
  await setAudioModeAsync({ allowsRecording: mode === "recording", playsInSilentMode: true }).catch(() => {
    // Another application had the sound. The next one to ask tries again.
    current = null;
  });
};

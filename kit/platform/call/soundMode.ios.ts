import { setAudioModeAsync } from "expo-audio";
import type { OverrideSoundMode, SetSoundMode, SoundMode } from "./soundModeTypes";

/** Call audio and the camera release the audio session some time after they were closed. */
const RELEASED_AFTER_MS = 1000;

let requested: SoundMode = "playing";
/** The mode that was set last, or null when it is unknown. Setting any mode takes the microphone from a call. */
let current: SoundMode | null = null;
const overrides = new Set<object>();

/**
 * iPhones record only in a mode that allows it, and play more quietly then. `playsInSilentMode` lets them play with
 * the silent switch on.
 */
async function applyMode(): Promise<void> {
  const isPostponed = requested === "playing" && overrides.size > 0;
  if (isPostponed || requested === current) return;
  current = requested;
  await setAudioModeAsync({ allowsRecording: current === "recording", playsInSilentMode: true }).catch(() => {
    // Another application uses the audio session. The next `setSoundMode` retries.
    current = null;
  });
}

export const setSoundMode: SetSoundMode = (mode) => {
  requested = mode;
  return applyMode();
};

export const overrideSoundMode: OverrideSoundMode = () => {
  const override = {};
  overrides.add(override);
  return () => {
    overrides.delete(override);
    setTimeout(() => {
      // A recording that has started since has set its own mode.
      if (requested === "recording") return;
      current = null;
      void applyMode();
    }, RELEASED_AFTER_MS);
  };
};

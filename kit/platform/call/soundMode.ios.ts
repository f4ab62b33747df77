import { setAudioModeAsync } from "expo-audio";
import type { OverrideSoundMode, SetSoundMode, SoundMode } from "./soundModeTypes";

/** Milliseconds that an iPhone needs to release the audio session after call audio or the camera has been closed. */
const RELEASE_DELAY_MS = 1000;

let requestedMode: SoundMode = "playing";
/**
 * The mode that was set last, or null if it is unknown. The same mode is not set again, because setting any mode takes
 * the microphone from a call.
 */
let currentMode: SoundMode | null = null;
const overrides = new Set<object>();

/**
 * Sets the requested audio mode, unless it is already set or postponed. iPhones record only in the mode "recording",
 * but play more quietly then. `playsInSilentMode` lets them play with the silent switch on.
 */
async function applyMode(): Promise<void> {
  const isPostponed = requestedMode === "playing" && overrides.size > 0;
  if (isPostponed || requestedMode === currentMode) return;
  currentMode = requestedMode;
  await setAudioModeAsync({ allowsRecording: currentMode === "recording", playsInSilentMode: true }).catch(
    () => {
      // Another application uses the audio session. The next `setSoundMode` sets the mode again.
      currentMode = null;
    },
  );
}

export const setSoundMode: SetSoundMode = (mode) => {
  requestedMode = mode;
  return applyMode();
};

export const overrideSoundMode: OverrideSoundMode = () => {
  const override = {};
  overrides.add(override);
  return () => {
    overrides.delete(override);
    setTimeout(() => {
      // If a recording has started during the delay, it has already set its own mode.
      if (requestedMode === "recording") return;
      currentMode = null;
      void applyMode();
    }, RELEASE_DELAY_MS);
  };
};

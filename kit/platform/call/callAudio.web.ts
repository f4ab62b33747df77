import type { CallAudio } from "./callAudioTypes";

/** Browsers use the system's audio output and do not detect headsets. */
export const callAudio: CallAudio = {
  start: () => () => {},
  hasLoudspeaker: false,
  setLoudspeaker: () => {},
  isHeadsetPluggedIn: async () => false,
  onHeadsetChange: () => () => {},
};

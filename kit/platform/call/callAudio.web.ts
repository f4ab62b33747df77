import type { CallAudio } from "./callAudioTypes";

/** A browser routes sound as the computer does and knows of no headset. */
export const callAudio: CallAudio = {
  start: () => () => {},
  hasLoudspeaker: false,
  setLoudspeaker: () => {},
  isHeadsetPluggedIn: async () => false,
  onHeadsetChange: () => () => {},
};

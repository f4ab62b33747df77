/*
 * Loads the sound into a video player and releases it after the first load event or a
 * cancellation; a duration of 0 is not reported.
 */
import { createVideoPlayer } from "expo-video";
import type { MeasureSoundDuration } from "./measureSoundDurationTypes";

export const measureSoundDuration: MeasureSoundDuration = (url, onMeasured) => {
  const player = createVideoPlayer({ uri: url });
  let isReleased = false;
  const release = () => {
    if (isReleased) return;
    isReleased = true;
    player.release();
  };
  player.addListener("sourceLoad", ({ duration }) => {
    if (isReleased) return;
    if (duration > 0) onMeasured(duration);
    release();
  });
  return release;
};

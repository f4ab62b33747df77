/*
 * Measures a sound by loading it into a video player, which is released once: after the load event
 * or when the caller gives up, whichever comes first.
 */
import { createVideoPlayer } from "expo-video";
import type { MeasureSound } from "./measureSoundTypes";

export const measureSound: MeasureSound = (address, onMeasured) => {
  const player = createVideoPlayer({ uri: address });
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

/*
 * Lets an audio element load the metadata of a sound, then reports its duration and drops the
 * source.
 */
import type { MeasureSoundDuration } from "./measureSoundDurationTypes";

export const measureSoundDuration: MeasureSoundDuration = (url, onMeasured) => {
  const sound = new Audio();
  const release = () => {
    // Without this, metadata that arrives after a cancellation could still be reported.
    sound.onloadedmetadata = null;
    sound.removeAttribute("src");
    sound.load();
  };
  sound.preload = "metadata";
  sound.onloadedmetadata = () => {
    // Browsers report an infinite duration for some recordings.
    if (Number.isFinite(sound.duration)) onMeasured(sound.duration);
    release();
  };
  sound.src = url;
  return release;
};

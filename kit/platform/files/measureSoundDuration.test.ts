/*
 * Fires the load event of the player by hand, once before and once after a cancellation, and
 * checks the reported durations and the releases.
 */
import { createVideoPlayer } from "expo-video";
import { measureSoundDuration } from "./measureSoundDuration";

test("reports the duration in seconds, unless it was cancelled before the sound has loaded", () => {
  // The spies catch the calls of the measured code only if createVideoPlayer returns the same
  // object each time.
  const addListener = jest.spyOn(createVideoPlayer(null), "addListener");
  const release = jest.spyOn(createVideoPlayer(null), "release");
  const onMeasured = jest.fn();
  const measure = () => {
    const cancel = measureSoundDuration("https://kestrel.example/note.m4a", onMeasured);
    const [, onLoaded] = addListener.mock.lastCall ?? [];
    return { cancel, load: () => (onLoaded as (event: object) => void)({ duration: 5.4 }) };
  };
  const measured = measure();
  measured.load();
  measured.cancel();
  // A player must not be released twice.
  expect(release).toHaveBeenCalledTimes(1);
  const { cancel, load } = measure();
  cancel();
  load();
  expect(onMeasured.mock.calls).toEqual([[5.4]]);
  expect(release).toHaveBeenCalledTimes(2);
});

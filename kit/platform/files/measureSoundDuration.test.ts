import { createVideoPlayer } from "expo-video";
import { measureSoundDuration } from "./measureSoundDuration";

test("reports the duration in seconds, unless it was cancelled before the sound has loaded", () => {
  const addListener = jest.spyOn(createVideoPlayer(null), "addListener");
  const onMeasured = jest.fn();
  const measure = () => {
    const cancel = measureSoundDuration("https://kestrel.example/note.m4a", onMeasured);
    const [, onLoaded] = addListener.mock.lastCall ?? [];
    return { cancel, load: () => (onLoaded as (event: object) => void)({ duration: 5.4 }) };
  };
  measure().load();
  const { cancel, load } = measure();
  cancel();
  load();
  expect(onMeasured.mock.calls).toEqual([[5.4]]);
});

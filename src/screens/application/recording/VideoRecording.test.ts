/*
 * Tests `VideoRecording` without a screen, using a mock camera and a fake clock.
 */
import { VideoRecording } from "./VideoRecording";

// Seconds pass only when a test advances the clock, and `getTimerCount` reveals an interval left
// running.
jest.useFakeTimers();

/**
 * A mock camera. Like a real one, it does not deliver the file at once after `stop`, but when the test runs `deliver`.
 */
function createCamera() {
  let deliver: (uri: string) => void = () => {};
  let fail: (error: Error) => void = () => {};
  const recorder = {
    record: jest.fn(
      () =>
        new Promise<string>((resolve, reject) => {
          deliver = resolve;
          fail = reject;
        }),
    ),
    stop: jest.fn(),
  };
  // The wrappers look up the variables when called. Returning `deliver` itself would hand out the
  // empty function from before the recording.
  return { recorder, deliver: (uri: string) => deliver(uri), fail: () => fail(new Error("no space")) };
}

test("counts the seconds, and provides the file when the camera has delivered it", async () => {
  const recording = new VideoRecording();
  // Without a camera, `start` resolves at once and changes nothing.
  await recording.start();
  expect(recording.getSnapshot().recording).toBe(false);

  const { recorder, deliver } = createCamera();
  recording.setRecorder(recorder);
  const done = recording.start();
  // The time is still 0, so this stop is ignored.
  recording.stop();
  expect(recorder.stop).not.toHaveBeenCalled();
  // 95.5 seconds contain 95 full ticks, so the time is 95.
  jest.advanceTimersByTime(95_500);
  expect(recording.getSnapshot()).toMatchObject({ recording: true, recordedTime: 95, recordedFileUrl: null });

  recording.stop();
  expect(recorder.stop).toHaveBeenCalledTimes(1);
  expect(recording.getSnapshot()).toEqual({
    canStart: false,
    recording: false,
    recordedTime: 0,
    recordedFileUrl: null,
  });
  // Ignored, because the camera is still saving the previous video.
  recording.start();
  expect(recorder.record).toHaveBeenCalledTimes(1);

  deliver("file:///casting.mp4");
  await done;
  expect(recording.getSnapshot()).toMatchObject({
    recording: false,
    recordedTime: 0,
    recordedFileUrl: "file:///casting.mp4",
  });
  expect(jest.getTimerCount()).toBe(0);
});

test("the recording can be restarted after the camera failed", async () => {
  const recording = new VideoRecording();
  const { recorder, fail, deliver } = createCamera();
  recording.setRecorder(recorder);
  const failed = recording.start();
  fail();
  await expect(failed).rejects.toThrow("no space");
  // The camera is still mounted after a failure, so a new recording can start without another
  // `setRecorder`.
  expect(recording.getSnapshot()).toMatchObject({ canStart: true, recording: false });

  const done = recording.start();
  deliver("file:///second.mp4");
  await done;
  expect(recording.getSnapshot().recordedFileUrl).toBe("file:///second.mp4");
});

test("leaving the screen stops the camera and discards the video", async () => {
  const recording = new VideoRecording();
  const { recorder, deliver } = createCamera();
  recording.setRecorder(recorder);
  const done = recording.start();
  recording.dispose();
  expect(recorder.stop).toHaveBeenCalledTimes(1);
  // `dispose` has already forgotten the pending camera, so `start` resolves but drops this file.
  deliver("file:///unwanted.mp4");
  await done;
  expect(recording.getSnapshot().recordedFileUrl).toBeNull();
  expect(jest.getTimerCount()).toBe(0);
});

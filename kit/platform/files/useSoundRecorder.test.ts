/*
 * Checks useSoundRecorder as on an iPhone, above all which audio modes it sets and when. The
 * mocked expo-audio has one recorder for all hooks and remembers the calls of setAudioModeAsync,
 * which getRecordingFlags turns into a list: true for a mode that allows recording, false for one
 * that does not. The tests compare this list after a start, a stop, an unmount or a failure.
 */
import { renderHook } from "@testing-library/react-native";
import { requestRecordingPermissionsAsync, setAudioModeAsync, useAudioRecorder } from "expo-audio";
import { setSoundMode } from "../call/soundMode";
import { useSoundRecorder } from "./useSoundRecorder";

// As on an iPhone: the recorder starts a new file only if it gets its options again.
jest.mock("expo-audio", () => {
  let isRecording = false;
  const recorder = {
    uri: "file:///voice-1.m4a",
    async prepareToRecordAsync(options?: object) {
      // New options increase the number in the file name, so voice-1 becomes voice-2; without
      // options the same file would be used again.
      if (options) recorder.uri = recorder.uri.replace(/\d/, (number) => `${Number(number) + 1}`);
    },
    record() {
      isRecording = true;
    },
    async stop() {
      // Stopping twice, or before record, is an error here.
      if (!isRecording) throw new Error("The recording has not started");
      isRecording = false;
    },
  };
  return {
    AudioQuality: {},
    IOSOutputFormat: {},
    requestRecordingPermissionsAsync: jest.fn(async () => ({ granted: true })),
    setAudioModeAsync: jest.fn(async () => {}),
    useAudioRecorder: () => recorder,
  };
});
jest.mock("./describeFile", () => ({ describeFile: async (uri: string) => ({ uri }) }));

/**
 * For each audio mode that was set on the iPhone: whether it allows recording. No mode may be set without need, because
 * setting any mode takes the microphone from a call.
 */
const getRecordingFlags = () =>
  jest.mocked(setAudioModeAsync).mock.calls.map(([mode]) => mode.allowsRecording);

beforeEach(async () => {
  // The application sets this mode when it starts.
  await setSoundMode("playing");
  // Forgets the call made by this setup, so that the flags of each test start empty.
  jest.mocked(setAudioModeAsync).mockClear();
});

test("each voice note gets its own file", async () => {
  const { result } = renderHook(useSoundRecorder);
  const record = async () => {
    await result.current.start();
    return (await result.current.stop()).uri;
  };
  const first = await record();
  expect(await record()).not.toBe(first);
});

test("the audio mode is set when a recording starts and ends, but not when the recorder unmounts later", async () => {
  const { result, unmount } = renderHook(useSoundRecorder);
  await result.current.start();
  expect(getRecordingFlags()).toEqual([true]);
  await result.current.stop();
  expect(getRecordingFlags()).toEqual([true, false]);
  unmount();
  expect(getRecordingFlags()).toEqual([true, false]);
  expect(setAudioModeAsync).toHaveBeenLastCalledWith(expect.objectContaining({ playsInSilentMode: true }));

  const other = renderHook(useSoundRecorder);
  await other.result.current.start();
  // Here the recording still runs, so the unmount itself has to reset the mode.
  other.unmount();
  expect(getRecordingFlags()).toEqual([true, false, true, false]);
});

test("a recording that cannot start resets the audio mode", async () => {
  const { result } = renderHook(useSoundRecorder);
  const error = new Error("The audio session is in use");
  // The mock ignores its argument and returns the shared recorder, so the spy reaches the one that
  // the hook uses.
  jest.spyOn(useAudioRecorder({} as never), "prepareToRecordAsync").mockRejectedValueOnce(error);
  await expect(result.current.start()).rejects.toBe(error);
  expect(getRecordingFlags()).toEqual([true, false]);
});

test("a recorder that unmounts during the permission request does not record", async () => {
  let resolvePermission = (_: { granted: boolean }) => {};
  jest.mocked(requestRecordingPermissionsAsync).mockReturnValueOnce(
    new Promise((resolve) => {
      // Keeps the resolver, so the test can unmount while start still waits for the permission.
      resolvePermission = resolve as typeof resolvePermission;
    }),
  );
  const { result, unmount } = renderHook(useSoundRecorder);
  const started = result.current.start();
  unmount();
  resolvePermission({ granted: true });
  await started;
  // The grant comes too late: not even the audio mode may be set.
  expect(getRecordingFlags()).toEqual([]);
});

test("an audio mode that the iPhone rejected is set again by the next call", async () => {
  jest.mocked(setAudioModeAsync).mockRejectedValueOnce(new Error("The audio session is in use"));
  await setSoundMode("recording");
  // The same mode must reach the iPhone again, because the first attempt failed and did not take
  // effect.
  await setSoundMode("recording");
  expect(getRecordingFlags()).toEqual([true, true]);
});

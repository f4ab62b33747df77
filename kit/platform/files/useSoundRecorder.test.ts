import { renderHook } from "@testing-library/react-native";
import { requestRecordingPermissionsAsync, setAudioModeAsync } from "expo-audio";
import { setSoundMode } from "../call/soundMode";
import { useSoundRecorder } from "./useSoundRecorder";

// As on an iPhone: the recorder begins a new file only when it is told again how to record.
jest.mock("expo-audio", () => {
  const recorder = {
    uri: "file:///voice-1.m4a",
    async prepareToRecordAsync(options?: object) {
      if (options) recorder.uri = recorder.uri.replace(/\d/, (number) => `${Number(number) + 1}`);
    },
    record() {},
    async stop() {},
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

/** What the iPhone was told: whether it may record. Each word takes the microphone from a call. */
const told = () => jest.mocked(setAudioModeAsync).mock.calls.map(([mode]) => mode.allowsRecording);

beforeEach(async () => {
  // As the application starts.
  await setSoundMode("playing");
  jest.mocked(setAudioModeAsync).mockClear();
});

test("each voice note has a file of its own", async () => {
  const { result } = renderHook(useSoundRecorder);
  const record = async () => {
    await result.current.start();
    return (await result.current.stop()).uri;
  };
  const first = await record();
  expect(await record()).not.toBe(first);
});

test("an iPhone is told when a recording begins and ends, and nothing when the recorder closes after it", async () => {
  const { result, unmount } = renderHook(useSoundRecorder);
  await result.current.start();
  expect(told()).toEqual([true]);
  await result.current.stop();
  unmount();
  expect(told()).toEqual([true, false]);
  expect(setAudioModeAsync).toHaveBeenLastCalledWith(expect.objectContaining({ playsInSilentMode: true }));

  const other = renderHook(useSoundRecorder);
  await other.result.current.start();
  other.unmount();
  expect(told()).toEqual([true, false, true, false]);
});

test("a recorder that is closed while the microphone is asked for records nothing", async () => {
  let allow = (_: { granted: boolean }) => {};
  jest.mocked(requestRecordingPermissionsAsync).mockReturnValueOnce(
    new Promise((resolve) => {
      allow = resolve as typeof allow;
    }),
  );
  const { result, unmount } = renderHook(useSoundRecorder);
  const started = result.current.start();
  unmount();
  allow({ granted: true });
  await started;
  expect(told()).toEqual([]);
});

test("an iPhone that refused to change is told again", async () => {
  jest.mocked(setAudioModeAsync).mockRejectedValueOnce(new Error("Another application has the sound"));
  await setSoundMode("recording");
  await setSoundMode("recording");
  expect(told()).toEqual([true, true]);
});

import { renderHook } from "@testing-library/react-native";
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
    requestRecordingPermissionsAsync: async () => ({ granted: true }),
    setAudioModeAsync: async () => {},
    useAudioRecorder: () => recorder,
  };
});
jest.mock("./describeFile", () => ({ describeFile: async (uri: string) => ({ uri }) }));

test("each voice note has a file of its own", async () => {
  const { result } = renderHook(useSoundRecorder);
  const record = async () => {
    await result.current.start();
    return (await result.current.stop()).uri;
  };
  const first = await record();
  expect(await record()).not.toBe(first);
});

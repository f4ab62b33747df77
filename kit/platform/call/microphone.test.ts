import { requestRecordingPermissionsAsync } from "expo-audio";
import { openMicrophone } from "./microphone";

jest.mock("expo-audio", () => ({ requestRecordingPermissionsAsync: jest.fn() }));
const ask = jest.mocked(requestRecordingPermissionsAsync);

test.each([
  ["allows it", () => ask.mockResolvedValue({ granted: true } as never), true],
  ["refused it, even long ago", () => ask.mockResolvedValue({ granted: false } as never), false],
  ["could not be asked", () => ask.mockRejectedValue(new Error("no answer")), false],
])("an iPhone's microphone is open for a call only when the agent %s", async (_, prepare, isOpen) => {
  prepare();
  expect(await openMicrophone()).toBe(isOpen);
});

import { requestRecordingPermissionsAsync } from "expo-audio";
import { openMicrophone } from "./microphone";

jest.mock("expo-audio", () => ({ requestRecordingPermissionsAsync: jest.fn() }));
const ask = jest.mocked(requestRecordingPermissionsAsync);

test.each([
  ["the permission is granted", () => ask.mockResolvedValue({ granted: true } as never), true],
  [
    "the permission is denied, even long ago",
    () => ask.mockResolvedValue({ granted: false } as never),
    false,
  ],
  ["the request fails", () => ask.mockRejectedValue(new Error("no answer")), false],
])("reports whether an iPhone's microphone is available when %s", async (_, prepare, isOpen) => {
  prepare();
  expect(await openMicrophone()).toBe(isOpen);
});

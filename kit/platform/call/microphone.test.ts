/*
 * Checks that `requestMicrophone` turns each outcome of the permission request into a boolean: the
 * granted flag is passed on, and a rejection becomes false instead of an error for the caller.
 */
import { requestRecordingPermissionsAsync } from "expo-audio";
import { requestMicrophone } from "./microphone";

jest.mock("expo-audio", () => ({ requestRecordingPermissionsAsync: jest.fn() }));
const requestPermission = jest.mocked(requestRecordingPermissionsAsync);

test.each([
  ["the permission is granted", () => requestPermission.mockResolvedValue({ granted: true } as never), true],
  [
    "the permission is denied, even long ago",
    () => requestPermission.mockResolvedValue({ granted: false } as never),
    false,
  ],
  ["the request fails", () => requestPermission.mockRejectedValue(new Error("no answer")), false],
])("reports whether an iPhone's microphone is available when %s", async (_, prepare, isOpen) => {
  // All rows share one mock, so each sets its own outcome before the request.
  prepare();
  expect(await requestMicrophone()).toBe(isOpen);
});

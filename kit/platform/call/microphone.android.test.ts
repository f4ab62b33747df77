/*
 * Checks which Android permissions `requestMicrophone` requests and in which order, and that the
 * microphone alone decides its result. Both requests end in the same spy, so its recorded calls
 * show the order.
 */
import { PermissionsAndroid, Platform } from "react-native";
import { requestMicrophone } from "./microphone.android";

// Names the Android file explicitly, so that the microphone request reaches the spy below,
// whichever platform Jest resolves files for.
jest.mock("../device/requestPermission", () => require("../device/requestPermission.android"));

const requestPermission = jest.spyOn(PermissionsAndroid, "request");
const microphone = "android.permission.RECORD_AUDIO";
const headset = "android.permission.BLUETOOTH_CONNECT";

test.each([
  ["the headset permission is requested after the microphone", 34, "granted", [microphone, headset]],
  ["a call continues without the headset permission", 34, "denied", [microphone, headset]],
  ["Android 12 is the first version with a headset permission", 31, "granted", [microphone, headset]],
  ["Android 11 has no headset permission", 30, "granted", [microphone]],
])("%s", async (_, version, headsetResult, expectedRequests) => {
  // Replaces the value that is compared with 31: version 30 skips the headset request, 31 makes
  // it.
  jest.spyOn(Platform, "Version", "get").mockReturnValue(version as never);
  // The reset also drops the calls recorded by the previous row, which would otherwise appear in
  // the comparison.
  requestPermission
    .mockReset()
    .mockImplementation(async (permission) =>
      permission === headset ? (headsetResult as "granted" | "denied") : "granted",
    );
  expect(await requestMicrophone()).toBe(true);
  expect(requestPermission.mock.calls.map(([permission]) => permission)).toEqual(expectedRequests);
});

test("without the microphone, no other permission is requested", async () => {
  requestPermission.mockReset().mockResolvedValue("denied");
  expect(await requestMicrophone()).toBe(false);
  expect(requestPermission).toHaveBeenCalledTimes(1);
});

/*
 * Checks how Android's answers become a boolean, and which requests are sent for which system
 * version. The native methods and the version are replaced by spies, so no dialog is involved.
 */
import { PermissionsAndroid, Platform } from "react-native";
import { requestPermission } from "./requestPermission.android";

const nativeRequest = jest.spyOn(PermissionsAndroid, "request");

function setAndroidVersion(version: number) {
  jest.spyOn(Platform, "Version", "get").mockReturnValue(version as never);
}

test.each([
  ["granted", true],
  [true, true],
  [1, true],
  ["denied", false],
  ["never_ask_again", false],
  [false, false],
])("the result %p counts as granted: %p", async (result, expected) => {
  // Version 35 is above the limit for storage permissions, but the camera must still be requested.
  setAndroidVersion(35);
  nativeRequest.mockResolvedValueOnce(result as "granted");
  const reason = { title: "Máy ảnh", message: "Để gửi ảnh", buttonPositive: "OK" };
  expect(await requestPermission("CAMERA", reason)).toBe(expected);
  expect(nativeRequest).toHaveBeenLastCalledWith("android.permission.CAMERA", reason);
});

test("a failed request counts as denied", async () => {
  nativeRequest.mockRejectedValueOnce(new Error("no activity"));
  expect(await requestPermission("RECORD_AUDIO")).toBe(false);
});

test("the precise location is requested together with the approximate one", async () => {
  setAndroidVersion(31);
  const nativeRequestMultiple = jest.spyOn(PermissionsAndroid, "requestMultiple");
  nativeRequestMultiple.mockResolvedValueOnce({
    "android.permission.ACCESS_FINE_LOCATION": "denied",
    "android.permission.ACCESS_COARSE_LOCATION": "granted",
  } as Awaited<ReturnType<typeof PermissionsAndroid.requestMultiple>>);
  // The approximate location is granted here, but only the answer for the precise one counts.
  expect(await requestPermission("ACCESS_FINE_LOCATION")).toBe(false);
  expect(nativeRequestMultiple.mock.calls[0]?.[0]).toHaveLength(2);
});

test("storage permissions are requested only on Android versions that have them", async () => {
  // The reset forgets the calls of the earlier tests, which would break the check that nothing was
  // requested. With "denied" as the answer, true can only come from skipping the request.
  nativeRequest.mockReset().mockResolvedValue("denied");
  setAndroidVersion(33);
  expect(await requestPermission("READ_EXTERNAL_STORAGE")).toBe(true);
  expect(nativeRequest).not.toHaveBeenCalled();
  // 32 is the last version below the limit of 33, so the request is sent and its "denied" is
  // returned.
  setAndroidVersion(32);
  expect(await requestPermission("WRITE_EXTERNAL_STORAGE")).toBe(false);
});

/*
 * Checks how the Android permission request turns the platform's answers, failures and version
 * into a boolean, with `PermissionsAndroid.request` and `Platform.Version` replaced by mocks.
 */
import { PermissionsAndroid, Platform } from "react-native";
import { requestPermission } from "./requestPermission.android";

const ask = jest.spyOn(PermissionsAndroid, "request");

function runOn(version: number) {
  jest.spyOn(Platform, "Version", "get").mockReturnValue(version as never);
}

test.each([
  ["granted", true],
  [true, true],
  [1, true],
  ["denied", false],
  ["never_ask_again", false],
  [false, false],
])("an answer of %p means %p", async (answer, expected) => {
  runOn(35);
  ask.mockResolvedValueOnce(answer as "granted");
  expect(await requestPermission("CAMERA")).toBe(expected);
  expect(ask).toHaveBeenLastCalledWith("android.permission.CAMERA");
});

test("a request that fails counts as refused", async () => {
  ask.mockRejectedValueOnce(new Error("no activity"));
  expect(await requestPermission("RECORD_AUDIO")).toBe(false);
});

test("storage is asked for only where Android still has the permission", async () => {
  // Drops the calls recorded so far, so that `not.toHaveBeenCalled` below speaks only of this
  // test.
  ask.mockReset().mockResolvedValue("denied");
  runOn(33);
  expect(await requestPermission("READ_EXTERNAL_STORAGE")).toBe(true);
  expect(ask).not.toHaveBeenCalled();
  // One version below the limit of 33 the request goes out again, and its "denied" comes back as
  // false.
  runOn(32);
  expect(await requestPermission("WRITE_EXTERNAL_STORAGE")).toBe(false);
});

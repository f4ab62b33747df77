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
])("the result %p counts as granted: %p", async (answer, expected) => {
  runOn(35);
  ask.mockResolvedValueOnce(answer as "granted");
  const reason = { title: "Máy ảnh", message: "Để gửi ảnh", buttonPositive: "OK" };
  expect(await requestPermission("CAMERA", reason)).toBe(expected);
  expect(ask).toHaveBeenLastCalledWith("android.permission.CAMERA", reason);
});

test("a failed request counts as denied", async () => {
  ask.mockRejectedValueOnce(new Error("no activity"));
  expect(await requestPermission("RECORD_AUDIO")).toBe(false);
});

test("the precise location is requested together with the approximate one", async () => {
  runOn(31);
  const askForBoth = jest.spyOn(PermissionsAndroid, "requestMultiple");
  askForBoth.mockResolvedValueOnce({
    "android.permission.ACCESS_FINE_LOCATION": "denied",
    "android.permission.ACCESS_COARSE_LOCATION": "granted",
  } as Awaited<ReturnType<typeof PermissionsAndroid.requestMultiple>>);
  expect(await requestPermission("ACCESS_FINE_LOCATION")).toBe(false);
  expect(askForBoth.mock.calls[0]?.[0]).toHaveLength(2);
});

test("storage permissions are requested only on Android versions that have them", async () => {
  ask.mockReset().mockResolvedValue("denied");
  runOn(33);
  expect(await requestPermission("READ_EXTERNAL_STORAGE")).toBe(true);
  expect(ask).not.toHaveBeenCalled();
  runOn(32);
  expect(await requestPermission("WRITE_EXTERNAL_STORAGE")).toBe(false);
});

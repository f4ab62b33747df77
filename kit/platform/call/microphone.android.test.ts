import { PermissionsAndroid, Platform } from "react-native";
import { openMicrophone } from "./microphone.android";

jest.mock("../device/requestPermission", () => require("../device/requestPermission.android"));

const ask = jest.spyOn(PermissionsAndroid, "request");
const microphone = "android.permission.RECORD_AUDIO";
const headset = "android.permission.BLUETOOTH_CONNECT";

test.each([
  ["the headset permission is requested after the microphone", 34, "granted", [microphone, headset]],
  ["a call continues without the headset permission", 34, "denied", [microphone, headset]],
  ["Android 11 has no headset permission", 30, "granted", [microphone]],
])("%s", async (_, version, headsetAnswer, questions) => {
  jest.spyOn(Platform, "Version", "get").mockReturnValue(version as never);
  ask
    .mockReset()
    .mockImplementation(async (permission) =>
      permission === headset ? (headsetAnswer as "granted" | "denied") : "granted",
    );
  expect(await openMicrophone()).toBe(true);
  expect(ask.mock.calls.map(([permission]) => permission)).toEqual(questions);
});

test("without the microphone, no other permission is requested", async () => {
  ask.mockReset().mockResolvedValue("denied");
  expect(await openMicrophone()).toBe(false);
  expect(ask).toHaveBeenCalledTimes(1);
});

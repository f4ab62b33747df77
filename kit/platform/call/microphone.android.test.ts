import { PermissionsAndroid, Platform } from "react-native";
import { openMicrophone } from "./microphone.android";

jest.mock("../device/requestPermission", () => require("../device/requestPermission.android"));

const ask = jest.spyOn(PermissionsAndroid, "request");
const microphone = "android.permission.RECORD_AUDIO";
const headset = "android.permission.BLUETOOTH_CONNECT";

test.each([
  ["a wireless headset is asked for after the microphone", 34, "granted", [microphone, headset]],
  ["a call does without a headset that is refused", 34, "denied", [microphone, headset]],
  ["Android 11 has no such question", 30, "granted", [microphone]],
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

test("without the microphone nothing more is asked", async () => {
  ask.mockReset().mockResolvedValue("denied");
  expect(await openMicrophone()).toBe(false);
  expect(ask).toHaveBeenCalledTimes(1);
});

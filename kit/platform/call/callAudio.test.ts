import { NativeModules } from "react-native";

// What the phone brings along; the library and the routing above it are the real ones.
const phone = { start: jest.fn(), stop: jest.fn(), setForceSpeakerphoneOn: jest.fn() };
NativeModules.InCallManager = phone;
const { callAudio } = jest.requireActual<typeof import("./callAudio")>("./callAudio");

test("call audio starts on an iPhone and stops when its last user has ended", () => {
  const endFirst = callAudio.start();
  expect(phone.start).toHaveBeenCalledWith("audio", true, "");
  const endSecond = callAudio.start();
  endFirst();
  endFirst();
  expect(phone.stop).not.toHaveBeenCalled();
  endSecond();
  expect(phone.stop).toHaveBeenCalledTimes(1);
});

test("without the loudspeaker a headset keeps the sound", () => {
  callAudio.setLoudspeaker(true);
  callAudio.setLoudspeaker(false);
  expect(phone.setForceSpeakerphoneOn.mock.calls).toEqual([[1], [0]]);
});

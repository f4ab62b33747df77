import { DeviceEventEmitter, NativeModules } from "react-native";

// Mocks only the native module, so that the tests include the library around it and `callAudio`.
const nativeModule = {
  start: jest.fn(),
  stop: jest.fn(),
  setForceSpeakerphoneOn: jest.fn(),
  getIsWiredHeadsetPluggedIn: async () => true,
  addListener() {},
  removeListeners() {},
};
NativeModules.InCallManager = nativeModule;
const { callAudio } = jest.requireActual<typeof import("./callAudio")>("./callAudio");

// The timers that run after the end of call audio would keep the test process alive.
jest.useFakeTimers();

test("call audio on an iPhone stops only after each function that `start` has returned was called", () => {
  const endFirst = callAudio.start();
  expect(nativeModule.start).toHaveBeenCalledWith("audio", true, "");
  const endSecond = callAudio.start();
  endFirst();
  endFirst();
  expect(nativeModule.stop).not.toHaveBeenCalled();
  endSecond();
  expect(nativeModule.stop).toHaveBeenCalledTimes(1);
});

test("a USB headset counts as plugged in, even if the phone reports an empty jack", async () => {
  const onChange = jest.fn();
  const stopListening = callAudio.onHeadsetChange(onChange);
  DeviceEventEmitter.emit("WiredHeadset", { isPlugged: false });
  await jest.advanceTimersByTimeAsync(0);
  expect(onChange.mock.calls).toEqual([[true]]);
  stopListening();
});

test("turning the loudspeaker off leaves the sound in a headset", () => {
  callAudio.setLoudspeaker(true);
  callAudio.setLoudspeaker(false);
  expect(nativeModule.setForceSpeakerphoneOn.mock.calls).toEqual([[1], [0]]);
});

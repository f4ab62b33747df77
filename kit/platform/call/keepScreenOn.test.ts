import { renderHook } from "@testing-library/react-native";
import { NativeModules } from "react-native";

// The native versions of these files. The module starts and stops call audio with a delay, as on Android.
jest.unmock("./callAudio");
jest.unmock("./keepScreenOn");
let isScreenOn = false;
const keepOn = (on: boolean) => {
  isScreenOn = on;
};
NativeModules.InCallManager = {
  start: () => setTimeout(keepOn, 200, true),
  stop: () => setTimeout(keepOn, 200, false),
  setKeepScreenOn: keepOn,
};
const { callAudio } = require("./callAudio") as typeof import("./callAudio");
const { useTone } = require("./useTone") as typeof import("./useTone");

const tones = { ringing: 1, ended: 2 };
const notice = { title: "On a call", text: "Press to come back" };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Whether the screen is on after a minute without a touch. */
function stays() {
  jest.advanceTimersByTime(60_000);
  return isScreenOn;
}

const sound = (tone: keyof typeof tones | null) =>
  renderHook((current: typeof tone) => useTone(tones, current), { initialProps: tone });

test("the screen stays on during the ringtone, the call and the tone after it", () => {
  const screen = sound("ringing");
  expect(stays()).toBe(true);
  const endCall = callAudio.start(notice);
  screen.rerender(null);
  expect(stays()).toBe(true);
  screen.rerender("ended");
  endCall();
  expect(stays()).toBe(true);
  screen.unmount();
  expect(stays()).toBe(false);
});

test("a caller who rings during the headset check keeps the screen on, the check alone does not", () => {
  const endCheck = callAudio.start();
  expect(stays()).toBe(false);
  const screen = sound("ringing");
  endCheck();
  expect(stays()).toBe(true);
  // The next call starts while the audio of the last one is still stopping.
  callAudio.start(notice)();
  const endCall = callAudio.start(notice);
  screen.unmount();
  expect(stays()).toBe(true);
  endCall();
  expect(stays()).toBe(false);
});

import { renderHook } from "@testing-library/react-native";
import { NativeModules } from "react-native";

// Uses the implementations for phones. The native module starts and stops call audio with a delay, as on Android.
jest.unmock("./callAudio");
jest.unmock("./keepScreenOn");
let isScreenOn = false;
const setScreenOn = (on: boolean) => {
  isScreenOn = on;
};
NativeModules.InCallManager = {
  start: () => setTimeout(setScreenOn, 200, true),
  stop: () => setTimeout(setScreenOn, 200, false),
  setKeepScreenOn: setScreenOn,
};
const { callAudio } = require("./callAudio") as typeof import("./callAudio");
const { useTone } = require("./useTone") as typeof import("./useTone");

const tones = { ringing: 1, ended: 2 };
const notification = { title: "On a call", text: "Press to come back" };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Whether the screen is on after a minute without a touch. */
function isScreenOnLater() {
  jest.advanceTimersByTime(60_000);
  return isScreenOn;
}

const renderTone = (tone: keyof typeof tones | null) =>
  renderHook((current: typeof tone) => useTone(tones, current, []), { initialProps: tone });

test("the screen stays on during the ringtone, the call and the tone after it", () => {
  const screen = renderTone("ringing");
  expect(isScreenOnLater()).toBe(true);
  const endCall = callAudio.start(notification);
  screen.rerender(null);
  expect(isScreenOnLater()).toBe(true);
  screen.rerender("ended");
  endCall();
  expect(isScreenOnLater()).toBe(true);
  screen.unmount();
  expect(isScreenOnLater()).toBe(false);
});

test("the headset check does not keep the screen on, but a call that rings during the check does", () => {
  const endCheck = callAudio.start();
  expect(isScreenOnLater()).toBe(false);
  const screen = renderTone("ringing");
  endCheck();
  expect(isScreenOnLater()).toBe(true);
  // The next call starts while the audio of the last one is still stopping.
  callAudio.start(notification)();
  const endCall = callAudio.start(notification);
  screen.unmount();
  expect(isScreenOnLater()).toBe(true);
  endCall();
  expect(isScreenOnLater()).toBe(false);
});

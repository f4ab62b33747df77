/*
 * Checks on simulated time when the audio mode is set while the camera, calls and voice notes
 * overlap. The results are the recorded calls of `setAudioModeAsync`: true stands for recording,
 * false for playing. The sound mode is kept in module state that outlives a test, so each test
 * starts from "playing" with no recorded calls.
 */
import { act, render } from "@testing-library/react-native";
import { setAudioModeAsync } from "expo-audio";
import { NativeModules } from "react-native";
import { VideoRecorder } from "../files/VideoRecorder";
import { setSoundMode } from "./soundMode";

jest.mock("expo-camera", () => {
  const granted = async () => ({ granted: true });
  return {
    Camera: { requestMicrophonePermissionsAsync: granted, requestCameraPermissionsAsync: granted },
    CameraView: "CameraView",
  };
});
// The tests depend on what starting and ending a call really does to the audio mode, which a mock
// would not show.
jest.unmock("./callAudio");
jest.unmock("./keepScreenOn");
NativeModules.InCallManager = { start() {}, stop() {}, setKeepScreenOn() {} };
/**
 * Loaded with `require` after the native stub is in place, because an import would be hoisted
 * above it.
 */
const { callAudio } = require("./callAudio") as typeof import("./callAudio");

/** For each mode that was set on the iPhone: whether it allows recording. */
const getRecordingFlags = () =>
  jest.mocked(setAudioModeAsync).mock.calls.map(([mode]) => mode.allowsRecording);
const advanceTime = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

beforeEach(async () => {
  jest.useFakeTimers();
  // The mode is set back before the mock is cleared, so that this call does not count in the
  // results.
  await setSoundMode("playing");
  jest.mocked(setAudioModeAsync).mockClear();
});
afterEach(() => jest.useRealTimers());

async function openCamera() {
  const camera = render(<VideoRecorder onReady={() => {}} onError={() => {}} />);
  // Advancing by zero milliseconds lets the mocked permission promises settle.
  await advanceTime(0);
  return camera;
}

test('the mode "playing" is set again once the camera is closed, but not while another one is open', async () => {
  const first = await openCamera();
  first.unmount();
  const second = await openCamera();
  // The release delay of the first camera ends after 1000 ms, but the override of the second one
  // still postpones the mode, so nothing is set.
  await advanceTime(5000);
  expect(getRecordingFlags()).toEqual([]);
  second.unmount();
  await advanceTime(5000);
  expect(getRecordingFlags()).toEqual([false]);
});

test.each([
  ["the camera has closed just before", async () => (await openCamera()).unmount(), []],
  ["it interrupts a voice note", () => setSoundMode("recording"), [true]],
])('a call keeps its microphone when %s, and "playing" is set after it', async (_, prepare, before) => {
  await prepare();
  const endCall = callAudio.start();
  // During the call this request is only remembered. It is applied 1000 ms after `endCall`.
  await setSoundMode("playing");
  await advanceTime(60_000);
  expect(getRecordingFlags()).toEqual(before);
  endCall();
  await advanceTime(5000);
  expect(getRecordingFlags()).toEqual([...before, false]);
});

test("a voice note that starts right after a call is recorded to its end", async () => {
  // The call ends at once, which starts the delay of 1000 ms. Recording is requested before it is
  // over, so the delayed step leaves the mode alone.
  callAudio.start()();
  await setSoundMode("recording");
  await advanceTime(5000);
  expect(getRecordingFlags()).toEqual([true]);
  await setSoundMode("playing");
  expect(getRecordingFlags()).toEqual([true, false]);
});

/*
 * Checks the phone version of `device` without a phone, by mocking React Native, its WebRTC
 * library and the request for the microphone permission. `allow` decides which tracks an opened
 * stream has, and the tests then look at whether `capture` keeps or releases that stream. The
 * camera switch is tested with a handmade stream instead.
 */
import { requestMicrophone } from "kit/platform/call/microphone";
import { mediaDevices } from "react-native-webrtc";
import { device } from "./device.native";

jest.mock("react-native", () => ({ Dimensions: {}, Platform: {} }));
jest.mock("react-native-webrtc", () => ({ mediaDevices: { getUserMedia: jest.fn() } }));
// Permission is granted by default. A test that needs a refusal overrides this for a single call.
jest.mock("kit/platform/call/microphone", () => ({ requestMicrophone: jest.fn(async () => true) }));

/** Makes the phone open only these devices. Returns the function that releases them. */
function allow(...kinds: string[]) {
  const release = jest.fn();
  // The names themselves serve as tracks, because `capture` only counts them. `allow("camera")`
  // gives no audio track and one video track.
  const tracksOf = (kind: string) => () => kinds.filter((allowed) => allowed === kind);
  const stream = { getAudioTracks: tracksOf("microphone"), getVideoTracks: tracksOf("camera"), release };
  jest.mocked(mediaDevices.getUserMedia).mockResolvedValue(stream as never);
  return release;
}

test.each([
  ["a voice call needs only the microphone", null, ["microphone"], true],
  ["a video call needs microphone and camera", "user", ["microphone", "camera"], true],
  ["a video call does not start without the camera", "user", ["microphone"], false],
  ["a video call does not start without the microphone", "user", ["camera"], false],
] as const)("%s", async (_, camera, kinds, canStart) => {
  const release = allow(...kinds);
  const captured = device.capture(camera).then(
    () => true,
    () => false,
  );
  expect(await captured).toBe(canStart);
  // After a rejection the caller has no stream to release, so `capture` must do it.
  expect(release).toHaveBeenCalledTimes(canStart ? 0 : 1);
});

test("without the microphone permission, no device is opened", async () => {
  // Forgets the calls of the tests above, which would make the last expectation fail.
  jest.mocked(mediaDevices.getUserMedia).mockClear();
  jest.mocked(requestMicrophone).mockResolvedValueOnce(false);
  await expect(device.capture(null)).rejects.toThrow();
  expect(mediaDevices.getUserMedia).not.toHaveBeenCalled();
});

test("a switch to the other camera keeps the settings of the video", async () => {
  const applyConstraints = jest.fn();
  const getSettings = () => ({ deviceId: "1", facingMode: "user", width: 1280 });
  const stream = { getVideoTracks: () => [{ getSettings, applyConstraints }] };
  await device.switchCamera(stream as unknown as MediaStream, "environment", null);
  expect(applyConstraints.mock.calls).toEqual([[{ facingMode: "environment", width: 1280 }]]);
});

/*
 * Tests the recording screen from start to finish with a mock camera, whose recordings end when a
 * test calls `deliver` or `fail`, or when the screen stops the camera. The alert function and the
 * keep-screen-on call are replaced too, so a test reads the last message or flag from their mock
 * calls. A typical test renders the screen, waits for an enabled Start button, ends the recording
 * and checks what the screen shows, asks or emits.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Camera, CameraView, type PermissionResponse } from "expo-camera";
import { createVideoPlayer } from "expo-video";
import { Alert } from "kit/layers/alert";
import InCallManager from "react-native-incall-manager";
import { EventNames } from "../../../constants/EventNames";
import { renderScreen } from "../../../testing/renderScreen";
import { ApplicationVideoRecordingScreen } from "./ApplicationVideoRecordingScreen";

/** These functions end the mock camera's recording, with a video or with an error. They are set when it starts. */
let deliver: (video: { uri: string }) => void;
let fail: (error: Error) => void;

// `jest.mock` runs before the imports, so the factory loads React itself with `requireActual`.
jest.mock("expo-camera", () => {
  const { Component } = jest.requireActual<typeof import("react")>("react");
  const grantPermission = async () => ({ granted: true });
  return {
    Camera: {
      requestMicrophonePermissionsAsync: grantPermission,
      requestCameraPermissionsAsync: grantPermission,
    },
    CameraView: class extends Component<{ onCameraReady: () => void }> {
      /**
       * Reports readiness on mount, which is what enables the Start button. After a discard the
       * camera is mounted again and reports once more.
       */
      override componentDidMount() {
        this.props.onCameraReady();
      }
      endRecording = (_video: object) => {};
      /**
       * The promise stays pending until the test settles it, so a test can look at the screen in
       * the middle of a recording.
       */
      recordAsync = () =>
        new Promise((resolve, reject) => {
          this.endRecording = resolve;
          deliver = resolve;
          fail = reject;
        });
      stopRecording = () => this.endRecording({ uri: "file:///stopped.mov" });
      override render = () => null;
    },
  };
});
jest.mock("kit/platform/call/soundMode", () => ({ overrideSoundMode: () => () => {} }));
// The real module has to run here, so that its calls reach the `setKeepScreenOn` mock below.
jest.unmock("kit/platform/call/keepScreenOn");
jest.mock("react-native-incall-manager", () => ({ setKeepScreenOn: jest.fn() }));

/**
 * The most recent call tells the current state; with no call yet, the screen was never kept on.
 */
const isScreenKeptOn = () => jest.mocked(InCallManager.setKeepScreenOn).mock.lastCall?.[0] ?? false;

// Each ending is wrapped in an arrow function because `deliver` and `fail` have no value until a
// recording starts, long after this table is built.
test.each([
  ["the camera delivers the video", () => deliver({ uri: "file:///casting.mov" })],
  ["the camera fails", () => fail(new Error("no space"))],
  ["the screen is left", () => screen.unmount()],
])(
  "the phone's screen stays on while the agent reads the script without touching it, until %s",
  async (_, endRecording) => {
    renderScreen(<ApplicationVideoRecordingScreen />);
    const start = await screen.findByRole("button", { name: "Start recording", disabled: false });
    expect(isScreenKeptOn()).toBe(false);
    expect(screen.UNSAFE_getByType(CameraView).props).toMatchObject({
      facing: "front",
      mode: "video",
      // In full quality, a recording of a few minutes would be too large for an upload.
      videoQuality: "480p",
    });
    fireEvent.press(start);
    expect(isScreenKeptOn()).toBe(true);
    // The async `act` lets the promise chain in `VideoRecording.start` finish before the next
    // check.
    await act(async () => endRecording());
    expect(isScreenKeptOn()).toBe(false);
  },
);

test("Stop ends the recording, but the second press of a double press on Start does not", async () => {
  // Set before rendering, so that the recording's one-second interval is created on the fake
  // clock.
  jest.useFakeTimers();
  renderScreen(<ApplicationVideoRecordingScreen />);
  fireEvent.press(await screen.findByRole("button", { name: "Start recording", disabled: false }));
  const pressStop = () =>
    act(async () => fireEvent.press(screen.getByRole("button", { name: "Stop recording" })));
  // No second has been counted yet, so `stop` ignores this press and the clock keeps running from
  // 00:00.
  await pressStop();
  expect(screen.getByText("00:00")).toBeOnTheScreen();
  // Two ticks of the interval make the time 00:02, and from the first tick on `stop` works.
  act(() => jest.advanceTimersByTime(2000));
  expect(screen.getByText("00:02")).toBeOnTheScreen();
  await pressStop();
  expect(screen.getByRole("button", { name: "Use the recording" })).toBeOnTheScreen();
  jest.useRealTimers();
});

test.each([
  ["requestCameraPermissionsAsync", "Camera permission denied."],
  ["requestMicrophonePermissionsAsync", "Microphone permission denied."],
] as const)("a denied permission is reported: %s", async (request, message) => {
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  // One request is denied once, while the other is still granted, so the message must name the
  // right permission.
  jest.spyOn(Camera, request).mockResolvedValueOnce({ granted: false } as PermissionResponse);
  renderScreen(<ApplicationVideoRecordingScreen />);
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toBe(message));
});

test("a camera that does not open and a failed recording are reported", async () => {
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  renderScreen(<ApplicationVideoRecordingScreen />);
  const start = await screen.findByRole("button", { name: "Start recording", disabled: false });
  // Drops earlier calls, so that the count below covers the mount error alone.
  alert.mockClear();
  act(() => screen.UNSAFE_getByType(CameraView).props.onMountError?.({ message: "in use" }));
  expect(alert).toHaveBeenCalledTimes(1);
  fireEvent.press(start);
  await act(async () => fail(new Error("no space")));
  expect(alert.mock.lastCall?.[1]).toBe("Can't record video");
});

test("a recorded video is discarded only after a confirmation, or passed to the form", async () => {
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  // The spies see the screen's calls because the screen plays the video with this same player
  // object.
  const player = createVideoPlayer(null);
  const play = jest.spyOn(player, "play");
  const addListener = jest.spyOn(player, "addListener");
  const { instances } = renderScreen(<ApplicationVideoRecordingScreen />);
  const goBack = jest.spyOn(instances.NavigationService, "goBack");
  const onVideo = jest.fn();
  instances.EventEmitter.addListener(EventNames.EVENT_NAME_APPLICATION_NEW_RECORDED_VIDEO, onVideo);
  const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
  // Makes one recording. Pressing Back in between raises the question, but nobody confirms it, so
  // the recording goes on until the camera delivers.
  const record = async (uri: string) => {
    fireEvent.press(await screen.findByRole("button", { name: "Start recording", disabled: false }));
    press("Back");
    expect(alert.mock.lastCall?.[1]).toBe("Are you sure to stop recording and exit?");
    await act(async () => deliver({ uri }));
  };
  const confirm = (question: string) => {
    const [, message, buttons] = alert.mock.lastCall ?? [];
    expect(message).toBe(question);
    // The last button of the alert is the one that confirms.
    act(() => buttons?.at(-1)?.onPress?.());
  };

  await record("file:///bad.mov");
  press("Play");
  expect(play.mock.contexts).toEqual([player]);
  act(() => {
    // Plays the part of the loaded video: 75 seconds must appear as 01:15.
    for (const [name, listener] of addListener.mock.calls) {
      if (name === "sourceLoad") (listener as (event: object) => void)({ duration: 75 });
    }
  });
  expect(screen.getByText("00:00 / 01:15")).toBeOnTheScreen();
  press("Discard the recording");
  confirm("Are you sure to discard recorded?");
  await record("file:///good.mov");
  press("Back");
  expect(goBack).not.toHaveBeenCalled();
  confirm("Are you sure to discard recorded video and exit?");
  expect(goBack).toHaveBeenCalledTimes(1);

  // The screen is still rendered after `goBack`, so the same video can also be handed over, which
  // makes the second `goBack` call.
  press("Use the recording");
  expect(onVideo.mock.calls).toEqual([[{ error: null, result: { recordedFileUrl: "file:///good.mov" } }]]);
  expect(goBack).toHaveBeenCalledTimes(2);
});

import { act, fireEvent, screen } from "@testing-library/react-native";
import InCallManager from "react-native-incall-manager";
import { renderScreen } from "../../../testing/renderScreen";
import { ApplicationVideoRecordingScreen } from "./ApplicationVideoRecordingScreen";

/** These functions end the mock camera's recording, with a video or with an error. They are set when it starts. */
let deliver: (video: { uri: string }) => void;
let fail: (error: Error) => void;

jest.mock("expo-camera", () => {
  const { Component } = jest.requireActual<typeof import("react")>("react");
  const grantPermission = async () => ({ granted: true });
  return {
    Camera: {
      requestMicrophonePermissionsAsync: grantPermission,
      requestCameraPermissionsAsync: grantPermission,
    },
    CameraView: class extends Component<{ onCameraReady: () => void }> {
      override componentDidMount() {
        this.props.onCameraReady();
      }
      recordAsync = () =>
        new Promise((resolve, reject) => {
          deliver = resolve;
          fail = reject;
        });
      stopRecording() {}
      override render = () => null;
    },
  };
});
jest.mock("kit/platform/call/soundMode", () => ({ overrideSoundMode: () => () => {} }));
jest.unmock("kit/platform/call/keepScreenOn");
jest.mock("react-native-incall-manager", () => ({ setKeepScreenOn: jest.fn() }));

const isScreenKeptOn = () => jest.mocked(InCallManager.setKeepScreenOn).mock.lastCall?.[0] ?? false;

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
    fireEvent.press(start);
    expect(isScreenKeptOn()).toBe(true);
    await act(async () => endRecording());
    expect(isScreenKeptOn()).toBe(false);
  },
);

import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { callLock } from "kit/platform/call/callLock";
import { Emitter } from "kit/sdk/Emitter";
import InCallManager from "react-native-incall-manager";
import { CorvexSdk } from "../CorvexSdk";
import { CorvexSdkContext } from "../useCorvexSdk";
import { AudioRecordingBlockComponent } from "./AudioRecordingBlockComponent";

// Mocks native modules that are not available in tests, but are imported by the screens of the SDK.
jest.mock("react-native-webrtc", () => ({}));
jest.mock("kit/platform/files/useSoundRecorder", () => ({
  useSoundRecorder: () => ({ start: async () => {}, stop: async () => ({ uri: "file:///voice.m4a" }) }),
}));
jest.unmock("kit/platform/call/keepScreenOn");
jest.mock("react-native-incall-manager", () => ({ setKeepScreenOn: jest.fn() }));

let endCall: (() => void) | null = null;
afterEach(() => act(() => endCall?.()));
const startCall = () => {
  endCall = callLock.take("line");
};

const isScreenOn = () => jest.mocked(InCallManager.setKeepScreenOn).mock.lastCall?.[0] ?? false;

test.each([
  ["the user stops it", () => fireEvent.press(screen.getByRole("button", { name: "Stop recording" }))],
  ["a call starts", startCall],
  ["the recorder is unmounted", () => screen.unmount()],
])("the screen stays on while a voice note is recorded, until %s", async (_, endRecording) => {
  const CorvexCore = { Delegates: {}, Events: new Emitter() };
  render(
    <CorvexSdkContext value={new CorvexSdk({ CorvexCore } as never)}>
      <AudioRecordingBlockComponent
        onAudioFileGenerated={() => true}
        onCloseButtonPressed={() => {}}
        onChatInputDraftDataStatusChanged={() => {}}
      />
    </CorvexSdkContext>,
  );
  expect(isScreenOn()).toBe(false);
  await act(async () => fireEvent.press(screen.getByRole("button", { name: "Start recording" })));
  expect(isScreenOn()).toBe(true);
  await act(async () => endRecording());
  expect(isScreenOn()).toBe(false);
});

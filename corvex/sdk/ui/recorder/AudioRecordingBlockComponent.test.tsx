import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { createVideoPlayer } from "expo-video";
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

function renderRecorder(onAudioFileGenerated = () => true) {
  const CorvexCore = { Delegates: {}, Events: new Emitter() };
  render(
    <CorvexSdkContext value={new CorvexSdk({ CorvexCore } as never)}>
      <AudioRecordingBlockComponent
        onAudioFileGenerated={onAudioFileGenerated}
        onCloseButtonPressed={() => {}}
        onChatInputDraftDataStatusChanged={() => {}}
      />
    </CorvexSdkContext>,
  );
}

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole("button", { name })));

test.each([
  ["the user stops it", () => fireEvent.press(screen.getByRole("button", { name: "Stop recording" }))],
  ["a call starts", startCall],
  ["the recorder is unmounted", () => screen.unmount()],
])("the screen stays on while a voice note is recorded, until %s", async (_, endRecording) => {
  renderRecorder();
  expect(isScreenOn()).toBe(false);
  await press("Start recording");
  expect(isScreenOn()).toBe(true);
  await act(async () => endRecording());
  expect(isScreenOn()).toBe(false);
});

test("a voice note that cannot be sent is kept, and is not played during a call", async () => {
  const onAudioFileGenerated = jest.fn().mockReturnValueOnce(false).mockReturnValue(true);
  renderRecorder(onAudioFileGenerated);
  await press("Start recording");
  await press("Stop recording");
  await press("Send recording");
  // All players in tests are the same object.
  const player = createVideoPlayer(null);
  const [play, pause] = [jest.spyOn(player, "play"), jest.spyOn(player, "pause")];
  await press("Play");
  expect([play, pause].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  await act(async () => startCall());
  await press("Play");
  expect([play, pause].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  await press("Send recording");
  expect(onAudioFileGenerated.mock.calls).toEqual([
    [{ uri: "file:///voice.m4a" }],
    [{ uri: "file:///voice.m4a" }],
  ]);
  expect(screen.getByRole("button", { name: "Start recording" })).toBeOnTheScreen();
});

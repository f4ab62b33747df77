import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { createVideoPlayer } from "expo-video";
import { callLock } from "kit/platform/call/callLock";
import InCallManager from "react-native-incall-manager";
import { confirmDialog, openSdk } from "../testing/openSdk";
import { CorvexSdkContext } from "../useCorvexSdk";
import { AudioRecordingBlockComponent } from "./AudioRecordingBlockComponent";

jest.unmock("kit/platform/call/keepScreenOn");
jest.mock("react-native-incall-manager", () => ({ setKeepScreenOn: jest.fn() }));

afterEach(() => jest.useRealTimers());

let endCall: (() => void) | null = null;
afterEach(() => act(() => endCall?.()));
const startCall = () => {
  endCall = callLock.take("line");
};

const isScreenOn = () => jest.mocked(InCallManager.setKeepScreenOn).mock.lastCall?.[0] ?? false;

function renderRecorder({ onAudioFileGenerated = () => true, onCloseButtonPressed = () => {} } = {}) {
  render(
    <CorvexSdkContext value={openSdk()}>
      <AudioRecordingBlockComponent
        onAudioFileGenerated={onAudioFileGenerated}
        onCloseButtonPressed={onCloseButtonPressed}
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
  renderRecorder({ onAudioFileGenerated });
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
  expect(onAudioFileGenerated.mock.calls).toMatchObject([[{ name: "voice.m4a" }], [{ name: "voice.m4a" }]]);
  expect(screen.getByRole("button", { name: "Start recording" })).toBeOnTheScreen();
});

test("the length of a voice note is shown, and it is discarded only after a confirmation", async () => {
  jest.useFakeTimers();
  const onCloseButtonPressed = jest.fn();
  renderRecorder({ onCloseButtonPressed });
  await press("Start recording");
  await act(() => jest.advanceTimersByTimeAsync(65_000));
  expect(screen.getByText("01:05")).toBeOnTheScreen();
  await press("Stop recording");
  expect(screen.getByText("00:00/01:05")).toBeOnTheScreen();
  jest.useRealTimers();
  await press("Close");
  expect(onCloseButtonPressed).not.toHaveBeenCalled();
  await press("Discard recording");
  expect(screen.getByText("00:00/01:05")).toBeOnTheScreen();
  expect(await confirmDialog()).toBe("Are you sure to discard recorded audio?");
  expect(screen.getByText("00:00")).toBeOnTheScreen();
  await press("Close");
  expect(onCloseButtonPressed).toHaveBeenCalledTimes(1);
});

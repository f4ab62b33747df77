/*
 * Exercises the voice recorder as a user would, by pressing buttons found through their
 * accessibility labels and reading the times and dialogs on the screen. A phone call is simulated
 * by taking the shared call lock, and the screen state is read from the mocked InCallManager.
 * Together the tests follow a recording from start to stop, playback, sending or discarding, and
 * check what a call changes at these points.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { createVideoPlayer } from "expo-video";
import { callLock } from "kit/platform/call/callLock";
import InCallManager from "react-native-incall-manager";
import {
  advanceTime,
  confirmDialog,
  openSdk,
  perform,
  pressButton,
  startFakeTimers,
} from "../testing/openSdk";
import { CorvexSdkContext } from "../useCorvexSdk";
import { AudioRecordingBlockComponent } from "./AudioRecordingBlockComponent";

// The real module has to run here, so that its calls reach the InCallManager mock below.
jest.unmock("kit/platform/call/keepScreenOn");
jest.mock("react-native-incall-manager", () => ({ setKeepScreenOn: jest.fn() }));

let endCall: (() => void) | null = null;
// The lock is shared by the whole module, so a call left open would block recording in the next
// test.
afterEach(() => act(() => endCall?.()));
const startCall = () => {
  endCall = callLock.take("line");
};

/**
 * The argument of the latest call is the current state. Before the first call, the screen counts
 * as not kept on.
 */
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

// Each case ends the recording by a different route: the stop action, the effect that watches the
// call lock, and the cleanup on unmount.
test.each([
  ["the user stops it", () => fireEvent.press(screen.getByRole("button", { name: "Stop recording" }))],
  ["a call starts", startCall],
  ["the recorder is unmounted", () => screen.unmount()],
])("the screen stays on while a voice note is recorded, until %s", async (_, endRecording) => {
  renderRecorder();
  expect(isScreenOn()).toBe(false);
  await pressButton("Start recording");
  expect(isScreenOn()).toBe(true);
  await perform(endRecording);
  expect(isScreenOn()).toBe(false);
});

test("no voice note can be recorded during a call", async () => {
  renderRecorder();
  // The call starts after rendering, so the recorder must notice the change of the lock by itself.
  await perform(startCall);
  await pressButton("Start recording");
  expect(await confirmDialog()).toBe("Something went wrong, please try again later");
  expect(screen.getByRole("button", { name: "Start recording" })).toBeOnTheScreen();
});

test("a voice note that cannot be sent is kept, and is not played during a call", async () => {
  // The first attempt to send is refused and the second is accepted.
  const onAudioFileGenerated = jest.fn().mockReturnValueOnce(false).mockReturnValue(true);
  renderRecorder({ onAudioFileGenerated });
  await pressButton("Start recording");
  await pressButton("Stop recording");
  await pressButton("Send recording");
  // All players in tests are the same object.
  const player = createVideoPlayer(null);
  const [play, pause] = [jest.spyOn(player, "play"), jest.spyOn(player, "pause")];
  await pressButton("Play");
  expect([play, pause].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  await perform(startCall);
  await pressButton("Play");
  // The play count stays at 1, so the press during the call did not start playback again.
  expect([play, pause].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  await pressButton("Send recording");
  // Both attempts deliver a voice note, because the refusal did not clear it. The accepted one
  // resets the recorder.
  expect(onAudioFileGenerated.mock.calls).toMatchObject([[{ name: "voice.m4a" }], [{ name: "voice.m4a" }]]);
  expect(screen.getByRole("button", { name: "Start recording" })).toBeOnTheScreen();
});

test("the length of a voice note is shown, and it is discarded only after a confirmation", async () => {
  startFakeTimers();
  const onCloseButtonPressed = jest.fn();
  renderRecorder({ onCloseButtonPressed });
  await pressButton("Start recording");
  // The recorder counts one second per tick, so 65 ticks are shown as 01:05.
  await advanceTime(65_000);
  expect(screen.getByText("01:05")).toBeOnTheScreen();
  await pressButton("Stop recording");
  expect(screen.getByText("00:00/01:05")).toBeOnTheScreen();
  // With a recording present, closing only asks for confirmation, so the callback must not have
  // run yet.
  await pressButton("Close");
  expect(onCloseButtonPressed).not.toHaveBeenCalled();
  await pressButton("Discard recording");
  expect(screen.getByText("00:00/01:05")).toBeOnTheScreen();
  expect(await confirmDialog()).toBe("Are you sure to discard recorded audio?");
  expect(screen.getByText("00:00")).toBeOnTheScreen();
  // Nothing is left to lose after discarding, so the recorder closes without asking.
  await pressButton("Close");
  expect(onCloseButtonPressed).toHaveBeenCalledTimes(1);
});

/*
 * Tests drive calls from outside: a delegate of the fake core reports a call, and the test then
 * presses buttons and reads the texts on the screen. What the screen does in return is observed in
 * three places: the core operations passed to openSdk, the mocked tone player, and the navigation
 * list of the SDK snapshot. A call screen stays in that list while its call runs and removes
 * itself shortly after the call ends. Tests that depend on a delay start fake timers before they
 * open the SDK, and then move the clock themselves.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { callAudio } from "kit/platform/call/callAudio";
import { loadTones } from "kit/platform/call/tones";
import { BackHandler } from "react-native";
import {
  advanceTime,
  confirmDialog,
  me,
  nam,
  openSdk,
  perform,
  pressButton,
  shownTexts,
  startFakeTimers,
} from "../testing/openSdk";

// Returns one shared object from loadTones, so the play function that a screen receives is the
// same mock that playTone refers to below. A new object for each call would leave playTone without
// any recorded calls.
jest.mock("kit/platform/call/tones", () => {
  const tones = { play: jest.fn(), release: () => {} };
  return { loadTones: () => tones };
});

/**
 * The spy has no implementation of its own, so listeners are still registered. It only gives
 * access to the handler that was registered last.
 */
const listenToBackButton = jest.spyOn(BackHandler, "addEventListener");
const playTone = jest.mocked(loadTones({}).play);

beforeEach(() => {
  jest.replaceProperty(callAudio, "hasLoudspeaker", true);
});

type Sdk = ReturnType<typeof openSdk>;

const ringAsCustomer = ({ CorvexCore }: Sdk) =>
  CorvexCore.Delegates.onCallinStart(null, { fromPhoneNumber: "0901", toPhoneNumber: "0240" });
/**
 * A media type of 1 opens the voice screen and 2 the video screen, as the titles expected in the
 * table below show.
 */
const ringAsNam =
  (mediaType: number) =>
  ({ CorvexCore }: Sdk) =>
    CorvexCore.Delegates.onFreeCallStart(null, { mediaType, fromUserId: nam.userId, toUserId: me });

/**
 * The first test compares these arrays by identity to recognise a video call, so its table must
 * pass these very objects and not copies.
 */
const [voiceSwitches, videoSwitches] = [
  ["Mute", "Loudspeaker"],
  ["Mute", "Camera off", "Loudspeaker"],
];

test.each<
  [string, (sdk: Sdk) => void, title: string, name: string, switches: string[], operations: string[]]
>([
  [
    "a customer's call",
    ringAsCustomer,
    "[Callin]",
    "0901",
    voiceSwitches,
    ["answerCallin", "stopCallin", "rejectCallin"],
  ],
  [
    "a colleague's voice call",
    ringAsNam(1),
    "[Voice Call]",
    nam.fullname,
    voiceSwitches,
    ["answerFreeCall", "stopFreeCall", "rejectFreeCall"],
  ],
  [
    "a colleague's video call",
    ringAsNam(2),
    "[Video Call]",
    nam.fullname,
    videoSwitches,
    ["answerFreeCall", "stopFreeCall", "rejectFreeCall"],
  ],
])(
  "%s shows the caller, and can be answered, ended and rejected",
  async (_, ring, title, name, switches, names) => {
    startFakeTimers();
    const operations: string[] = [];
    // The void operator discards the new array length that push returns, so the operation resolves
    // with undefined.
    const record = (operation: string) => async () => void operations.push(operation);
    // The names are listed in the order in which the test triggers them: answer, stop, reject. The
    // same list therefore serves to create the operations and, at the end, to check them.
    const sdk = openSdk(Object.fromEntries(names.map((operation) => [operation, record(operation)])));
    await perform(() => ring(sdk));
    expect(shownTexts()).toEqual([title, name, "Ringing...", ...switches, "Answer", "Reject"]);
    expect(playTone).toHaveBeenLastCalledWith("ringingIn", true);
    await pressButton("Answer");
    expect(playTone).toHaveBeenLastCalledWith(null, false);
    // A video call hides its buttons once it is answered, so this press brings back "End call" for
    // the next step. A voice call keeps them visible, and its texts can be compared directly.
    if (switches === videoSwitches) await pressButton("Show or hide the buttons of the call");
    else expect(shownTexts()).toEqual([title, name, "Connected", "00:00", ...switches, "End call"]);
    await pressButton("End call");
    expect(shownTexts()).toContain("Ended");
    expect(playTone).toHaveBeenLastCalledWith("ended", false);
    // The ended screen stays for a moment to show "Ended". After 1.5 seconds it must have closed
    // itself, which leaves the navigation empty for the second call.
    await advanceTime(1500);
    expect(sdk.getSnapshot().navigation).toEqual([]);
    await perform(() => ring(sdk));
    await pressButton("Reject");
    expect(shownTexts()).toEqual([title, name, "Rejected"]);
    // Two calls were made, the first answered and ended, the second rejected. Equality with the
    // list proves that each operation ran exactly once and in this order.
    expect(operations).toEqual(names);
  },
);

test.each(["onCallinStart", "onFreeCallStart"] as const)(
  "without a microphone, a missed call is explained (%s)",
  async (delegate) => {
    const sdk = openSdk();
    const error = { code: "ERR_WEBRTC", message: "Cannot get user media" } as const;
    await perform(() => sdk.CorvexCore.Delegates[delegate](error, null));
    expect(await confirmDialog()).toContain("allow the microphone");
    expect(sdk.getSnapshot().navigation).toEqual([]);
  },
);

test("neither the back button nor a notification can close a running call", async () => {
  const sdk = openSdk();
  const openTarget = jest.fn();
  await perform(() => ringAsNam(1)(sdk));
  // The guard receives the action that would leave the screen and runs it only if leaving is
  // allowed. While the call is not over, it shows an error instead.
  await perform(() => sdk.leaveGuards.leave(openTarget));
  expect(await confirmDialog()).toBe("Cannot exit when currently on call");
  await pressButton("Answer");
  // Calls the newest back handler directly, as a press of the hardware button would. The call must
  // still be "Connected" afterwards.
  await perform(() => listenToBackButton.mock.lastCall?.[1]({} as never));
  await perform(() => sdk.leaveGuards.leave(openTarget));
  expect(await confirmDialog()).toBe("Cannot exit when currently on call");
  expect(shownTexts()).toContain("Connected");
  await pressButton("End call");
  await perform(() => sdk.leaveGuards.leave(openTarget));
  // The count covers all three attempts. One call means that the two refused attempts were dropped
  // and not run later, when the call ended.
  expect(openTarget).toHaveBeenCalledTimes(1);
});

test("a video call shows the other user's video, and half a second later the user's own", async () => {
  startFakeTimers();
  const createStream = (url: string) => ({ toURL: () => url }) as unknown as MediaStream;
  // The user's own stream exists from the start, so its absence in the first check below comes
  // from the delay of the screen and not from a missing stream.
  const sdk = openSdk({ Call: { callData: { webRTC: { localStream: createStream("Linh") } } } });
  await perform(() => ringAsNam(2)(sdk));
  await pressButton("Answer");
  const stream = createStream("Nam");
  await perform(() => sdk.CorvexCore.Delegates.onRemoteStreamArrived(null, { stream }));
  const isVideo = ({ type }: { type: unknown }) => type === "RTCView";
  const describe = ({ props }: typeof screen.root) => [props.streamURL, props.zOrder];
  const shownVideos = () => screen.root.findAll(isVideo).map(describe);
  expect(shownVideos()).toEqual([["Nam", 0]]);
  await advanceTime(500);
  // On Android, the colleague's video would cover the own one if both had the same order.
  expect(shownVideos()).toEqual([
    ["Nam", 0],
    ["Linh", 1],
  ]);
});

test("the dial tone of an outgoing call repeats until the answer", async () => {
  const sdk = openSdk();
  await perform(() => sdk.startAudioCall({ callData: { toUserId: nam.userId } }));
  const report = (status: number) =>
    perform(() => sdk.CorvexCore.Delegates.onFreeCallStatusChanged(null, { status, message: "" }));
  // Status 180 starts the repeating tone and 200 stops it. The second argument of play tells
  // whether the tone repeats.
  await report(180);
  expect(playTone).toHaveBeenLastCalledWith("ringingOut", true);
  await report(200);
  expect(playTone).toHaveBeenLastCalledWith(null, false);
});

test("the buttons of a video call disappear after three seconds, and screen readers can end the call without them", async () => {
  startFakeTimers();
  const stopFreeCall = jest.fn(async () => null);
  const sdk = openSdk({ stopFreeCall });
  await perform(() => ringAsNam(2)(sdk));
  await pressButton("Answer");
  const name = "Show or hide the buttons of the call";
  // The button that toggles the others reports their visibility as its expanded state, so the
  // query finds it only while they are shown.
  const areButtonsShown = () => screen.queryByRole("button", { name, expanded: true }) !== null;
  await pressButton(name);
  await advanceTime(2000);
  // The first press hides the buttons and the second shows them again, which restarts the three
  // seconds. Two seconds later, four seconds after they first appeared, they are still visible;
  // one more second hides them.
  for (let press = 0; press < 2; press += 1) await pressButton(name);
  await advanceTime(2000);
  expect(areButtonsShown()).toBe(true);
  await advanceTime(1000);
  expect(areButtonsShown()).toBe(false);
  // The toggle button stays on the screen when the others are hidden, so it carries the "end"
  // action for screen readers.
  const action = { nativeEvent: { actionName: "end" } };
  await perform(() => fireEvent(screen.getByRole("button", { name }), "accessibilityAction", action));
  expect(stopFreeCall).toHaveBeenCalledTimes(1);
});

test("in a video call, each button changes only what its label says", async () => {
  const changes: unknown[] = [];
  const record =
    (name: string) =>
    async (params: unknown): Promise<object> => {
      changes.push([name, params]);
      return {};
    };
  jest.spyOn(callAudio, "setLoudspeaker").mockImplementation(record("loudspeaker"));
  const names = ["toggleAudioState", "toggleVideoState", "switchCameraType", "stopFreeCall"];
  const sdk = openSdk(Object.fromEntries(names.map((name) => [name, record(name)])));
  await perform(() => ringAsNam(2)(sdk));
  await pressButton("Answer");
  await pressButton("Show or hide the buttons of the call");
  const checkedSwitches = () =>
    videoSwitches.filter((name) => screen.queryByRole("switch", { name, checked: true }) !== null);
  // Each switch is turned off again before the next one is pressed, so exactly one may be checked
  // at a time.
  for (const name of videoSwitches) {
    await pressButton(name, "switch");
    expect(checkedSwitches()).toEqual([name]);
    await pressButton(name, "switch");
  }
  await pressButton("Switch camera");
  await pressButton("End call");
  // A press on "Mute" or "Camera off" sends both states, not just the changed one. Muting gives
  // audio 0 and video 1, and unmuting gives 1 and 1, so a wrong value for the other medium would
  // show up here. The loudspeaker sends no media state.
  const media = (audio: number, video: number) => [
    ["toggleAudioState", { state: audio }],
    ["toggleVideoState", { state: video }],
  ];
  expect(changes).toEqual([
    ...[...media(0, 1), ...media(1, 1)],
    ...[...media(1, 0), ...media(1, 1)],
    ["loudspeaker", true],
    ["loudspeaker", false],
    ["switchCameraType", undefined],
    ["stopFreeCall", undefined],
  ]);
});

/*
 * Drives a `LineCall` through whole calls with a scripted telephone line, a mocked call audio and
 * fake timers, while the phone lock is the real one. A test opens a line, starts or receives a
 * call, lets the line report statuses, and compares the snapshots and the ended calls. After each
 * test no timer may be left and the phone must be unlocked, so a test has to end its calls and let
 * the remaining timers run out.
 */
import { callAudio } from "kit/platform/call/callAudio";
import { callLock } from "kit/platform/call/callLock";
import { ScriptedLine } from "../../testing/ScriptedLine";
import { type EndedCall, LineCall } from "./LineCall";
import { isCalling } from "./lineCallStates";

const notice = { title: "On a call", text: "Press to come back" };

/**
 * The function that `callAudio.start` returns. A call keeps it among its cleanups, so its number
 * of runs shows how often call audio was switched off.
 */
let endCallAudio: jest.Mock;

beforeEach(() => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  endCallAudio = jest.fn();
  jest.spyOn(callAudio, "start").mockReturnValue(endCallAudio);
});
afterEach(() => {
  // A shown end keeps a timer for two seconds, which is why many tests finish with
  // `advanceSeconds(2)`.
  expect(jest.getTimerCount()).toBe(0);
  expect(callLock.isTaken).toBe(false);
  jest.restoreAllMocks();
  jest.useRealTimers();
});

/**
 * Advances no time, but lets settled promises run their continuations.
 */
const tick = () => jest.advanceTimersByTimeAsync(0);
const advanceSeconds = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

function openLine() {
  const line = new ScriptedLine();
  const ended: EndedCall[] = [];
  const call = new LineCall({ getSipCore: () => line, notice, onEnded: (end) => ended.push(end) });
  // Gives the screen the focus. Without it, `placeCall` does nothing and `receive` declines.
  const leave = call.enter();
  /** What the screen shows: the state of the call or, right after it, how it ended. */
  const shown = () => {
    const { state, end, isEndShown } = call.getSnapshot();
    return isEndShown ? end : state;
  };
  return { line, call, leave, ended, shown };
}

const dial = (call: LineCall) => call.placeCall(async () => "100_0_0_200");

function ring({ line, call }: { line: ScriptedLine; call: LineCall }) {
  // `receive` ends the call at once if the line has no call, so this has to be set first.
  line.stateControls.onCall = true;
  return call.receive({ callId: "in-1" });
}

test("the phone is locked and call audio is on from the start of a call to its end", async () => {
  const { line, call, shown, ended } = openLine();
  let resolveNumber = (_: string) => {};
  const placed = call.placeCall(
    () =>
      new Promise((resolve) => {
        resolveNumber = resolve;
      }),
  );
  // Checked without awaiting: the lock is taken before `placeCall` first waits.
  expect([shown(), callLock.isTaken]).toEqual(["preparing", true]);
  // The connection is checked while the number is being fetched.
  expect(line.prepareCallout).toHaveBeenCalledTimes(1);
  expect(callAudio.start).toHaveBeenCalledWith(notice);
  // The line checks its connection while the number is still being fetched.
  expect(line.prepareCallout).toHaveBeenCalledTimes(1);
  // Simulates a double press: the second call is ignored.
  await dial(call);
  resolveNumber("100_0_0_200");
  await placed;
  expect(line.startCallout.mock.calls).toEqual([[{ phoneNumber: "100_0_0_200" }]]);
  line.report("ringing", "connected");
  await advanceSeconds(5);
  expect(call.getSnapshot()).toMatchObject({ state: "talking", callId: "1", talkTime: 5 });
  expect(endCallAudio).not.toHaveBeenCalled();
  // The application is in the background for a minute, in which no timer runs.
  jest.spyOn(performance, "now").mockReturnValue(performance.now() + 60_000);
  // The last tick left the talk time at 5. Ending the call reads the clock once more before the
  // result is built: 5 s of timers plus 60 s in the background give 65.
  line.report("stopped");
  expect([shown(), callLock.isTaken]).toEqual(["ended", false]);
  expect(ended).toMatchObject([{ end: "ended", talkTime: 65 }]);
  expect(endCallAudio).toHaveBeenCalledTimes(1);
  await advanceSeconds(2);
  expect(shown()).toBe("free");
});

test.each([
  ["the contact refuses", (line: ScriptedLine) => line.report("busy"), "refused"],
  ["nobody answers", (line: ScriptedLine) => line.report("not_answer"), "notAnswered"],
  ["the number cannot be reached", (line: ScriptedLine) => line.report("invalid"), "invalid"],
  ["the call breaks off", (line: ScriptedLine) => line.report("stopped"), "cancelled"],
  ["the agent's own line fails", (line: ScriptedLine) => line.fail(), "failed"],
])(
  "when %s, an unanswered call has no talk time, and an answered one counts as a conversation",
  async (_, end, expected) => {
    const { line, call, ended } = openLine();
    await dial(call);
    line.report("ringing");
    end(line);
    await dial(call);
    line.report("connected");
    await advanceSeconds(7);
    end(line);
    // The third call repeats the first, to show that the answered state of the second is not
    // carried over. It also starts while the previous end is still shown.
    await dial(call);
    line.report("ringing");
    end(line);
    expect(ended).toMatchObject([
      { end: expected, talkTime: null },
      { end: "ended", talkTime: 7 },
      { end: expected, talkTime: null },
    ]);
    await advanceSeconds(2);
  },
);

test("while a chat call has locked the phone, the line can neither place nor receive calls, and vice versa", async () => {
  const { line, call, shown } = openLine();
  const releasePhone = callLock.take("chat");
  await dial(call);
  expect(shown()).toBe("notPlaced");
  expect(line.startCallout).not.toHaveBeenCalled();
  expect(ring({ line, call })).toBe(false);
  expect(line.declineCallin).toHaveBeenCalledTimes(1);
  releasePhone?.();
  await dial(call);
  // The lock works in both directions: while the line's call is active, a chat call cannot take
  // it.
  expect(callLock.take("chat")).toBeNull();
  line.report("busy");
  await advanceSeconds(2);
});

test("Stop hangs up once, and succeeds if the contact hangs up at the same moment", async () => {
  const { line, call, ended } = openLine();
  await dial(call);
  line.report("connected");
  let reject = (_: unknown) => {};
  line.hangupCallout.mockReturnValueOnce(
    new Promise((_, rejectHangUp) => {
      reject = rejectHangUp;
    }),
  );
  const stopped = call.stop();
  // The first hang-up is still pending, so the second press returns false without sending another.
  expect(await call.stop()).toBe(false);
  expect(line.hangupCallout).toHaveBeenCalledTimes(1);
  // The report ends the call before the hang-up is rejected. `stop` then finds the call already
  // ended and resolves with true despite the error.
  line.report("stopped");
  reject({ code: "RESPONSE_ERR_UNEXPECTED_DATA" });
  expect(await stopped).toBe(true);
  expect(ended).toMatchObject([{ end: "ended", talkTime: 0 }]);
  await advanceSeconds(2);
});

test("a call that has ended while it was being dialled does not affect the next one", async () => {
  const { line, call } = openLine();
  let resolveCall = (_: unknown) => {};
  line.startCallout.mockReturnValueOnce(
    new Promise((resolve) => {
      resolveCall = resolve as typeof resolveCall;
    }),
  );
  // Resolves although `startCallout` is still pending, because `placeCall` does not wait for the
  // dialling to finish.
  await dial(call);
  await call.stop();
  await dial(call);
  // The late result belongs to a call whose signal is aborted, so its id must not overwrite that
  // of the current call.
  resolveCall({ call: { callId: "the stopped call" } });
  await tick();
  expect(call.getSnapshot().callId).toBe("1");
  line.report("busy");
  await advanceSeconds(2);
});

test("leaving the screen retries the hang-up until it succeeds, and only then unlocks the phone", async () => {
  const { line, call, leave, ended } = openLine();
  await dial(call);
  line.hangupCallout.mockRejectedValueOnce({ code: "RESPONSE_ERR_PJSIP" });
  leave();
  await tick();
  // The end is reported at once, although the hang-up has failed and the phone is still locked.
  expect(ended).toEqual([{ end: "cancelled", talkTime: null }]);
  expect([isCalling(call.getSnapshot()), callLock.isTaken]).toEqual([false, true]);
  // The delay between two attempts is two seconds, so this triggers exactly the second one.
  await advanceSeconds(2);
  expect(line.hangupCallout).toHaveBeenCalledTimes(2);
  // Without the focus, the screen can neither place nor receive calls.
  await dial(call);
  expect(line.startCallout).toHaveBeenCalledTimes(1);
  expect(ring({ line, call })).toBe(false);
  expect(line.declineCallin).toHaveBeenCalledTimes(1);
});

describe("an incoming call", () => {
  test("is answered, and ended by the agent", async () => {
    const opened = openLine();
    const { line, call, ended } = opened;
    expect(ring(opened)).toBe(true);
    await advanceSeconds(3);
    expect(call.getSnapshot()).toMatchObject({ state: "ringing", callId: "in-1", ringTime: 3 });
    // An incoming call starts call audio when it is answered, not while it rings.
    expect(callAudio.start).not.toHaveBeenCalled();

    line.answerCallin.mockRejectedValueOnce({ code: "RESPONSE_ERR_PJSIP" });
    expect(await call.answer()).toBe(false);
    expect(call.getSnapshot().state).toBe("ringing");
    expect(await call.answer()).toBe(true);
    expect(callAudio.start).toHaveBeenCalledWith(notice);
    // `answer` has already switched to talking, so these reports must not start the clock or call
    // audio again.
    line.report("answered", "connected");
    await advanceSeconds(4);
    // The talk clock replaces the ring clock, so the ringing time stays at 3.
    expect(call.getSnapshot()).toMatchObject({ state: "talking", ringTime: 3, talkTime: 4 });

    // Right after the answer, the line may not have marked the call as connected yet. It then rejects `hangupCallin`,
    // and `stop` uses `declineCallin` instead.
    line.hangupCallin.mockRejectedValueOnce({ code: "RESPONSE_ERR_UNEXPECTED_DATA" });
    expect(await call.stop()).toBe(true);
    expect(ended).toEqual([{ end: "hungUp", talkTime: 4 }]);
    expect(endCallAudio).toHaveBeenCalledTimes(1);
    await advanceSeconds(2);
  });

  test("is refused by the agent, or cancelled by the caller", async () => {
    const opened = openLine();
    const { line, call, ended } = opened;
    ring(opened);
    line.hangupCallin.mockRejectedValueOnce({ code: "RESPONSE_ERR_UNEXPECTED_DATA" });
    await call.stop();
    expect(line.declineCallin).toHaveBeenCalledTimes(1);

    ring(opened);
    // This answer never settles. Only the end of the call lets `answer` resolve.
    line.answerCallin.mockReturnValueOnce(new Promise(() => {}));
    const answered = call.answer();
    line.report("ringing_stop");
    expect(await answered).toBe(false);

    // The caller has hung up before the screen was ready.
    line.stateControls.onCall = false;
    call.receive({ callId: "in-3" });

    // The agent leaves the screen while the phone rings.
    ring(opened);
    opened.leave();
    // In order: refused with Stop, cancelled while being answered, cancelled before the screen was
    // ready, and refused by leaving.
    expect(ended.map(({ end }) => end)).toEqual(["refused", "cancelled", "cancelled", "refused"]);
    // Leaving unlocks the phone only after an asynchronous hang-up, which needs time to finish
    // before the final checks.
    await advanceSeconds(2);
  });
});

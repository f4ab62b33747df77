import { Alert } from "kit/layers/alert";
import { callAudio } from "kit/platform/call/callAudio";
import { Emitter } from "kit/sdk/Emitter";
import { callConstants } from "../../core/constants/callConstants";
import type { CorvexEvents } from "../events";
import { CorvexLanguage } from "../languages/CorvexLanguage";
import type { VoiceCallData } from "../router/screenOptions";
import { CallFlow } from "./CallFlow";
import { kindOf } from "./callKinds";

const { CALL_TYPE_CALLOUT, CALL_TYPE_CALLIN, CALL_TYPE_FREE_CALL } = callConstants;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const settle = () => jest.advanceTimersByTimeAsync(0);

/** A flow on a core that notes what it is asked and holds one call at a time. */
function begin(callData: Partial<VoiceCallData> & { callType: string; isCaller: boolean }) {
  const asked: string[] = [];
  const none = () => ({ webRTC: {} });
  let current: object | null = null;
  const refusals: Record<string, object> = {};
  const ask = (name: string) => (params: object) => {
    asked.push(`${name} ${JSON.stringify(params ?? {})}`);
    if (refusals[name]) return Promise.reject(refusals[name]);
    if (name.startsWith("start")) current = none();
    else if (!name.startsWith("answer") && !name.startsWith("toggle")) current = null;
    return Promise.resolve(null);
  };
  const CorvexCore = new Proxy({} as Record<string, unknown>, {
    get: (_, name: string) => (name === "Call" ? { callData: current ?? none() } : ask(name)),
  });
  if (!callData.isCaller) {
    current = none();
    callData = { ...callData, call: current as never };
  }
  const EventEmitter = new Emitter<CorvexEvents>();
  const getPaidCallTags = jest.fn(async () => "job-7");
  const onCallEnded = jest.fn();
  const flow = new CallFlow(
    { CorvexCore, EventEmitter, Call: { getPaidCallTags }, Language: new CorvexLanguage() } as never,
    { kind: kindOf(callData.callType), callData, onCallEnded },
  );
  return {
    flow,
    asked,
    refusals,
    getPaidCallTags,
    onCallEnded,
    /** The service reports a status; an end has freed the core before. */
    hear(name: "CALLOUT" | "CALLIN" | "FREE_CALL", status: number, byMe = false) {
      if (status > 200) current = null;
      const event = `EVENT_NAME_${name}_STATUS_CHANGED${byMe ? "_BY_ME" : ""}` as const;
      EventEmitter.emit(event as "EVENT_NAME_CALLIN_STATUS_CHANGED", {
        error: null,
        result: { status, message: "" },
      });
    },
    /** Another call has the core. */
    replaceCall() {
      current = none();
    },
  };
}

const called = { callType: CALL_TYPE_FREE_CALL, isCaller: false, toUserId: 7 };
const calling = { callType: CALL_TYPE_FREE_CALL, isCaller: true, toUserId: 7 };
const callout = { callType: CALL_TYPE_CALLOUT, isCaller: true, toPhoneNumber: "0901", fromPhoneNumber: "02" };
const callin = { callType: CALL_TYPE_CALLIN, isCaller: false, fromPhoneNumber: "0901" };

test("an incoming call that nobody answers is over after 30 seconds", async () => {
  const { flow, asked, onCallEnded } = begin(callin);
  flow.start();
  expect(flow.getSnapshot()).toMatchObject({ phase: "ringing", status: 183, tone: "ringingIn" });
  await jest.advanceTimersByTimeAsync(29_999);
  expect(flow.getSnapshot().phase).toBe("ringing");
  await jest.advanceTimersByTimeAsync(1);
  expect(flow.getSnapshot()).toMatchObject({ phase: "over", status: 403, tone: null });
  expect(asked).toEqual(['notAnsweredCallin {"tags":"job-7"}']);
  await jest.advanceTimersByTimeAsync(1499);
  expect(onCallEnded).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

test.each([
  ["CALLOUT", 403, 403, "rejected", callout],
  ["CALLOUT", 408, 408, "busy", callout],
  ["CALLOUT", 480, 480, null, callout],
  ["CALLOUT", 702, 702, "error", callout],
  ["CALLIN", 702, 700, "ended", callin],
  ["FREE_CALL", 600, 600, "busy", calling],
  ["FREE_CALL", 700, 700, "ended", called],
] as const)("a %s that ends with %i shows %i and sounds %p", async (name, status, shown, tone, callData) => {
  const { flow, hear, asked, onCallEnded } = begin(callData);
  flow.start();
  await settle();
  hear(name, status);
  expect(flow.getSnapshot()).toMatchObject({ phase: "over", status: shown, tone });
  const before = asked.length;
  flow.stop();
  flow.answer();
  await jest.advanceTimersByTimeAsync(1500);
  expect(asked).toHaveLength(before);
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

test("a paid call that is ended while the host looks for its tags is never dialled", async () => {
  const { flow, asked, getPaidCallTags, onCallEnded } = begin(callout);
  let answer = (_: string) => {};
  getPaidCallTags.mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  flow.start();
  flow.stop();
  answer("late");
  await jest.advanceTimersByTimeAsync(1500);
  expect(asked).toEqual([]);
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

test("tags that never come keep no call waiting", async () => {
  const { flow, asked, getPaidCallTags } = begin(callout);
  getPaidCallTags.mockReturnValue(new Promise(() => {}));
  flow.start();
  await jest.advanceTimersByTimeAsync(3000);
  expect(asked[0]).toBe('startCallout {"toPhoneNumber":"0901","fromPhoneNumber":"02","tags":""}');
});

test("a late answer does not reach the next call", async () => {
  const { flow, asked, hear, replaceCall } = begin(callin);
  flow.start();
  flow.answer();
  hear("CALLIN", 702);
  replaceCall();
  await settle();
  expect(asked).toEqual([]);
});

test("a call taken on another device closes at once, one that only rings there goes on", () => {
  const { flow, hear, onCallEnded } = begin(called);
  flow.start();
  hear("FREE_CALL", 180, true);
  expect(flow.getSnapshot().phase).toBe("ringing");
  hear("FREE_CALL", 700, true);
  expect(flow.getSnapshot()).toMatchObject({ phase: "over", tone: null });
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

test("a call that was over before its screen came closes it at once", () => {
  const { flow, replaceCall, onCallEnded } = begin(called);
  replaceCall();
  flow.start();
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

test("a refused call says why, and what has to be allowed", async () => {
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  const busy = begin(callout);
  busy.refusals.startCallout = { code: "ERR_UNEXPECTED_RECEIVED_DATA", status: -3 };
  busy.flow.start();
  await settle();
  expect(busy.flow.getSnapshot()).toMatchObject({ phase: "over", status: -3, tone: "error" });
  expect(alert).not.toHaveBeenCalled();
  const muted = begin(calling);
  muted.refusals.startFreeCall = { code: "ERR_WEBRTC" };
  muted.flow.start();
  await settle();
  expect(muted.flow.getSnapshot()).toMatchObject({ phase: "over", status: 0, tone: "error" });
  expect(alert).toHaveBeenCalledWith(
    "Error",
    expect.stringContaining("allow the microphone"),
    expect.anything(),
  );
});

test("what is switched off before the microphone is open stays off", async () => {
  const { flow, asked } = begin(calling);
  flow.start();
  flow.toggleAudio();
  await settle();
  expect(asked.at(-1)).toBe('toggleAudioState {"state":0}');
});

test("an incoming call rings aloud and is heard at the ear or where the agent wants it", () => {
  jest
    .spyOn(callAudio, "start")
    .mockClear()
    .mockReturnValue(() => {});
  const setLoudspeaker = jest.spyOn(callAudio, "setLoudspeaker").mockClear();
  const { flow } = begin(called);
  flow.start();
  flow.toggleSpeaker();
  expect(callAudio.start).not.toHaveBeenCalled();
  expect(setLoudspeaker).not.toHaveBeenCalled();
  flow.answer();
  expect(callAudio.start).toHaveBeenCalledTimes(1);
  flow.toggleSpeaker();
  expect(setLoudspeaker.mock.calls).toEqual([[true], [false]]);
});

test("no call goes on without its screen, and call audio ends with it", async () => {
  const endAudio = jest.fn();
  jest.spyOn(callAudio, "start").mockReturnValue(endAudio);
  const { flow, asked, onCallEnded } = begin(calling);
  const leave = flow.start();
  await settle();
  leave();
  expect(asked.at(-1)).toBe("stopFreeCall {}");
  expect(endAudio).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onCallEnded).not.toHaveBeenCalled();
});

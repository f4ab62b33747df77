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

/** Creates a call flow with a mock core that records its operations and has one call at a time. */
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
    /** Emits a status from the service. If it ends the call, the core has already removed the call. */
    hear(name: "CALLOUT" | "CALLIN" | "FREE_CALL", status: number, byMe = false) {
      if (status > 200) current = null;
      const event = `EVENT_NAME_${name}_STATUS_CHANGED${byMe ? "_BY_ME" : ""}` as const;
      EventEmitter.emit(event as "EVENT_NAME_CALLIN_STATUS_CHANGED", {
        error: null,
        result: { status, message: "" },
      });
    },
    /** Replaces the core's current call with another one. */
    replaceCall() {
      current = none();
    },
  };
}

const called = { callType: CALL_TYPE_FREE_CALL, isCaller: false, toUserId: 7 };
const calling = { callType: CALL_TYPE_FREE_CALL, isCaller: true, toUserId: 7 };
const callout = { callType: CALL_TYPE_CALLOUT, isCaller: true, toPhoneNumber: "0901", fromPhoneNumber: "02" };
const callin = { callType: CALL_TYPE_CALLIN, isCaller: false, fromPhoneNumber: "0901" };

test("an incoming call that is not answered ends after 30 seconds", async () => {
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
] as const)("a %s ended by status %i shows %i and plays %p", async (name, status, shown, tone, callData) => {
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

test("a paid call that the user ends while its tags are loading is never dialled", async () => {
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

test("a paid call starts without tags if loading them times out", async () => {
  const { flow, asked, getPaidCallTags } = begin(callout);
  getPaidCallTags.mockReturnValue(new Promise(() => {}));
  flow.start();
  await jest.advanceTimersByTimeAsync(3000);
  expect(asked[0]).toBe('startCallout {"toPhoneNumber":"0901","fromPhoneNumber":"02","tags":""}');
});

test("answering a call that has just ended does not answer the next one", async () => {
  const { flow, asked, hear, replaceCall } = begin(callin);
  flow.start();
  flow.answer();
  hear("CALLIN", 702);
  replaceCall();
  await settle();
  expect(asked).toEqual([]);
});

test("a call that ends or is answered on another device closes at once, one that only rings there continues", () => {
  const { flow, hear, onCallEnded } = begin(called);
  flow.start();
  hear("FREE_CALL", 180, true);
  expect(flow.getSnapshot().phase).toBe("ringing");
  hear("FREE_CALL", 700, true);
  expect(flow.getSnapshot()).toMatchObject({ phase: "over", tone: null });
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

test("the screen of a call that has already ended closes at once", () => {
  const { flow, replaceCall, onCallEnded } = begin(called);
  replaceCall();
  flow.start();
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

test("a call that cannot start shows its status, and an alert if the microphone is not allowed", async () => {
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

test("a microphone that is muted before the call has started stays muted", async () => {
  const { flow, asked } = begin(calling);
  flow.start();
  flow.toggleAudio();
  await settle();
  expect(asked.at(-1)).toBe('toggleAudioState {"state":0}');
});

test("call audio starts when an incoming call is answered, with the loudspeaker as chosen", () => {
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

test("closing the screen ends the call and the call audio", async () => {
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

/*
 * Runs CallFlow against a mock core with fake timers, and checks its snapshots, the operations it
 * sends and when it reports the end of the call. createFlow builds the flow and its host, and
 * returns functions that emit core events or swap the core's current call. The mock keeps that
 * call as an object whose identity matters, because the flow compares it with its own before it
 * sends most operations. A test therefore has to call start first, and then flush promises
 * wherever an operation waits for tags or for the core.
 */
import { Alert } from "kit/layers/alert";
import { callAudio } from "kit/platform/call/callAudio";
import { callLock } from "kit/platform/call/callLock";
import { Emitter } from "kit/sdk/Emitter";
import { callConstants } from "../../core/constants/callConstants";
import type { CorvexEvents } from "../events";
import { CorvexLanguage } from "../languages/CorvexLanguage";
import type { VoiceCallData } from "../router/screenOptions";
import { CallFlow } from "./CallFlow";
import { callKindOf, videoCall } from "./callKinds";

const { CALL_TYPE_CALLOUT, CALL_TYPE_CALLIN, CALL_TYPE_FREE_CALL } = callConstants;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Advancing by 0 ms lets waiting promise callbacks run while the clock stands still, so neither
 * the 30-second ringing timeout nor the 1500 ms end display moves closer.
 */
const flushPromises = () => jest.advanceTimersByTimeAsync(0);

/** Creates a call flow with a mock core that lists the called functions in `operations`. */
function createFlow(
  callData: Partial<VoiceCallData> & { callType: string; isCaller: boolean },
  kind = callKindOf(callData.callType),
) {
  const operations: string[] = [];
  const localStream = {} as MediaStream;
  const createCall = () => ({ webRTC: { localStream } });
  // While this is null, the Call getter below makes a new object on each read. The flow's own call
  // then never equals the core's, which is how an ended call looks to the flow.
  let currentCall: object | null = null;
  const errors: Record<string, object> = {};
  const mockOperation = (name: string) => (params: object) => {
    operations.push(`${name} ${JSON.stringify(params ?? {})}`);
    // The operation is already listed when it fails, and the current call stays as it was. A
    // failed start therefore leaves no current call behind.
    if (errors[name]) return Promise.reject(errors[name]);
    // The call is set before the promise is returned, because the flow reads Call.callData right
    // after it calls the start operation, without waiting for the result. Operations that answer,
    // toggle or switch keep the call, and the remaining ones, such as stopCallin or
    // rejectFreeCall, remove it.
    if (name.startsWith("start")) currentCall = createCall();
    else if (!/^(answer|toggle|switch)/.test(name)) currentCall = null;
    return Promise.resolve(name === "switchCameraType" ? { cameraType: "environment" } : null);
  };
  // Any property except Call becomes a mock operation, so a test can expect a core function by
  // name without declaring it here.
  const CorvexCore = new Proxy({} as Record<string, unknown>, {
    get: (_, name: string) =>
      name === "Call" ? { callData: currentCall ?? createCall() } : mockOperation(name),
  });
  // An incoming call must exist before the flow starts. The flow lets it ring only if
  // callData.call is the same object as the core's current call, and otherwise closes at once.
  if (!callData.isCaller) {
    currentCall = createCall();
    callData = { ...callData, call: currentCall as never };
  }
  const EventEmitter = new Emitter<CorvexEvents>();
  const getPaidCallTags = jest.fn(async () => "job-7");
  const onCallEnded = jest.fn();
  const flow = new CallFlow(
    { CorvexCore, EventEmitter, Call: { getPaidCallTags }, Language: new CorvexLanguage() } as never,
    { kind, callData, onCallEnded },
  );
  return {
    flow,
    operations,
    errors,
    getPaidCallTags,
    onCallEnded,
    localStream,
    showRemoteStream: (stream: MediaStream) =>
      EventEmitter.emit("EVENT_NAME_REMOTE_STREAM_ARRIVED", { error: null, result: { stream } }),
    /** The text that the screen shows for the current status. */
    getShownText: () => {
      // Before the start the status is null and is looked up as 0. A status without a message
      // gives an empty text, as the rows for 408 and 487 expect.
      const textKey = kind.messages[flow.getSnapshot().status ?? 0];
      return textKey ? new CorvexLanguage().getText(textKey) : "";
    },
    /**
     * Emits a call status. If the status ends the call, the mock core removes the call first, as the real core does.
     */
    emitStatus(name: "CALLOUT" | "CALLIN" | "FREE_CALL", status: number, byMe = false) {
      // Statuses up to 200, such as 180, 183 and 200, leave the call in place. Higher ones, such
      // as 403 or 700, end it.
      if (status > 200) currentCall = null;
      const event = `EVENT_NAME_${name}_STATUS_CHANGED${byMe ? "_BY_ME" : ""}` as const;
      EventEmitter.emit(event as "EVENT_NAME_CALLIN_STATUS_CHANGED", {
        error: null,
        result: { status, message: "" },
      });
    },
    /** Replaces the core's current call with another one. */
    replaceCall() {
      // Only the identity changes: the new call has the same local stream, but the flow no longer
      // takes it for its own.
      currentCall = createCall();
    },
  };
}

const incomingFreeCall = { callType: CALL_TYPE_FREE_CALL, isCaller: false, toUserId: 7 };
const outgoingFreeCall = { callType: CALL_TYPE_FREE_CALL, isCaller: true, toUserId: 7 };
const callout = { callType: CALL_TYPE_CALLOUT, isCaller: true, toPhoneNumber: "0901", fromPhoneNumber: "02" };
const callin = { callType: CALL_TYPE_CALLIN, isCaller: false, fromPhoneNumber: "0901" };

test("an incoming call that is not answered ends after 30 seconds", async () => {
  const { flow, operations, onCallEnded } = createFlow(callin);
  flow.start();
  expect(flow.getSnapshot()).toMatchObject({ phase: "ringing", status: 183, tone: "ringingIn" });
  // The timeout is 30,000 ms, so the call still rings at 29,999 and ends with the next
  // millisecond. The end display then lasts 1500 ms, so onCallEnded is still due after another
  // 1499. The last 60 seconds show that it is not called twice.
  await jest.advanceTimersByTimeAsync(29_999);
  expect(flow.getSnapshot().phase).toBe("ringing");
  await jest.advanceTimersByTimeAsync(1);
  expect(flow.getSnapshot()).toMatchObject({ phase: "over", status: 403, tone: null });
  expect(operations).toEqual(['notAnsweredCallin {"tags":"job-7"}']);
  await jest.advanceTimersByTimeAsync(1499);
  expect(onCallEnded).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

// The same number can mean different things by kind: 702 ends a callout with "Not enough balance"
// and the error tone, but an incoming call with "Ended".
test.each([
  ["CALLOUT", 403, "Rejected", "rejected", callout],
  ["CALLOUT", 408, "", "busy", callout],
  ["CALLOUT", 480, "Not answered", null, callout],
  ["CALLOUT", 486, "Busy", "busy", callout],
  ["CALLOUT", 487, "", "busy", callout],
  ["CALLOUT", 503, "", "busy", callout],
  ["CALLOUT", 700, "Ended", "ended", callout],
  ["CALLOUT", 702, "Not enough balance", "error", callout],
  ["CALLIN", 700, "Ended", "ended", callin],
  // The caller has hung up before the answer.
  ["CALLIN", 702, "Ended", "ended", callin],
  ["FREE_CALL", 400, "Not answered", null, outgoingFreeCall],
  ["FREE_CALL", 600, "Busy", "busy", outgoingFreeCall],
  ["FREE_CALL", 603, "Rejected", "rejected", outgoingFreeCall],
  ["FREE_CALL", 700, "Ended", "ended", incomingFreeCall],
] as const)(
  "a %s that ends with status %i shows '%s' and plays the tone %p",
  async (name, status, text, tone, callData) => {
    const { flow, emitStatus, operations, getShownText, onCallEnded } = createFlow(callData);
    flow.start();
    await flushPromises();
    emitStatus(name, status);
    expect(flow.getSnapshot()).toMatchObject({ phase: "over", tone });
    expect(getShownText()).toBe(text);
    // The core has already ended this call, so pressing a button during the end display must send
    // nothing. Both stop and answer return early once the phase is "over".
    const previousCount = operations.length;
    flow.stop();
    flow.answer();
    await jest.advanceTimersByTimeAsync(1500);
    expect(operations).toHaveLength(previousCount);
    expect(onCallEnded).toHaveBeenCalledTimes(1);
  },
);

// With undefined as the kind, createFlow derives it from the call type. The last row has the same
// call data as the one before it and differs only in its kind.
test.each([
  ["CALLOUT", 183, callout, undefined],
  ["FREE_CALL", 180, outgoingFreeCall, undefined],
  ["FREE_CALL", 180, outgoingFreeCall, videoCall],
] as const)(
  "a %s rings, and the ringing tone ends with the answer",
  async (name, ringing, callData, kind) => {
    const { flow, emitStatus, getShownText } = createFlow(callData, kind);
    flow.start();
    expect(getShownText()).toBe("Connecting...");
    await flushPromises();
    emitStatus(name, ringing);
    expect([flow.getSnapshot().tone, getShownText()]).toEqual(["ringingOut", "Ringing..."]);
    // The 5 seconds separate the answer from the start. If the flow took answeredAt at the start,
    // the value would be 5000 too low. The fake clock stands still between the answer and the
    // check, so the two times can be equal.
    jest.advanceTimersByTime(5000);
    emitStatus(name, 200);
    expect(flow.getSnapshot()).toMatchObject({ phase: "talking", tone: null, answeredAt: performance.now() });
    expect(getShownText()).toBe("Connected");
  },
);

// The second element holds the arguments of createFlow. Presses run in order, and the expected
// list must match completely, so an extra operation fails the test. Tags appear for paid calls
// except in the stop operation, which does not load them.
test.each<
  [string, Parameters<typeof createFlow>, presses: ("answer" | "reject" | "stop")[], operations: string[]]
>([
  ["rejects a colleague's call", [incomingFreeCall], ["reject"], ["rejectFreeCall {}"]],
  ["misses a colleague's call", [incomingFreeCall], [], ["notAnswerFreeCall {}"]],
  [
    "answers and ends a colleague's call",
    [incomingFreeCall],
    ["answer", "stop"],
    ["answerFreeCall {}", "stopFreeCall {}"],
  ],
  ["rejects a customer's call", [callin], ["reject"], ['rejectCallin {"tags":"job-7"}']],
  [
    "answers and ends a customer's call",
    [callin],
    ["answer", "stop"],
    ['answerCallin {"tags":"job-7"}', "stopCallin {}"],
  ],
  [
    "calls a customer",
    [callout],
    ["stop"],
    [
      'startCallout {"toPhoneNumber":"0901","fromPhoneNumber":"02","tags":"job-7"}',
      'toggleAudioState {"state":1}',
      "stopCallout {}",
    ],
  ],
  [
    "calls a colleague",
    [outgoingFreeCall],
    ["stop"],
    ['startFreeCall {"mediaType":1,"toUserId":7}', 'toggleAudioState {"state":1}', "stopFreeCall {}"],
  ],
])("a user who %s sends only the operations for that", async (_, call, presses, expectedOperations) => {
  const { flow, operations } = createFlow(...call);
  flow.start();
  // A paid call loads its tags before it dials. Without this flush, stop would end the callout
  // before startCallout is sent.
  await flushPromises();
  for (const press of presses) {
    // Answering does not cancel the ringing timer. It still fires after 30 seconds, but finds the
    // phase "talking" and sends no notAnswer operation.
    flow[press]();
    // Longer than an unanswered call rings.
    await jest.advanceTimersByTimeAsync(31_000);
  }
  // Gives a call without presses the time to ring out, and shows operations that arrive late after
  // the last press.
  await jest.advanceTimersByTimeAsync(31_000);
  expect(operations).toEqual(expectedOperations);
});

test("a video call shows both videos, and switches microphone and cameras separately", async () => {
  const { flow, operations, localStream, showRemoteStream } = createFlow(outgoingFreeCall, videoCall);
  flow.start();
  await flushPromises();
  const remoteStream = {} as MediaStream;
  showRemoteStream(remoteStream);
  await jest.advanceTimersByTimeAsync(500);
  // Both streams are empty objects, so only an identity check can tell them apart. The remote
  // stream is set at once, and the local one after 500 ms.
  expect(flow.getSnapshot().remoteStream).toBe(remoteStream);
  expect(flow.getSnapshot().localStream).toBe(localStream);
  flow.toggleVideo();
  flow.toggleVideo();
  flow.toggleAudio();
  expect(flow.getSnapshot()).toMatchObject({ isAudioOn: false, isVideoOn: true, isFrontCamera: true });
  await flow.switchCamera();
  expect(flow.getSnapshot().isFrontCamera).toBe(false);
  const [audioOn, audioOff] = ['toggleAudioState {"state":1}', 'toggleAudioState {"state":0}'];
  const [videoOn, videoOff] = ['toggleVideoState {"state":1}', 'toggleVideoState {"state":0}'];
  // The first pair follows the start, and each toggle sends both states again. Video goes off and
  // on, then audio goes off, which gives four pairs before the camera switch.
  expect(operations).toEqual([
    'startFreeCall {"mediaType":2,"toUserId":7}',
    ...[audioOn, videoOn],
    ...[audioOn, videoOff],
    ...[audioOn, videoOn],
    ...[audioOff, videoOn],
    "switchCameraType {}",
  ]);
  flow.stop();
  expect(flow.getSnapshot()).toMatchObject({ remoteStream: null, localStream: null });
});

// When stop is pressed, the flow has no call object yet, so no stopCallout is sent either. The
// late tags then find the phase "over", and the start is skipped.
test("a paid call that the user ends while its tags are loading is never dialled", async () => {
  const { flow, operations, getPaidCallTags, onCallEnded } = createFlow(callout);
  let resolveTags = (_: string) => {};
  getPaidCallTags.mockReturnValue(
    new Promise((resolve) => {
      resolveTags = resolve;
    }),
  );
  flow.start();
  flow.stop();
  resolveTags("late");
  await jest.advanceTimersByTimeAsync(1500);
  expect(operations).toEqual([]);
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

test("a paid call starts without tags if loading them times out", async () => {
  const { flow, operations, getPaidCallTags } = createFlow(callout);
  // This promise never settles, so only the flow's own limit of 3000 ms can let the call continue,
  // with empty tags.
  getPaidCallTags.mockReturnValue(new Promise(() => {}));
  flow.start();
  await jest.advanceTimersByTimeAsync(3000);
  expect(operations[0]).toBe('startCallout {"toPhoneNumber":"0901","fromPhoneNumber":"02","tags":""}');
});

test("answering a call that has just ended does not answer the next one", async () => {
  const { flow, operations, emitStatus, replaceCall } = createFlow(callin);
  flow.start();
  // The answer waits for tags, and meanwhile the call ends and another takes its place. Once the
  // tags arrive, the flow compares call objects and skips answerCallin, which would otherwise
  // reach the new call.
  flow.answer();
  emitStatus("CALLIN", 702);
  replaceCall();
  await flushPromises();
  expect(operations).toEqual([]);
});

test("a call closes at once if it is answered or ended on another device, but not if it only rings there", () => {
  const { flow, emitStatus, onCallEnded } = createFlow(incomingFreeCall);
  flow.start();
  emitStatus("FREE_CALL", 180, true);
  expect(flow.getSnapshot().phase).toBe("ringing");
  // Status 700 removes the call from the mock core, while 180 keeps it. The flow decides by that
  // and not by the status, and closes without the 1500 ms end display.
  emitStatus("FREE_CALL", 700, true);
  expect(flow.getSnapshot()).toMatchObject({ phase: "over", tone: null });
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

test("the screen of a call that has already ended closes at once", () => {
  const { flow, replaceCall, onCallEnded } = createFlow(incomingFreeCall);
  // The call data still holds the old call object, so start sees that it is not the core's current
  // one and closes before any ringing.
  replaceCall();
  flow.start();
  expect(onCallEnded).toHaveBeenCalledTimes(1);
});

test("a call that cannot start shows its status, and an alert if the microphone is not allowed", async () => {
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  for (const [status, text] of [
    [-3, "Busy"],
    [-4, "Not enough balance"],
    [-5, "Invalid Number"],
    [-6, "Error"],
  ] as const) {
    const rejectedCall = createFlow(callout);
    rejectedCall.errors.startCallout = { code: "ERR_UNEXPECTED_RECEIVED_DATA", status };
    rejectedCall.flow.start();
    await flushPromises();
    expect(rejectedCall.flow.getSnapshot()).toMatchObject({ phase: "over", tone: "error" });
    expect(rejectedCall.getShownText()).toBe(text);
  }
  // This must come before the denied call, because both parts share one spy. The failures so far
  // have a different code, and only ERR_WEBRTC opens the alert.
  expect(alert).not.toHaveBeenCalled();
  const deniedCall = createFlow(outgoingFreeCall);
  // Without a status in the error, the flow falls back to the failed status of its kind, which is
  // the 0 expected below.
  deniedCall.errors.startFreeCall = { code: "ERR_WEBRTC" };
  deniedCall.flow.start();
  await flushPromises();
  expect(deniedCall.flow.getSnapshot()).toMatchObject({ phase: "over", status: 0, tone: "error" });
  expect(alert).toHaveBeenCalledWith(
    "Error",
    expect.stringContaining("allow the microphone"),
    expect.anything(),
  );
});

test("a microphone that is muted before the call has started stays muted", async () => {
  const { flow, operations } = createFlow(outgoingFreeCall);
  flow.start();
  flow.toggleAudio();
  // The toggle sends state 0 itself, and the flow sends the settings again once the start has
  // resolved. The flush makes the last operation that second one, which must not switch the
  // microphone back on.
  await flushPromises();
  expect(operations.at(-1)).toBe('toggleAudioState {"state":0}');
});

test("call audio starts when an incoming call is answered, with the loudspeaker as chosen", () => {
  // Clearing makes the counts start at zero even if callAudio is already spied on. The mock must
  // return a function, because the flow uses it as the sign that call audio is on.
  jest
    .spyOn(callAudio, "start")
    .mockClear()
    .mockReturnValue(() => {});
  const setLoudspeaker = jest.spyOn(callAudio, "setLoudspeaker").mockClear();
  const { flow } = createFlow(incomingFreeCall);
  flow.start();
  flow.toggleSpeaker();
  expect(callAudio.start).not.toHaveBeenCalled();
  expect(setLoudspeaker).not.toHaveBeenCalled();
  flow.answer();
  expect(callAudio.start).toHaveBeenCalledTimes(1);
  flow.toggleSpeaker();
  // The first toggle, made while ringing, is only stored and is applied as true when the answer
  // starts call audio. The second one takes effect directly as false.
  expect(setLoudspeaker.mock.calls).toEqual([[true], [false]]);
});

test("closing the screen ends the call and the call audio", async () => {
  const endAudio = jest.fn();
  jest.spyOn(callAudio, "start").mockReturnValue(endAudio);
  const { flow, operations, onCallEnded } = createFlow(outgoingFreeCall);
  const cleanUp = flow.start();
  await flushPromises();
  cleanUp();
  expect(operations.at(-1)).toBe("stopFreeCall {}");
  expect(endAudio).toHaveBeenCalledTimes(1);
  // The cleanup stops the call, which schedules onCallEnded, and then clears the timers. The
  // screen is already closing, so the callback must not come later.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onCallEnded).not.toHaveBeenCalled();
});

test("call audio stays on for the end tone, but ends at once when another call starts", async () => {
  const endAudio = jest.fn();
  jest.spyOn(callAudio, "start").mockReturnValue(endAudio);
  const releaseOwnLock = callLock.take("chat");
  const { flow, emitStatus, onCallEnded } = createFlow(outgoingFreeCall);
  const cleanUp = flow.start();
  await flushPromises();
  emitStatus("FREE_CALL", 700);
  // Releasing the lock also notifies the flow, but nobody holds it now, so the end tone keeps its
  // call audio. Only the next take ends it.
  releaseOwnLock?.();
  expect(endAudio).not.toHaveBeenCalled();
  const releaseNextLock = callLock.take("line");
  expect(endAudio).toHaveBeenCalled();
  expect(flow.getSnapshot()).toMatchObject({ phase: "over", status: 700 });
  expect(onCallEnded).not.toHaveBeenCalled();
  cleanUp();
  // The lock is shared by the whole module, so a lock that stays taken would carry over into later
  // tests.
  releaseNextLock?.();
});

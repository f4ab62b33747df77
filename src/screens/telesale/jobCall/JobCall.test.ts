/*
 * Tests `JobCall` from the press that starts a call to the last request, using a scripted line, a
 * replaced `fetch` and fake timers. A test makes the line report statuses or fail, moves the time
 * on, and compares the requests, in order, with the state and title that the agent sees.
 * `responses` and `sentRequests` are shared by the tests and set anew before each one. Afterwards,
 * every screen that was entered is left and the call lock must be free, so a call that does not
 * release it fails its test.
 */
import { callAudio } from "kit/platform/call/callAudio";
import { callLock } from "kit/platform/call/callLock";
import type { Contact } from "../../../api/records/contact";
import type { Job } from "../../../api/records/job";
import { TextTables } from "../../../languages/TextTables";
import type { SipCallResult } from "../../../libs/sip/callResults";
import { wasAnswered } from "../../../services/calls/lineCallStates";
import { ScriptedLine } from "../../../testing/ScriptedLine";
import { getAudioSource, getCallButtonTitleText } from "./callDisplay";
import { JobCall } from "./JobCall";

const job = { id: 15, type: 1, status: 1, scripts: [{ id: 151, steps: [{ title: "Hello" }] }] } as Job;
/**
 * Differs only in its type. The tests expect no unblock request when a call for this job ends
 * unanswered, unlike for the standard job above.
 */
const followingJob = { ...job, type: 2 };
const contact: Contact = { id: 41, phone: "0901" };
/**
 * The string to dial, which is also sent to the server: `phoneRegisterOut` from the response
 * (2873), the job (15), the call (987) and the contact's phone number (0901), joined by
 * underscores.
 */
const dialString = "2873_15_987_0901";

type Status = SipCallResult["status"];

/** The server's responses by method and path. Requests without an entry succeed. */
let responses: Record<string, unknown>;
/** The method and path of every request, followed by `caller_id`, `tags`, `status` and `duration` from its body. */
let sentRequests: string[];
let endCallAudio: jest.Mock;
let leaveScreens: (() => void)[];

/**
 * Moves the clock by nothing but lets waiting promise callbacks run, so queued requests go out
 * without changing any duration.
 */
const tick = () => jest.advanceTimersByTimeAsync(0);
const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

function createCall() {
  const line = new ScriptedLine();
  const onRegistered = jest.fn();
  const notice = { title: "On a call", text: "" };
  const onUnanswered = jest.fn();
  const call = new JobCall({
    token: "t",
    getSipCore: () => line,
    notice,
    onRegistered,
    onUnanswered,
  });
  const leave = call.line.enter();
  // Also called in `afterEach`, so in the tests that leave the screen themselves, `leave` runs
  // twice and must tolerate that.
  leaveScreens.push(leave);
  // The position is a promise. By default it has already resolved with null, so only a test that
  // passes its own promise can hold the call back.
  const start = (calledJob = job, position = Promise.resolve(null)) =>
    call.startCall({ job: calledJob, contact, number: null }, position);
  return { call, line, onRegistered, onUnanswered, leave, start };
}

/** Starts a call and lets the line report the given statuses. */
async function callWithStatuses(calledJob: Job, ...statuses: Status[]) {
  const testCall = createCall();
  await testCall.start(calledJob);
  testCall.line.report(...statuses);
  await tick();
  // Drops the requests made so far, so that a test compares only what follows.
  sentRequests = [];
  return testCall;
}

beforeEach(() => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  sentRequests = [];
  leaveScreens = [];
  // A new object for each test, because some tests add entries to it.
  responses = {
    "POST /calls": { success: true, call: { id: 987 }, number: { phoneRegisterOut: "2873" } },
  };
  jest.spyOn(globalThis, "fetch").mockImplementation(async (url, init) => {
    // Cuts off everything up to "/api/v1", so the expected requests do not depend on the host.
    const request = `${init?.method} ${String(url).split("/api/v1")[1]}`;
    const { caller_id, tags, status, duration } = JSON.parse(String(init?.body ?? "{}"));
    // Zero must survive the filter although it is falsy: a conversation that ends at once is
    // listed as "success 0". Fields that are absent from the body are dropped.
    sentRequests.push(
      [request, caller_id, tags, status, duration].filter((part) => part || part === 0).join(" "),
    );
    const response = responses[request] ?? { success: true };
    // An `Error` as the entry makes `fetch` reject, as it does without a connection. The request
    // has already been recorded by then.
    if (response instanceof Error) throw response;
    return { json: async () => response } as Response;
  });
  // `callAudio.start` returns the function that ends the audio. Counting its calls shows that the
  // audio ends once.
  endCallAudio = jest.fn();
  jest.spyOn(callAudio, "start").mockReturnValue(endCallAudio);
});
afterEach(async () => {
  // Leaving ends a call that is still running, and the tick lets its last steps finish before the
  // lock is checked. The mocks and fake timers are needed until then, so they are restored last.
  for (const leave of leaveScreens) leave();
  await tick();
  expect(callLock.isTaken).toBe(false);
  jest.restoreAllMocks();
  jest.useRealTimers();
});

/**
 * Builds the title from the same snapshots as the call button. `getSnapshot` is taken off its
 * object here, so it must work without `this`.
 */
const title = ({ line, getSnapshot }: JobCall) =>
  getCallButtonTitleText(TextTables.en, line.getSnapshot(), getSnapshot().registeredCall);
const toneOf = ({ line }: JobCall) => getAudioSource(line.getSnapshot());
/**
 * Gives "talked" only after a conversation has ended. While it lasts, the line's own state
 * "talking" is returned.
 */
const stateOf = ({ line }: JobCall) => {
  const snapshot = line.getSnapshot();
  return wasAnswered(snapshot) ? "talked" : snapshot.state;
};

test("a call is created on the server, dialled, answered and ended, and the server receives each status", async () => {
  const { call, line, onRegistered, start } = createCall();
  // The function passed to a promise runs at once, so this is replaced by the real resolver before
  // it is used.
  let resolvePosition = (_: null) => {};
  const position = new Promise<null>((resolve) => {
    resolvePosition = resolve;
  });

  // Not awaited, because the call stays in "preparing" until the position arrives.
  const startPromise = start(job, position);
  expect([stateOf(call), title(call)]).toEqual(["preparing", "Connecting... "]);
  // The second press of a double press is ignored.
  expect(await start()).toBeNull();

  resolvePosition(null);
  expect(await startPromise).toBeNull();
  expect([stateOf(call), title(call)]).toEqual(["dialling", "Connecting... 987"]);
  // The record must exist before the line dials, because its id is part of the dial string.
  expect(sentRequests).toEqual(["POST /calls", `PUT /calls/987 ${dialString}`]);
  expect(line.startCallout).toHaveBeenCalledWith({ phoneNumber: dialString });
  expect(onRegistered).toHaveBeenCalledTimes(1);

  line.report("connecting", "ringing");
  expect([stateOf(call), title(call)]).toEqual(["ringing", "Ringing..."]);
  line.report("answered", "connected");
  // 135 seconds are 2 minutes and 15 seconds, hence the title "02:15". Two pings fall into this
  // time, and the same 135 is sent as the duration at the end.
  await wait(135);
  expect([stateOf(call), title(call)]).toEqual(["talking", "02:15"]);
  line.report("stopped");
  expect([stateOf(call), title(call)]).toEqual(["talked", "Stopped"]);
  await tick();
  expect(sentRequests.slice(2)).toEqual([
    "PUT /calls/987 calling",
    "GET /calls/987/ping",
    "GET /calls/987/ping",
    "PUT /calls/987 success 135",
  ]);

  await wait(2);
  expect(title(call)).toBe("Call");
  expect(jest.getTimerCount()).toBe(0);
  expect(endCallAudio).toHaveBeenCalledTimes(1);
  // After a conversation, `startCall` does nothing until `reset`.
  await start();
  expect(stateOf(call)).toBe("talked");
  expect(call.reset()).toBe(true);
  expect(call.getSnapshot().registeredCall).toBeNull();
});

test.each([-3, 3])(
  "a change of the system clock by %d hours does not affect the duration of a conversation",
  async (hours) => {
    const { call, line } = await callWithStatuses(job, "ringing", "answered", "connected");
    await wait(5);
    // Moves the wall clock but not the timers. The 5 seconds before and the 70 after must still
    // give 75, or "01:15". A difference of two `Date.now()` values would be off by 10,800 seconds.
    jest.setSystemTime(Date.now() + hours * 3_600_000);
    await wait(70);
    expect(title(call)).toBe("01:15");
    line.report("stopped");
    await tick();
    expect(sentRequests.at(-1)).toBe("PUT /calls/987 success 75");
  },
);

// Each row has the status from the line, the status for the server, the title and the tone. An
// invalid number has a title but no tone.
test.each([
  ["busy", "reject", "Rejected", "rejected"],
  ["not_answer", "not_answer", "Not Answered", "notAnswered"],
  ["invalid", "invalid", "Invalid", null],
] as const)(
  "a call that ends as %s unblocks the contact and can be retried",
  async (status, expectedStatus, expectedTitle, tone) => {
    const { call, line, start, onUnanswered } = await callWithStatuses(job, "ringing");
    line.report(status);
    await tick();
    expect(onUnanswered).toHaveBeenCalledTimes(1);
    expect(sentRequests).toEqual(["POST /data/41/unblock 0", `PUT /calls/987 ${expectedStatus}`]);
    // `extra` is JSON text inside the JSON body, so it is compared as a string, including the
    // order of its keys.
    const extra = '{"_lastReason":"The reason","_lastStatusCode":"PJSIP_SC_BUSY_HERE"}';
    const body = String(jest.mocked(fetch).mock.lastCall?.[1]?.body);
    expect(JSON.parse(body)).toEqual({ status: expectedStatus, extra });
    expect([stateOf(call), title(call)]).toEqual(["free", expectedTitle]);
    expect(toneOf(call)).toBe(tone);

    await wait(2);
    expect(title(call)).toBe("Call");
    expect(toneOf(call)).toBeNull();
    // All timers have been cleared, including those for the ping and for the Stop button.
    expect(jest.getTimerCount()).toBe(0);

    const retry = start();
    // Read before the retry is awaited: the old record must go at once, or the title could show
    // the id of the previous call.
    expect(call.getSnapshot().registeredCall).toBeNull();
    await retry;
    expect(stateOf(call)).toBe("dialling");
  },
);

test("a line failure is reported as an error before the contact answers, and as the end of the conversation afterwards", async () => {
  const ringingCall = await callWithStatuses(job, "ringing");
  ringingCall.line.fail();
  await tick();
  expect(sentRequests).toEqual(["POST /data/41/unblock 0", "PUT /calls/987 error"]);
  expect([stateOf(ringingCall.call), title(ringingCall.call)]).toEqual(["free", "Error"]);

  // "connected" is enough to start the conversation, even without "answered" before it.
  const connectedCall = await callWithStatuses(job, "ringing", "connected");
  await wait(9);
  connectedCall.line.fail();
  await tick();
  expect(sentRequests).toEqual(["PUT /calls/987 success 9"]);
  expect([stateOf(connectedCall.call), title(connectedCall.call)]).toEqual(["talked", "Stopped"]);
});

test("status updates are sent in order, even if the server is slow", async () => {
  let respond = (_: Response) => {};
  const { line, start } = createCall();
  // No unblock request belongs to this job, so the list contains nothing but status updates.
  await start(followingJob);
  sentRequests = [];
  // Holds back one response, the one to the update for "ringing". This mock does not record its
  // request, so the list stays empty until "reject" is sent, which must wait for that response.
  jest.mocked(globalThis.fetch).mockReturnValueOnce(
    new Promise((resolve) => {
      respond = resolve;
    }),
  );
  line.report("ringing", "busy");
  await tick();
  expect(sentRequests).toEqual([]);
  respond({ json: async () => ({ success: true }) } as Response);
  await tick();
  expect(sentRequests).toEqual(["PUT /calls/987 reject"]);
});

test("Stop is enabled after a delay, which restarts with each ringing report, and then stays enabled", async () => {
  const { call, line } = await callWithStatuses(job);
  const allowCancel = () => call.line.getSnapshot().allowCancel;
  // Without a ringing report, Stop becomes available after 15 seconds.
  await wait(14);
  expect(allowCancel()).toBe(false);
  await wait(1);
  expect(allowCancel()).toBe(true);
  line.report("ringing");
  await wait(20);
  line.report("ringing");
  // After ringing, the delay is 25 seconds and counts from the latest report: 20 seconds pass
  // after the first report and 24 + 1 after the second, so Stop returns 45 seconds after the
  // first.
  await wait(24);
  expect(allowCancel()).toBe(false);
  await wait(1);
  expect(allowCancel()).toBe(true);
  line.report("ringing");
  expect(allowCancel()).toBe(true);
  line.report("connected");
  expect(allowCancel()).toBe(true);
});

test.each([
  [
    "a ringing call of a standard job",
    job,
    ["ringing"],
    ["POST /data/41/unblock 0", "PUT /calls/987 cancel"],
    "free",
  ],
  ["a ringing call of a following job", followingJob, ["ringing"], ["PUT /calls/987 cancel"], "free"],
  ["a conversation", job, ["ringing", "connected"], ["PUT /calls/987 success 7"], "talked"],
] as const)("Stop ends %s", async (_, calledJob, statuses, expectedRequests, state) => {
  const { call, line } = await callWithStatuses(calledJob, ...statuses);
  // Matters only for the conversation, which reports 7 as its duration. The cancelled calls send
  // none.
  await wait(7);
  await call.line.stop();
  expect(line.hangupCallout).toHaveBeenCalledTimes(1);
  await tick();
  expect(sentRequests).toEqual(expectedRequests);
  expect([stateOf(call), title(call)]).toEqual([state, "Stopped"]);
  expect(toneOf(call)).not.toBeNull();
});

test("Stop can be pressed again if the line fails to hang up", async () => {
  const { call, line } = await callWithStatuses(job, "connected");
  // Fails once. The first press must leave the conversation running with Stop available and
  // nothing sent, so that the second press can end it.
  line.hangupCallout.mockRejectedValueOnce({ code: "RESPONSE_ERR_PJSIP" });
  await call.line.stop();
  expect(call.line.getSnapshot()).toMatchObject({ state: "talking", allowCancel: true });
  expect(sentRequests).toEqual([]);
  await call.line.stop();
  expect(stateOf(call)).toBe("talked");
});

test("a call that is stopped while the line still places it ends as cancelled, not as failed", async () => {
  const { call, line, start } = createCall();
  let rejectCallout = (_: unknown) => {};
  line.startCallout.mockReturnValue(
    new Promise((_, reject) => {
      rejectCallout = reject;
    }),
  );
  // Resolves although the line is still placing the call, so `startCall` does not wait for
  // `startCallout`.
  await start();
  // Hanging up makes both promises reject, the pending callout and the hang-up itself. Neither may
  // turn the agent's own stop into an error.
  line.hangupCallout.mockImplementation(async () => {
    rejectCallout({ code: "RESPONSE_ERR_PJSIP" });
    throw { code: "RESPONSE_ERR_PJSIP" };
  });
  sentRequests = [];
  await call.line.stop();
  await tick();
  expect(sentRequests).toEqual(["POST /data/41/unblock 0", "PUT /calls/987 cancel"]);
  expect(title(call)).toBe("Stopped");
});

describe("leaving the screen", () => {
  test.each([
    ["dialling", [], ["POST /data/41/unblock 0", "PUT /calls/987 cancel"]],
    ["talking", ["connected"], ["PUT /calls/987 success 0"]],
  ] as const)("ends the call while %s, and stops all timers", async (_, statuses, expectedRequests) => {
    const { line, leave } = await callWithStatuses(job, ...statuses);
    leave();
    // Checked before the tick, so `leave` itself must hang up and not some later callback.
    expect(line.hangupCallout).toHaveBeenCalledTimes(1);
    await tick();
    expect(sentRequests).toEqual(expectedRequests);
    expect(jest.getTimerCount()).toBe(0);
    expect(endCallAudio).toHaveBeenCalledTimes(1);
  });

  test("cancels a call if the server creates its record only afterwards", async () => {
    const { call, line, leave, start } = createCall();
    const startPromise = start();
    // Gives the start a single turn of the promise queue, so the response is handled only after
    // the agent has left.
    await Promise.resolve();
    leave();
    expect(stateOf(call)).toBe("free");
    await startPromise;
    // The record has been created although nobody is waiting for the call, so the contact is
    // released and the record is closed as cancelled.
    expect(sentRequests).toEqual(["POST /calls", "POST /data/41/unblock 0", "PUT /calls/987 cancel"]);
    expect(line.startCallout).not.toHaveBeenCalled();
    // The agent confirms a dialog that was still open when they left the screen. That must not start a call.
    await start();
    expect(sentRequests).toHaveLength(3);
  });
});

describe("a call that cannot be placed", () => {
  // Each row adds responses, the requests expected after the first one, and the method of the
  // rejected request. If no record was created, there is nothing to close and no further request.
  // Once it exists, the contact is unblocked and the call reported as an error.
  test.each([
    ["the server rejects it", { "POST /calls": { success: false, error_code: 404 } }, [], "post"],
    ["the server cannot be reached", { "POST /calls": new TypeError("offline") }, [], undefined],
    [
      "the server rejects its tag",
      { "PUT /calls/987": { success: false } },
      [`PUT /calls/987 ${dialString}`, "POST /data/41/unblock 0", "PUT /calls/987 error"],
      "put",
    ],
  ])("%s", async (_, newResponses, expectedRequests, rejectedMethod) => {
    Object.assign(responses, newResponses);
    const { call, start } = createCall();
    expect((await start())?.method).toBe(rejectedMethod);
    expect(sentRequests).toEqual(["POST /calls", ...expectedRequests]);
    expect([stateOf(call), title(call)]).toEqual(["free", "Error"]);
    await wait(2);
    expect(jest.getTimerCount()).toBe(0);
  });

  test("the line fails to dial", async () => {
    const { call, line, start } = createCall();
    line.startCallout.mockRejectedValue({ code: "RESPONSE_ERR_UNEXPECTED_DATA" });
    await start();
    // The line's failure arrives outside the promise of `startCall`, so its requests need another
    // tick.
    await tick();
    expect(sentRequests.slice(2)).toEqual(["POST /data/41/unblock 0", "PUT /calls/987 error"]);
    expect([stateOf(call), title(call)]).toEqual(["free", "Error"]);
  });

  test("the server responds after the timeout, and the contact is unblocked then", async () => {
    let respond = (_: Response) => {};
    jest.mocked(globalThis.fetch).mockReturnValueOnce(
      new Promise((resolve) => {
        respond = resolve;
      }),
    );
    const { call, line, start } = createCall();
    start();
    // The limit is 60 seconds: after 59 the call is still being prepared, and one second later it
    // has failed.
    await wait(59);
    expect(stateOf(call)).toBe("preparing");
    await wait(1);
    expect([stateOf(call), title(call)]).toEqual(["free", "Error"]);
    await wait(300);
    // The response comes 300 seconds after the timeout and must still be acted on, because it
    // brings a call record that has to be closed.
    respond({ json: async () => responses["POST /calls"] } as Response);
    await tick();
    expect(sentRequests).toEqual(["POST /data/41/unblock 0", "PUT /calls/987 cancel"]);
    expect(line.startCallout).not.toHaveBeenCalled();
  });

  test.each([
    ["the same contact, which stays blocked", contact, []],
    ["another contact, and the first one is unblocked", { id: 42 }, ["POST /data/41/unblock 0"]],
  ])("the server responds during a call to %s", async (_, nextContact, unblocks) => {
    let respond = (_: Response) => {};
    jest.mocked(globalThis.fetch).mockReturnValueOnce(
      new Promise((resolve) => {
        respond = resolve;
      }),
    );
    const { call, line, start } = createCall();
    start();
    await wait(60);
    // Takes the usual response with the id 987. The late response below gets 986, which keeps the
    // two calls apart.
    await call.startCall({ job, contact: nextContact, number: null }, Promise.resolve(null));
    line.report("ringing", "connected");
    await tick();
    sentRequests = [];
    respond({
      json: async () => ({ ...(responses["POST /calls"] as object), call: { id: 986 } }),
    } as Response);
    await tick();
    // Only the late call is cancelled, and the running one is not touched. If both calls are to
    // the same contact, unblocking would release a contact that is still being talked to.
    expect(sentRequests).toEqual([...unblocks, "PUT /calls/986 cancel"]);
  });
});

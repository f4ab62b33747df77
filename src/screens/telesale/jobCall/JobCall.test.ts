import { callAudio } from "kit/platform/call/callAudio";
import type { Contact } from "../../../api/records/contact";
import type { Job } from "../../../api/records/job";
import { TextTables } from "../../../languages/TextTables";
import type { SipCallResult } from "../../../libs/sip/callResults";
import { ScriptedLine } from "../../../testing/ScriptedLine";
import { getAudioSource, getCallButtonTitleText } from "./callDisplay";
import { JobCall } from "./JobCall";

const job = { id: 15, type: 1, status: 1, scripts: [{ id: 151, steps: [{ title: "Hello" }] }] } as Job;
const followingJob = { ...job, type: 2 };
const contact: Contact = { id: 41, phone: "0901" };
const dialled = "2873_15_987_0901";

type Status = SipCallResult["status"];

/** What the server says to each request; the last answer of a request stays. */
let answers: Record<string, unknown>;
/** Method and address of every request, with what it says about the call. */
let sent: string[];
let endCallAudio: jest.Mock;

const tick = () => jest.advanceTimersByTimeAsync(0);
const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

function createCall() {
  const line = new ScriptedLine();
  const onRegistered = jest.fn();
  const call = new JobCall({ token: "t", getSipCore: () => line, onRegistered });
  const leave = call.enter();
  const start = (called = job, position = Promise.resolve(null)) =>
    call.startCall({ job: called, contact, number: null }, position);
  return { call, line, onRegistered, leave, start };
}

/** A call to the contact of the job, up to the given reports of the line. */
async function callTo(called: Job, ...statuses: Status[]) {
  const created = createCall();
  await created.start(called);
  created.line.report(...statuses);
  await tick();
  sent = [];
  return created;
}

beforeEach(() => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  sent = [];
  answers = {
    "POST /calls": { success: true, call: { id: 987 }, number: { phoneRegisterOut: "2873" } },
  };
  jest.spyOn(globalThis, "fetch").mockImplementation(async (url, init) => {
    const request = `${init?.method} ${String(url).split("/api/v1")[1]}`;
    const { tags, status, duration } = JSON.parse(String(init?.body ?? "{}"));
    sent.push([request, tags, status, duration].filter((part) => part || part === 0).join(" "));
    const answer = answers[request] ?? { success: true };
    if (answer instanceof Error) throw answer;
    return { json: async () => answer } as Response;
  });
  endCallAudio = jest.fn();
  jest.spyOn(callAudio, "start").mockReturnValue(endCallAudio);
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const title = (call: JobCall) => getCallButtonTitleText(TextTables.en, call.getSnapshot());
const stateOf = (call: JobCall) => call.getSnapshot().state;

test("a call goes from the contact to the end of the conversation", async () => {
  const { call, line, onRegistered, start } = createCall();
  let tellPosition = (_: null) => {};
  const position = new Promise<null>((resolve) => {
    tellPosition = resolve;
  });

  const started = start(job, position);
  expect([stateOf(call), title(call)]).toEqual(["locating", "Connecting... "]);
  // Pressed again in the same moment.
  expect(await start()).toBeNull();

  tellPosition(null);
  expect(await started).toBeNull();
  expect([stateOf(call), title(call)]).toEqual(["dialling", "Connecting... 987"]);
  expect(sent).toEqual(["POST /calls", `PUT /calls/987 ${dialled}`]);
  expect(line.startCallout).toHaveBeenCalledWith({ phoneNumber: dialled });
  expect(onRegistered).toHaveBeenCalledTimes(1);

  line.report("connecting", "ringing");
  expect([stateOf(call), title(call)]).toEqual(["ringing", "Ringing..."]);
  line.report("answered", "connected");
  await wait(75);
  expect([stateOf(call), title(call)]).toEqual(["talking", "01:15"]);
  line.report("stopped");
  expect([stateOf(call), title(call)]).toEqual(["talked", "Stopped"]);
  await tick();
  expect(sent.slice(2)).toEqual([
    "PUT /calls/987 calling",
    "GET /calls/987/ping",
    "PUT /calls/987 success 75",
  ]);

  await wait(2);
  expect(title(call)).toBe("Call");
  expect(jest.getTimerCount()).toBe(0);
  expect(endCallAudio).toHaveBeenCalledTimes(1);
  // This contact has been talked to.
  await start();
  expect(stateOf(call)).toBe("talked");
  expect(call.reset()).toBe(true);
  expect(call.getSnapshot().registeredCall).toBeNull();
});

test.each([
  ["busy", "reject", "Rejected", true],
  ["not_answer", "not_answer", "Not Answered", true],
  ["invalid", "invalid", "Invalid", false],
] as const)(
  "a call that ends as %s frees the contact and can be tried again",
  async (status, told, said, sounds) => {
    const { call, line, start } = await callTo(job, "ringing");
    line.report(status);
    await tick();
    expect(sent).toEqual(["POST /data/41/unblock", `PUT /calls/987 ${told}`]);
    expect([stateOf(call), title(call)]).toEqual(["idle", said]);
    expect(getAudioSource(call.getSnapshot()) !== null).toBe(sounds);

    await wait(2);
    expect(title(call)).toBe("Call");
    expect(getAudioSource(call.getSnapshot())).toBeNull();
    // Neither the ping nor the window for Stop outlives the call.
    expect(jest.getTimerCount()).toBe(0);

    const again = start();
    expect(call.getSnapshot().registeredCall).toBeNull();
    await again;
    expect(stateOf(call)).toBe("dialling");
  },
);

test("a contact who was reached stays with the agent, however the call ends", async () => {
  const { call, line } = await callTo(job, "connected");
  line.report("busy");
  await tick();
  expect(sent).toEqual(["PUT /calls/987 reject"]);
  expect(stateOf(call)).toBe("talked");
});

test("a slow server is told of a call in the order in which things happened", async () => {
  let answer = (_: Response) => {};
  const { line, start } = createCall();
  await start(followingJob);
  sent = [];
  jest.mocked(globalThis.fetch).mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  line.report("ringing", "busy");
  await tick();
  expect(sent).toEqual([]);
  answer({ json: async () => ({ success: true }) } as Response);
  await tick();
  expect(sent).toEqual(["PUT /calls/987 reject"]);
});

test("Stop is offered after a while, counted anew from each ringing", async () => {
  const { call, line } = await callTo(job);
  const allowCancel = () => call.getSnapshot().allowCancel;
  await wait(14);
  expect(allowCancel()).toBe(false);
  await wait(1);
  expect(allowCancel()).toBe(true);
  line.report("ringing");
  await wait(20);
  line.report("ringing");
  await wait(24);
  expect(allowCancel()).toBe(false);
  await wait(1);
  expect(allowCancel()).toBe(true);
  line.report("connected");
  expect(allowCancel()).toBe(true);
});

test.each([
  ["a standard job", job, ["ringing"], ["POST /data/41/unblock", "PUT /calls/987 cancel"], "idle"],
  ["a following job", followingJob, ["ringing"], ["PUT /calls/987 cancel"], "idle"],
  ["a conversation", job, ["ringing", "connected"], ["PUT /calls/987 success 7"], "talked"],
] as const)("Stop ends a call of %s", async (_, called, statuses, told, state) => {
  const { call, line } = await callTo(called, ...statuses);
  await wait(7);
  await call.onStopCallButtonPressed();
  expect(line.hangupCallout).toHaveBeenCalledTimes(1);
  await tick();
  expect(sent).toEqual(told);
  expect([stateOf(call), title(call)]).toEqual([state, "Stopped"]);
  expect(getAudioSource(call.getSnapshot())).not.toBeNull();
});

test("Stop stays as long as the line refuses to hang up", async () => {
  const { call, line } = await callTo(job, "connected");
  line.hangupCallout.mockRejectedValueOnce({ code: "RESPONSE_ERR_PJSIP" });
  await call.onStopCallButtonPressed();
  expect(call.getSnapshot()).toMatchObject({ state: "talking", allowCancel: true });
  expect(sent).toEqual([]);
  await call.onStopCallButtonPressed();
  expect(stateOf(call)).toBe("talked");
});

test("a call that is stopped while the line still places it ends with the hang-up", async () => {
  const { call, line, start } = createCall();
  let refuse = (_: unknown) => {};
  line.startCallout.mockReturnValue(
    new Promise((_, reject) => {
      refuse = reject;
    }),
  );
  await start();
  line.hangupCallout.mockImplementation(async () => {
    refuse({ code: "RESPONSE_ERR_PJSIP" });
    throw { code: "RESPONSE_ERR_PJSIP" };
  });
  sent = [];
  await call.onStopCallButtonPressed();
  await tick();
  expect(sent).toEqual(["POST /data/41/unblock", "PUT /calls/987 cancel"]);
  expect(title(call)).toBe("Stopped");
});

describe("leaving the screen", () => {
  test.each([
    ["dialling", [], ["POST /data/41/unblock", "PUT /calls/987 cancel"]],
    ["talking", ["connected"], ["PUT /calls/987 success 0"]],
  ] as const)("ends a call while %s, and every timer", async (_, statuses, told) => {
    const { line, leave } = await callTo(job, ...statuses);
    leave();
    expect(line.hangupCallout).toHaveBeenCalledTimes(1);
    await tick();
    expect(sent).toEqual(told);
    expect(jest.getTimerCount()).toBe(0);
    expect(endCallAudio).toHaveBeenCalledTimes(1);
  });

  test("gives a call back that the server registers afterwards", async () => {
    const { call, line, leave, start } = createCall();
    const started = start();
    await Promise.resolve();
    leave();
    expect(stateOf(call)).toBe("idle");
    await started;
    expect(sent).toEqual(["POST /calls", "POST /data/41/unblock", "PUT /calls/987 cancel"]);
    expect(line.startCallout).not.toHaveBeenCalled();
    // Someone confirms a question that was left open.
    await start();
    expect(sent).toHaveLength(3);
  });
});

describe("a call that does not come about", () => {
  test.each([
    ["the server refuses it", { "POST /calls": { success: false, error_code: 404 } }, [], "creation"],
    ["the server cannot be reached", { "POST /calls": new TypeError("offline") }, [], undefined],
    [
      "the server refuses its tag",
      { "PUT /calls/987": { success: false } },
      [`PUT /calls/987 ${dialled}`, "POST /data/41/unblock", "PUT /calls/987 error"],
      "tagging",
    ],
  ])("%s", async (_, answer, told, step) => {
    Object.assign(answers, answer);
    const { call, start } = createCall();
    expect((await start())?.step).toBe(step);
    expect(sent).toEqual(["POST /calls", ...told]);
    expect([stateOf(call), title(call)]).toEqual(["idle", "Error"]);
    await wait(2);
    expect(jest.getTimerCount()).toBe(0);
  });

  test("the line refuses to dial", async () => {
    const { call, line, start } = createCall();
    line.startCallout.mockRejectedValue({ code: "RESPONSE_ERR_UNEXPECTED_DATA" });
    await start();
    await tick();
    expect(sent.slice(2)).toEqual(["POST /data/41/unblock", "PUT /calls/987 error"]);
    expect([stateOf(call), title(call)]).toEqual(["idle", "Error"]);
  });

  test("the server never answers", async () => {
    jest.mocked(globalThis.fetch).mockReturnValue(new Promise(() => {}));
    const { call, start } = createCall();
    start();
    await wait(59);
    expect(stateOf(call)).toBe("registering");
    await wait(1);
    expect(stateOf(call)).toBe("idle");
  });
});

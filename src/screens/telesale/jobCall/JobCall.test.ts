import { callAudio } from "kit/platform/call/callAudio";
import { phoneInUse } from "kit/platform/call/phoneInUse";
import type { Contact } from "../../../api/records/contact";
import type { Job } from "../../../api/records/job";
import { TextTables } from "../../../languages/TextTables";
import type { SipCallResult } from "../../../libs/sip/callResults";
import { hasTalked } from "../../../services/calls/lineCallStates";
import { ScriptedLine } from "../../../testing/ScriptedLine";
import { getAudioSource, getCallButtonTitleText } from "./callDisplay";
import { JobCall } from "./JobCall";

const job = { id: 15, type: 1, status: 1, scripts: [{ id: 151, steps: [{ title: "Hello" }] }] } as Job;
const followingJob = { ...job, type: 2 };
const contact: Contact = { id: 41, phone: "0901" };
const dialled = "2873_15_987_0901";

type Status = SipCallResult["status"];

/** The server's responses by method and path. All other requests succeed. */
let answers: Record<string, unknown>;
/** Method and path of every request, followed by the tags, status and duration in its body. */
let sent: string[];
let endCallAudio: jest.Mock;
let leaveScreens: (() => void)[];

const tick = () => jest.advanceTimersByTimeAsync(0);
const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

function createCall() {
  const line = new ScriptedLine();
  const onRegistered = jest.fn();
  const notice = { title: "On a call", text: "" };
  const onGivenBack = jest.fn();
  const call = new JobCall({ token: "t", getSipCore: () => line, notice, onRegistered, onGivenBack });
  const leave = call.line.enter();
  leaveScreens.push(leave);
  const start = (called = job, position = Promise.resolve(null)) =>
    call.startCall({ job: called, contact, number: null }, position);
  return { call, line, onRegistered, onGivenBack, leave, start };
}

/** Starts a call and lets the line report the given statuses. */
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
  leaveScreens = [];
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
afterEach(async () => {
  for (const leave of leaveScreens) leave();
  await tick();
  expect(phoneInUse.isTaken).toBe(false);
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const title = ({ line, getSnapshot }: JobCall) =>
  getCallButtonTitleText(TextTables.en, line.getSnapshot(), getSnapshot().registeredCall);
const toneOf = ({ line }: JobCall) => getAudioSource(line.getSnapshot());
const stateOf = ({ line }: JobCall) => {
  const snapshot = line.getSnapshot();
  return hasTalked(snapshot) ? "talked" : snapshot.state;
};

test("a call is registered, dialled, answered and ended, and the server receives each status", async () => {
  const { call, line, onRegistered, start } = createCall();
  let tellPosition = (_: null) => {};
  const position = new Promise<null>((resolve) => {
    tellPosition = resolve;
  });

  const started = start(job, position);
  expect([stateOf(call), title(call)]).toEqual(["preparing", "Connecting... "]);
  // A double press.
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
  // After a conversation, `startCall` does nothing until `reset`.
  await start();
  expect(stateOf(call)).toBe("talked");
  expect(call.reset()).toBe(true);
  expect(call.getSnapshot().registeredCall).toBeNull();
});

test.each([-3, 3])(
  "a change of the system clock by %d hours does not affect the duration of a conversation",
  async (hours) => {
    const { call, line } = await callTo(job, "ringing", "answered", "connected");
    await wait(5);
    jest.setSystemTime(Date.now() + hours * 3_600_000);
    await wait(70);
    expect(title(call)).toBe("01:15");
    line.report("stopped");
    await tick();
    expect(sent.at(-1)).toBe("PUT /calls/987 success 75");
  },
);

test.each([
  ["busy", "reject", "Rejected", true],
  ["not_answer", "not_answer", "Not Answered", true],
  ["invalid", "invalid", "Invalid", false],
] as const)(
  "a call that ends as %s unblocks the contact and can be retried",
  async (status, told, said, sounds) => {
    const { call, line, start, onGivenBack } = await callTo(job, "ringing");
    line.report(status);
    await tick();
    expect(onGivenBack).toHaveBeenCalledTimes(1);
    expect(sent).toEqual(["POST /data/41/unblock", `PUT /calls/987 ${told}`]);
    expect([stateOf(call), title(call)]).toEqual(["free", said]);
    expect(toneOf(call) !== null).toBe(sounds);

    await wait(2);
    expect(title(call)).toBe("Call");
    expect(toneOf(call)).toBeNull();
    // The timers for the ping and for the Stop button have ended, too.
    expect(jest.getTimerCount()).toBe(0);

    const again = start();
    expect(call.getSnapshot().registeredCall).toBeNull();
    await again;
    expect(stateOf(call)).toBe("dialling");
  },
);

test("a line failure is reported as an error before the contact answers, and as the end of the conversation afterwards", async () => {
  const ringing = await callTo(job, "ringing");
  ringing.line.fail();
  await tick();
  expect(sent).toEqual(["POST /data/41/unblock", "PUT /calls/987 error"]);
  expect([stateOf(ringing.call), title(ringing.call)]).toEqual(["free", "Error"]);

  const talking = await callTo(job, "ringing", "connected");
  await wait(9);
  talking.line.fail();
  await tick();
  expect(sent).toEqual(["PUT /calls/987 success 9"]);
  expect([stateOf(talking.call), title(talking.call)]).toEqual(["talked", "Stopped"]);
});

test("status updates are sent in order, also if the server is slow", async () => {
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

test("Stop is enabled after a delay, which restarts with each ringing report", async () => {
  const { call, line } = await callTo(job);
  const allowCancel = () => call.line.getSnapshot().allowCancel;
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
  [
    "a ringing call of a standard job",
    job,
    ["ringing"],
    ["POST /data/41/unblock", "PUT /calls/987 cancel"],
    "free",
  ],
  ["a ringing call of a following job", followingJob, ["ringing"], ["PUT /calls/987 cancel"], "free"],
  ["a conversation", job, ["ringing", "connected"], ["PUT /calls/987 success 7"], "talked"],
] as const)("Stop ends %s", async (_, called, statuses, told, state) => {
  const { call, line } = await callTo(called, ...statuses);
  await wait(7);
  await call.line.stop();
  expect(line.hangupCallout).toHaveBeenCalledTimes(1);
  await tick();
  expect(sent).toEqual(told);
  expect([stateOf(call), title(call)]).toEqual([state, "Stopped"]);
  expect(toneOf(call)).not.toBeNull();
});

test("Stop can be pressed again if the line fails to hang up", async () => {
  const { call, line } = await callTo(job, "connected");
  line.hangupCallout.mockRejectedValueOnce({ code: "RESPONSE_ERR_PJSIP" });
  await call.line.stop();
  expect(call.line.getSnapshot()).toMatchObject({ state: "talking", allowCancel: true });
  expect(sent).toEqual([]);
  await call.line.stop();
  expect(stateOf(call)).toBe("talked");
});

test("a call that is stopped while the line still places it ends as cancelled, not as failed", async () => {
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
  await call.line.stop();
  await tick();
  expect(sent).toEqual(["POST /data/41/unblock", "PUT /calls/987 cancel"]);
  expect(title(call)).toBe("Stopped");
});

describe("leaving the screen", () => {
  test.each([
    ["dialling", [], ["POST /data/41/unblock", "PUT /calls/987 cancel"]],
    ["talking", ["connected"], ["PUT /calls/987 success 0"]],
  ] as const)("ends the call while %s, and stops all timers", async (_, statuses, told) => {
    const { line, leave } = await callTo(job, ...statuses);
    leave();
    expect(line.hangupCallout).toHaveBeenCalledTimes(1);
    await tick();
    expect(sent).toEqual(told);
    expect(jest.getTimerCount()).toBe(0);
    expect(endCallAudio).toHaveBeenCalledTimes(1);
  });

  test("cancels a call that the server registers afterwards", async () => {
    const { call, line, leave, start } = createCall();
    const started = start();
    await Promise.resolve();
    leave();
    expect(stateOf(call)).toBe("free");
    await started;
    expect(sent).toEqual(["POST /calls", "POST /data/41/unblock", "PUT /calls/987 cancel"]);
    expect(line.startCallout).not.toHaveBeenCalled();
    // The agent confirms the dialog that was still open.
    await start();
    expect(sent).toHaveLength(3);
  });
});

describe("a call that cannot be placed", () => {
  test.each([
    ["the server rejects it", { "POST /calls": { success: false, error_code: 404 } }, [], "post"],
    ["the server cannot be reached", { "POST /calls": new TypeError("offline") }, [], undefined],
    [
      "the server rejects its tag",
      { "PUT /calls/987": { success: false } },
      [`PUT /calls/987 ${dialled}`, "POST /data/41/unblock", "PUT /calls/987 error"],
      "put",
    ],
  ])("%s", async (_, answer, told, refused) => {
    Object.assign(answers, answer);
    const { call, start } = createCall();
    expect((await start())?.method).toBe(refused);
    expect(sent).toEqual(["POST /calls", ...told]);
    expect([stateOf(call), title(call)]).toEqual(["free", "Error"]);
    await wait(2);
    expect(jest.getTimerCount()).toBe(0);
  });

  test("the line fails to dial", async () => {
    const { call, line, start } = createCall();
    line.startCallout.mockRejectedValue({ code: "RESPONSE_ERR_UNEXPECTED_DATA" });
    await start();
    await tick();
    expect(sent.slice(2)).toEqual(["POST /data/41/unblock", "PUT /calls/987 error"]);
    expect([stateOf(call), title(call)]).toEqual(["free", "Error"]);
  });

  test("the server responds after the timeout, and the contact is unblocked then", async () => {
    let answer = (_: Response) => {};
    jest.mocked(globalThis.fetch).mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve;
      }),
    );
    const { call, line, start } = createCall();
    start();
    await wait(59);
    expect(stateOf(call)).toBe("preparing");
    await wait(1);
    expect([stateOf(call), title(call)]).toEqual(["free", "Error"]);
    await wait(300);
    answer({ json: async () => answers["POST /calls"] } as Response);
    await tick();
    expect(sent).toEqual(["POST /data/41/unblock", "PUT /calls/987 cancel"]);
    expect(line.startCallout).not.toHaveBeenCalled();
  });

  test("the server responds during a second call to the same contact, which stays blocked", async () => {
    let answer = (_: Response) => {};
    jest.mocked(globalThis.fetch).mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve;
      }),
    );
    const { line, start } = createCall();
    start();
    await wait(60);
    await start();
    line.report("ringing", "connected");
    await tick();
    sent = [];
    answer({ json: async () => ({ ...(answers["POST /calls"] as object), call: { id: 986 } }) } as Response);
    await tick();
    expect(sent).toEqual(["PUT /calls/986 cancel"]);
  });
});

/*
 * Checks which reports a call sends to the server, and in which order, without rendering a screen.
 * `callCustomer` starts a first call on a scripted line. Each case then ends it in its own way and
 * compares the requests that the sandbox received. The clock is shifted by hand, so that a
 * conversation has a duration without a wait.
 */
import { waitFor } from "@testing-library/react-native";
import { callLock } from "kit/platform/call/callLock";
import { ScriptedLine } from "../../../testing/ScriptedLine";
import { prepareSandbox } from "../../../testing/sandbox";
import { CalloutCall } from "./CalloutCall";

const sandbox = prepareSandbox();

async function callCustomer() {
  const { token } = await sandbox.login("linh");
  const line = new ScriptedLine();
  const onNotPlaced = jest.fn();
  const call = new CalloutCall({
    token,
    // Both calls of a test run on this one line, as they would on a phone.
    getSipCore: () => line,
    notice: { title: "", text: "" },
    onNotPlaced,
  });
  // Enters the line as an open screen would. The tests call `leave` at the end to undo it.
  const leave = call.line.enter();
  await call.start("0240000001", "0120000001");
  expect(line.startCallout).toHaveBeenCalledWith({ phoneNumber: "0240000001_0_0_0120000001" });
  /** The path of each report, most of which contain the call's ID, and its body. */
  const getReports = async () => {
    // For example, a request to "/cc/1/log" is listed as "1/log" with its body. Requests outside
    // "/cc/", such as the login, are dropped.
    const requests: { path: string; body: object }[] = await sandbox.received("");
    const reports = requests.filter(({ path }) => path.startsWith("/cc/"));
    return reports.map(({ path, body }) => [path.replace("/cc/", ""), body]);
  };
  return { line, call, leave, getReports, onNotPlaced };
}

const conversation = [
  ["1/pickup", {}],
  ["1/log", { action: "answered" }],
];
/**
 * The duration is in seconds: `talk` moves the clock by 65,000 ms, which gives 65.
 */
const success = ["call", { sip_call_id: "1", status: "success", duration: 65 }];

/**
 * Is not reset between cases. That does no harm, since a duration is a difference: a second
 * conversation runs from 65,000 to 130,000 and again lasts 65 seconds.
 */
let skippedMs = 0;
jest.spyOn(performance, "now").mockImplementation(() => Date.now() + skippedMs);

/** Simulates a conversation of 65 seconds. */
function talk(line: ScriptedLine) {
  line.report("connected");
  skippedMs += 65_000;
}

// Each row holds the name of the case, the action that ends the call, and the reports expected for
// it.
test.each<[string, (customerCall: Awaited<ReturnType<typeof callCustomer>>) => unknown, unknown[]]>([
  ["the customer refuses", ({ line }) => line.report("ringing", "busy"), [["1/log", { action: "reject" }]]],
  ["nobody answers", ({ line }) => line.report("not_answer"), [["1/log", { action: "not_answer" }]]],
  ["the number is wrong", ({ line }) => line.report("invalid"), [["1/log", { action: "error" }]]],
  ["the agent gives up", ({ call }) => call.line.stop(), [["1/log", { action: "terminated" }]]],
  [
    "the agent ends a conversation",
    ({ line, call }) => {
      talk(line);
      return call.line.stop();
    },
    [...conversation, ["1/log", { action: "terminated" }], success],
  ],
  [
    "a conversation breaks off",
    ({ line }) => {
      talk(line);
      line.report("invalid");
    },
    [...conversation, ["1/log", { action: "end" }], success],
  ],
])("the course of a call is reported to the server in order: %s", async (_, endCall, expected) => {
  const customerCall = await callCustomer();
  const { line, call, leave, getReports } = customerCall;
  // A failed report does not prevent the next ones.
  await sandbox.control("faults", { path: "/cc/1/pickup", status: 500 });
  // Some actions return a promise and others nothing; `await` accepts both.
  await endCall(customerCall);
  // The next call starts before all reports about this one are sent.
  line.startCallout.mockResolvedValueOnce({ call: { callId: "2" } } as never);
  // A report takes its call ID when it is queued, not when it is sent. Reports still waiting for
  // call 1 therefore keep the ID 1 after this start.
  await call.start("0240000001", "0120000001");
  line.report("busy");
  const allReports = [...expected, ["2/log", { action: "reject" }]];
  // The failed pickup is in the list too, because the sandbox did receive it.
  await waitFor(async () => expect(await getReports()).toEqual(allReports), { timeout: 10_000 });
  leave();
});

test("a call that cannot start because the phone is in use needs no ticket, also after an answered one", async () => {
  const { line, call, leave } = await callCustomer();
  line.report("connected", "stopped");
  // Another holder takes the phone, so the next call cannot be placed. `answered` is false
  // afterwards only because `start` resets the line before it tries.
  const releasePhone = callLock.take("chat");
  await call.start("0240000001", "0120000001");
  expect(call.line.getSnapshot()).toMatchObject({ end: "notPlaced", answered: false });
  releasePhone?.();
  leave();
});

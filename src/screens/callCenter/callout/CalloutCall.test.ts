import { ScriptedLine } from "../../../testing/ScriptedLine";
import { prepareSandbox } from "../../../testing/sandbox";
import { CalloutCall } from "./CalloutCall";

const sandbox = prepareSandbox();

async function callCustomer() {
  const { token } = await sandbox.login("linh");
  const line = new ScriptedLine();
  const onNotPlaced = jest.fn();
  const call = new CalloutCall({
    ...{ token, getSipCore: () => line, notice: { title: "", text: "" }, onNotPlaced },
  });
  const leave = call.line.enter();
  await call.start("0240000001", "0120000001");
  expect(line.startCallout).toHaveBeenCalledWith({ phoneNumber: "0240000001_0_0_0120000001" });
  const getReports = async () => {
    const requests: { path: string; body: { action?: string; status?: string } }[] =
      await sandbox.received("");
    const aboutCalls = requests.filter(({ path }) => path.startsWith("/cc/"));
    return aboutCalls.map(({ path, body }) => [path.split("/").at(-1), body.action ?? body.status ?? ""]);
  };
  return { line, call, leave, getReports, onNotPlaced };
}

const conversationReports = [
  ["pickup", ""],
  ["log", "answered"],
];

test.each<[string, (customerCall: Awaited<ReturnType<typeof callCustomer>>) => unknown, string[][]]>([
  ["the customer refuses", ({ line }) => line.report("ringing", "busy"), [["log", "reject"]]],
  ["the agent gives up", ({ call }) => call.line.stop(), [["log", "terminated"]]],
  [
    "the agent ends a conversation",
    ({ line, call }) => {
      line.report("connected");
      return call.line.stop();
    },
    [...conversationReports, ["log", "terminated"], ["call", "success"]],
  ],
  [
    "a conversation breaks off",
    ({ line }) => line.report("connected", "invalid"),
    [...conversationReports, ["log", "end"], ["call", "success"]],
  ],
])("the course of a call is reported to the server in order: %s", async (_, endCall, expected) => {
  const customerCall = await callCustomer();
  await endCall(customerCall);
  while ((await customerCall.getReports()).length < expected.length)
    await new Promise((next) => setTimeout(next, 5));
  expect(await customerCall.getReports()).toEqual(expected);
  customerCall.leave();
});

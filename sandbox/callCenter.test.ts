/*
 * Plays calls over a SIP line that is built from the application's own classes, and checks what
 * the sandbox's call log says afterwards. `loginWithSipLine` logs in, decrypts the line's
 * password, connects and collects the statuses that the line reports. A test then causes an event
 * through `control` or the line, waits for a status where the next step depends on it, and reads
 * the latest log entry. Both tests disconnect the line in `finally`, so a failed expectation does
 * not leave it connected.
 */
import { createDecipheriv, pbkdf2Sync } from "node:crypto";
import type { SipCallResult } from "../src/libs/sip/callResults";
import { JsSipUserAgent } from "../src/libs/sip/jssip/JsSipUserAgent";
import { SipCore } from "../src/libs/sip/SipCore";
import { installBrowserGlobals, NodeMedia } from "../src/libs/sip/testing/nodeMedia";
import { sharedKey } from "./encryption";
import { prepareTestClient } from "./testClient";

installBrowserGlobals();

const { control, login, url } = prepareTestClient();

function decryptPassword(text: string): string {
  // The outer text is base64 around JSON. Inside, the salt and the IV are hexadecimal, while the
  // ciphertext is base64 again.
  const { ciphertext, salt, iv, iterations } = JSON.parse(Buffer.from(text, "base64").toString());
  // AES-256 takes a key of 32 bytes. Digest, iterations and length must equal those used for
  // encryption, or a different key results.
  const key = pbkdf2Sync(sharedKey, Buffer.from(salt, "hex"), iterations, 32, "sha512");
  const decipher = createDecipheriv("aes-256-cbc", key, Buffer.from(iv, "hex"));
  return decipher.update(ciphertext, "base64", "utf8") + decipher.final("utf8");
}

/** Logs an agent in and registers the SIP line, as the application does. */
async function loginWithSipLine() {
  const linh = await login("linh");
  const { sip_user: username, password } = linh.user.sip_account;
  const webSocketUrl = url("/sip").replace("http", "ws");
  const createUserAgent = async () => new JsSipUserAgent(webSocketUrl, new NodeMedia());
  const line = new SipCore({ webSocketUrl, createUserAgent });
  await line.init();
  await line.connect({
    authenticationData: { name: username, username, password: decryptPassword(password) },
  });
  const statuses: string[] = [];
  for (const name of ["CALLIN_START", "CALLIN_STATUS_CHANGED", "CALLOUT_STATUS_CHANGED"] as const) {
    const handler = (_: null, { status }: SipCallResult) => void statuses.push(status);
    line.listen({ name: `EVENT_NAME_ON_${name}` as const, handler });
  }
  // Statuses are collected from the start, so one that arrives before this call still counts.
  // Emptying the list afterwards keeps an earlier call's "ringing" from satisfying the wait for
  // the next one. It also drops statuses that followed the awaited one, so wait for them in the
  // order in which they occur.
  const waitForStatus = async (status: string) => {
    while (!statuses.includes(status)) await new Promise((resolve) => setTimeout(resolve, 5));
    statuses.length = 0;
  };
  const getLatestCall = async () => {
    const to_time = Math.floor(Date.now() / 1000);
    return (await linh.get(`/cc/calls?page=1&limit=1&from_time=-1000&to_time=${to_time}`)).data.data[0];
  };
  return { linh, line, waitForStatus, getLatestCall };
}

test("the call log and the customer's history show how a customer's call ended", async () => {
  const { linh, line, waitForStatus, getLatestCall } = await loginWithSipLine();
  const from = "0120000007";
  const ring = async () => {
    const { call } = await control("ring", { username: "linh", from, name: "Chị Sen" });
    await waitForStatus("ringing");
    return call;
  };
  try {
    await control("hang-up", { call: await ring() });
    await waitForStatus("ringing_stop");
    expect(await getLatestCall()).toMatchObject({
      type: "inbound",
      status: "missed",
      from,
      agent_fullname: "",
    });

    await ring();
    await line.declineCallin();
    expect(await getLatestCall()).toMatchObject({ status: "reject", agent_fullname: linh.user.fullname });

    // During a call with a colleague, the application declines a customer's call automatically. So the log shows the
    // customer's call as missed, not as rejected.
    await control("chat/ring", { username: "linh" });
    await ring();
    await line.declineCallin();
    expect(await getLatestCall()).toMatchObject({ status: "missed", agent_fullname: "" });
    await control("chat/hang-up", { username: "u1110" });

    await ring();
    await line.answerCallin();
    await waitForStatus("connected");
    await line.hangupCallin();
    expect(await getLatestCall()).toMatchObject({ status: "success", agent_fullname: linh.user.fullname });

    const { data: customer } = await linh.get(`/contacts?limit=1&phone=${from}`);
    expect(customer.fullname).toBe("Chị Sen");
    const { calls } = await linh.get(
      `/jobs/all/calls?limit=10&page=1&history=1&type=1&contact_id=${customer.id}`,
    );
    // Newest first, so the four calls above appear in reverse: answered, declined during the
    // colleague's call, declined, and hung up by the caller. What the call log names "missed" is
    // "not_answer" here.
    expect(calls.data.map(({ status }: { status: string }) => status)).toEqual([
      "success",
      "not_answer",
      "reject",
      "not_answer",
    ]);
  } finally {
    await line.disconnect();
  }
});

test("the call log shows a call to a customer with the status that the application reported", async () => {
  const { linh, line, waitForStatus, getLatestCall } = await loginWithSipLine();
  try {
    // The log entry below shows the first part of this text as `from` and the last part as `to`.
    const { call } = await line.startCallout({ phoneNumber: "0240000001_0_0_0120000001" });
    await waitForStatus("busy");
    // The line reported "busy", so finding "reject" in the log proves that the posted action
    // decides.
    await linh.post(`/cc/${call.callId}/log`, { action: "reject" });
    expect(await getLatestCall()).toMatchObject({
      type: "outbound",
      status: "reject",
      from: "0240000001",
      to: "0120000001",
      agent_fullname: linh.user.fullname,
    });
  } finally {
    await line.disconnect();
  }
});

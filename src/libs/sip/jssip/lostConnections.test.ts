/*
 * Checks what becomes of a call when the connection to the SIP server breaks, stalls or changes
 * while the call rings, talks or ends. A test brings the call to a certain state through `line`,
 * disturbs the connection or the server's messages through `line.sip`, `line.media` or
 * `line.connections`, and then waits for the outcome. What counts is mostly the server's record in
 * `line.sip.calls`: the agent's side may look finished long before the other side is released.
 * There, "cancelled" stands for a CANCEL that came in time, and "hung up by agent" for a call that
 * had been answered.
 */
import { wait } from "kit/sdk/timeout";
import { TestLine, waitUntil } from "../../../testing/TestLine";

// After a lost connection, JsSIP waits some seconds before it reconnects.
jest.setTimeout(15000);

let line: TestLine;

// Each test opens and connects its own line, so `calls[0]` is the first call of that test.
beforeEach(async () => {
  line = await TestLine.open();
  await line.connect();
});
afterEach(() => line.close());

test("a conversation continues after a lost connection, and its BYE is sent after the reconnect", async () => {
  await line.dial(5);
  await line.waitForAudio();
  line.sip.drop("1001");
  await waitUntil("the line is lost", () => !line.sip.isRegistered("1001"));
  // Gives a wrongly reported loss time to show. Without the pause, the next check could pass
  // before the state changes.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(line.core.stateControls).toMatchObject({ connected: true, onCall: true });
  await line.core.hangupCallout();
  // The agent has hung up, but the server cannot know it yet: the BYE waits in
  // `UnacknowledgedMessages` for the reconnect.
  expect(line.sip.calls[0]?.ending).toBeUndefined();
  await waitUntil("the contact's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
  await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"));
  await line.dial(5);
  await line.waitForAudio();
});

// The phone already rings, so the INVITE has had a response and its transaction has left the state
// "calling". The CANCEL only has to outlive the connection.
test("a ringing call that ends with its connection is cancelled after the reconnect", async () => {
  await line.dial(4);
  await line.waitForStatus("ringing");
  line.sip.drop("1001");
  await line.waitForStatus("busy");
  expect(line.statuses.at(-1)?.extra?._lastStatusCode).toBe("PJSIP_SC_TSX_TRANSPORT_ERROR");
  await waitUntil("the call is cancelled", () => line.sip.calls[0]?.ending === "cancelled");
});

// The ends take different ways to the same CANCEL. A lost connection runs the transaction's
// `onTransportError`, while `cancelPendingInvite`, meant for a logout, gets there through
// `timer_B`.
test.each([
  ["the connection is lost", () => line.sip.drop("1001")],
  ["the agent hangs up", () => line.hangUpAfter(6000)],
  ["the agent logs out", () => line.core.disconnect()],
])("a call without any response is cancelled when %s", async (_what, end) => {
  // Without any 1xx response the transaction stays in "calling", where JsSIP sends no CANCEL.
  // `cancelLostInvites` sets the state to "proceeding" just for the moment of the cancel.
  line.sip.quirks = { delayMs: 300, droppedMessages: /^SIP\/2.0 1/ };
  await line.dial(4);
  await waitUntil("the contact's phone rings", () => line.sip.calls.length);
  await end();
  await waitUntil("the call is cancelled", () => line.sip.calls[0]?.ending === "cancelled", 5000);
});

test("an INVITE without a response is cancelled after its timeout", async () => {
  const timers: { TIMER_B: number } = jest.requireActual("jssip/lib/Timers");
  // Must come before the call, whose INVITE starts the timer. The usual 32 seconds would exceed
  // the time limit of a test.
  jest.replaceProperty(timers, "TIMER_B", 500);
  line.sip.quirks = { droppedMessages: /^SIP\/2.0 1/ };
  await line.dial(4);
  await line.waitForStatus("busy");
  // Puts `TIMER_B` back, so that later INVITEs get their full time again.
  jest.restoreAllMocks();
  line.sip.quirks = {};
  await waitUntil("the call is cancelled", () => line.sip.calls[0]?.ending === "cancelled", 1000);
});

test("a call that got only a 100 response keeps the connection when it is cancelled", async () => {
  // The 100 response still arrives and moves the transaction to "proceeding", so an ordinary
  // CANCEL is possible over the existing connection.
  line.sip.quirks = { droppedMessages: /^SIP\/2.0 180/ };
  await line.dial(4);
  await waitUntil("the server has the call", () => line.sip.calls.length);
  // Lets the 100 response reach the line. If the agent hung up earlier, this would be the case of
  // an INVITE without any response.
  await wait(50);
  await line.hangUpAfter(6000);
  await waitUntil("the call is cancelled", () => line.sip.calls[0]?.ending === "cancelled");
  // A needless reconnect would need a moment to appear in `connections`.
  await wait(50);
  expect(line.connections).toHaveLength(1);
});

// The stored CANCEL comes too late for a contact who has answered. Only the BYE that `resend`
// sends in the early dialog ends this call, hence "hung up by agent" and not "cancelled".
test("a call that is answered during a lost connection is ended after the reconnect", async () => {
  await line.dial(5);
  await line.waitForStatus("ringing");
  line.sip.drop("1001");
  await waitUntil("the contact answers", () => line.sip.calls[0]?.answeredAt);
  expect(line.statuses.at(-1)?.status).toBe("busy");
  await waitUntil("the contact's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
});

test("a call that is answered while the agent hangs up is ended", async () => {
  await line.dial(5);
  await line.waitForStatus("ringing");
  line.sip.quirks = { delayMs: 300 };
  await waitUntil("the contact answers", () => line.sip.calls[0]?.answeredAt);
  // Proves that the messages cross: the server has the answer, but the delayed 200 response has
  // not reached the line. The CANCEL therefore meets an answered call, and `_is_canceled` makes
  // JsSIP respond to the late 200 with ACK and BYE.
  expect(line.statuses.at(-1)?.status).toBe("ringing");
  await line.core.hangupCallout();
  await waitUntil(
    "the contact's call is ended",
    () => line.sip.calls[0]?.ending === "hung up by agent",
    5000,
  );
});

// The line gets no error from a half-open connection, so the BYE seems sent but stays
// unacknowledged. The limit of 3 seconds is what checks "at once".
test("a BYE over a dead connection is resent at once when the application goes to the background", async () => {
  await line.dial(5);
  await line.waitForAudio();
  line.sip.makeHalfOpen("1001");
  await line.core.hangupCallout();
  line.media.setForeground(false);
  await waitUntil(
    "the contact's call is ended",
    () => line.sip.calls[0]?.ending === "hung up by agent",
    3000,
  );
});

// The restarted server does not know the call, so no ACK removes the stored rejection. It must not
// count as a reason for a new connection each time the application leaves the foreground.
test("a rejection that a restarted server never acknowledges causes no reconnect in the background", async () => {
  line.sip.ring("1001", { number: "0901234567" });
  await line.waitForStatus("ringing");
  await line.sip.close();
  await line.core.declineCallin();
  line.startSip();
  await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"));
  await new Promise((resolve) => setTimeout(resolve, 50));
  // Counted only after the reconnect that the restart itself makes necessary.
  const { length } = line.connections;
  for (const inView of [false, true, false]) {
    line.media.setForeground(inView);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  expect(line.connections).toHaveLength(length);
});

test("a BYE from an offline device is sent after the reconnect", async () => {
  await line.dial(5);
  await line.waitForAudio();
  line.connections.at(-1)?.pause();
  line.media.setOnline(false);
  await line.core.hangupCallout();
  // Being offline does not yet count as a lost line, and the call is over for the agent although
  // its BYE has not arrived.
  expect(line.core.stateControls).toMatchObject({ network: false, connected: true, onCall: false });
  line.media.setOnline(true);
  await waitUntil("the contact's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
  expect(line.core.stateControls.network).toBe(true);
});

test("after a call over a dead connection, the next call works", async () => {
  // For the response to the first ping.
  await new Promise((resolve) => setTimeout(resolve, 50));
  line.connections.at(-1)?.pause();
  await line.dial(5);
  await line.waitForStatus("connecting");
  await line.hangUpAfter(6000);
  await line.dial(5);
  await line.waitForAudio();
  // The INVITE of the first call never reached the server, so the only call there is the second
  // one.
  expect(line.sip.calls).toHaveLength(1);
});

test("a ringing call survives a change of network", async () => {
  await line.dial(5);
  await line.waitForStatus("ringing");
  // Kept from before the change, because `at(-1)` later returns the new connection.
  const connection = line.connections.at(-1);
  line.media.setOnline(true);
  await line.waitForStatus("connected");
  // Both conditions are needed: the registration alone could still be the old one, and a destroyed
  // connection alone does not show that a new one works.
  await waitUntil(
    "the line has a new connection",
    () => connection?.destroyed && line.sip.isRegistered("1001"),
  );
  await line.waitForAudio();
});

test("if the server rejects the registration during a conversation, the line is lost only after it", async () => {
  await line.dial(5);
  await line.waitForAudio();
  line.sip.quirks = { registerStatus: 403 };
  // Reporting "online" without having been offline stands for a change of network. It makes the
  // line register again, this time with a 403 response.
  line.media.setOnline(true);
  await waitUntil(
    "the registration is rejected",
    () => line.core.account?.registrationStatus === "PJSIP_SC_FORBIDDEN",
  );
  expect(line.core.stateControls.connected).toBe(true);
  await line.core.hangupCallout();
  await waitUntil("the line is lost", () => !line.core.stateControls.connected);
  await waitUntil("its connection is closed", () => line.connections.every(({ destroyed }) => destroyed));
});

test("a call that is answered and ended during a lost connection is ended for the caller", async () => {
  line.sip.ring("1001", { number: "0901234567" });
  await line.waitForStatus("ringing");
  line.sip.drop("1001");
  // From here on, the answer cannot reach the server before the reconnect. The call can still be
  // answered because `keepIncomingCall` keeps its transaction from ending with the connection.
  await waitUntil("the line is lost", () => !line.sip.isRegistered("1001"));
  await line.core.answerCallin();
  await line.waitForStatus("answered");
  await line.core.declineCallin();
  await waitUntil("the caller's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
});

test("a logout during a lost connection ends the call for the contact", async () => {
  await line.dial(5);
  await line.waitForAudio();
  line.sip.drop("1001");
  await waitUntil("the line is lost", () => !line.sip.isRegistered("1001"));
  await line.core.disconnect();
  await waitUntil("the contact's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
  // Delivering the BYE takes a new connection, but the line that logged out must not be registered
  // again by it.
  expect(line.sip.isRegistered("1001")).toBe(false);
});

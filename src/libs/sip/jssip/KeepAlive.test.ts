/*
 * Checks that a phone line notices a connection that is dead though it looks open, replaces it
 * without losing calls, and does not replace one whose server is merely slow or uncooperative. The
 * tests with a TestLine drive a whole line: `makeHalfOpen` kills the connection, `media` reports
 * changes of foreground and network, and the outcome is read from statuses, audio and the number
 * of connections. The KeepAlive tests feed SIP text to a single object through a fake transport
 * and a fake clock. Waits are chosen relative to the ping interval and timeout, so these have to
 * be changed together.
 */
import { wait } from "kit/sdk/timeout";
import { TestLine, waitUntil } from "../../../testing/TestLine";
import type { Transport } from "./jsSipInternals";
import { KeepAlive } from "./KeepAlive";
import { ServerTimeouts } from "./ServerTimeouts";

// After a lost connection, JsSIP waits some seconds before it reconnects.
jest.setTimeout(15000);

/**
 * Holds the line opened last. A test that opens a second one must close the first itself, because
 * `afterEach` sees only the current value.
 */
let line: TestLine;
afterEach(() => line.close());

describe("a dead connection", () => {
  const pingIntervalMs = 500;
  const pingTimeoutMs = 250;

  beforeEach(async () => {
    line = await TestLine.open({ pingIntervalMs, pingTimeoutMs });
    await line.connect();
    // For the response to the first ping.
    await wait(50);
  });

  test("is replaced even if it dies before the response to its first ping", async () => {
    await line.close();
    line = await TestLine.open({ pingIntervalMs, pingTimeoutMs });
    await line.connect();
    // No pause after `connect` here, unlike in `beforeEach`, so the connection can die while the
    // first ping is still unanswered.
    line.sip.makeHalfOpen("1001");
    await untilRinging();
  });

  /** Calls the agent until the phone rings. */
  const untilRinging = () =>
    waitUntil("a customer rings", () => {
      // A call sent over the dead connection is lost, so it is repeated at each check until a
      // status arrives. After that no further call is made, as it would be rejected as busy.
      if (line.statuses.length === 0) line.sip.ring("1001", { number: "0901234567" });
      return line.statuses[0]?.status === "ringing";
    });

  test("is replaced while the agent does nothing", async () => {
    line.sip.makeHalfOpen("1001");
    await untilRinging();
    expect(line.core.stateControls.connected).toBe(true);
  });

  test("is not replaced in the background, but when the application returns to the foreground", async () => {
    line.media.setForeground(false);
    line.sip.makeHalfOpen("1001");
    // 1500 ms, twice the interval plus the timeout: long enough for a ping to be due and to time
    // out if pings went on in the background.
    await wait(2 * (pingIntervalMs + pingTimeoutMs));
    expect(line.connections).toHaveLength(1);
    line.media.setForeground(true);
    await wait(pingTimeoutMs + 100);
    // The first connection and its replacement.
    expect(line.connections).toHaveLength(2);
    await untilRinging();
  });

  test("does not fail the next outgoing call", async () => {
    line.media.setForeground(false);
    line.sip.makeHalfOpen("1001");
    await wait(pingTimeoutMs);
    line.core.prepareCallout();
    await line.dial(5);
    await line.waitForAudio();
  });

  test("does not fail the next outgoing call if an old message is received late", async () => {
    // The delay must be set before the ping and removed before the new connection. The ping then
    // arrives after about 400 ms, some 100 ms after dialling starts at 300 ms, and must not pass
    // for a sign that the old connection works.
    line.sip.quirks = { delayMs: 400 };
    line.sip.ping("1001");
    line.media.setForeground(false);
    line.sip.makeHalfOpen("1001");
    line.sip.quirks = {};
    await wait(pingTimeoutMs + 50);
    await line.dial(5);
    await line.waitForAudio();
  });

  test.each([
    ["answers a customer", true, () => line.core.answerCallin(), () => line.waitForAudio()],
    ["calls a contact", false, () => line.dial(5), () => line.waitForAudio()],
    [
      "declines a call",
      true,
      () => line.core.declineCallin(),
      () => waitUntil("the customer is rejected", () => line.sip.calls[0]?.ending === "refused", 5000),
    ],
  ])("is replaced when the agent %s and leaves the application", async (_what, rings, press, result) => {
    if (rings) {
      line.sip.ring("1001", { number: "0901234567" });
      await line.waitForStatus("ringing");
    }
    line.media.setForeground(false);
    line.sip.makeHalfOpen("1001");
    await wait(pingTimeoutMs);
    line.media.setForeground(true);
    // Not awaited yet: the application has to go to the background while the operation is still
    // running.
    const operation = press();
    // 125 ms, half the timeout, so the agent leaves before a ping sent on the return can time out.
    await wait(pingTimeoutMs / 2);
    line.media.setForeground(false);
    await operation;
    await result();
  });

  test.each([
    ["by a ping", () => {}],
    ["by a change of network", () => line.media.setOnline(true)],
  ])("does not end an incoming call when it is detected %s", async (_how, notice) => {
    line.sip.ring("1001", { number: "0901234567" });
    await line.waitForStatus("ringing");
    line.media.setForeground(false);
    line.sip.makeHalfOpen("1001");
    // The network handler reconnects all accounts on any event, so reporting "online" again is
    // enough, even though the line was never offline.
    notice();
    await line.core.answerCallin();
    await line.waitForAudio();
  });

  test.each([
    ["hangs up", () => line.core.hangupCallout()],
    ["logs out", () => line.core.disconnect()],
  ])("does not keep the contact on the line when the agent %s", async (_what, end) => {
    await line.dial(5);
    await line.waitForAudio();
    line.media.setForeground(false);
    // The end of the call cannot get through on this connection. It reaches the server only over a
    // new one, hence the 5 seconds allowed below.
    line.sip.makeHalfOpen("1001");
    await end();
    await waitUntil(
      "the contact's call is ended",
      () => line.sip.calls[0]?.ending === "hung up by agent",
      5000,
    );
  });

  test("is not replaced after a logout during the reconnect", async () => {
    line.sip.quirks = { delayMs: 200 };
    line.media.setOnline(true);
    // Half the server's delay, so the logout comes while the reconnect still waits for a response.
    await wait(100);
    await line.core.disconnect();
    // Counted after the logout, since the reconnect itself may already have added a connection.
    const { length } = line.connections;
    await wait(1500);
    expect(line.connections).toHaveLength(length);
    expect(line.sip.isRegistered("1001")).toBe(false);
  });
});

test.each([
  ["returns", false],
  ["returns and declines a call", true],
])(
  "a registration that expired while the device slept is renewed when the agent %s",
  async (_when, rings) => {
    line = await TestLine.open();
    await line.connect();
    if (rings) {
      line.sip.ring("1001", { number: "0901234567" });
      await line.waitForStatus("ringing");
    }
    line.media.setForeground(false);
    line.sip.expireRegistration("1001");
    const anHourLater = Date.now() + 3_600_000;
    // Freezes the clock an hour ahead, as after a long sleep in which no timer ran.
    jest.spyOn(Date, "now").mockReturnValue(anHourLater);
    line.media.setForeground(true);
    // During a call the return to the foreground does not renew the registration; the end of the
    // call does. The decline must therefore happen while the clock is still ahead.
    if (rings) await line.core.declineCallin();
    jest.restoreAllMocks();
    await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"), 1000);
    // The renewal uses the existing connection, which was never broken.
    expect(line.connections).toHaveLength(1);
  },
);

describe("KeepAlive", () => {
  const hour = 3_600_000;
  let keepAlive: KeepAlive;
  let send: jest.Mock;
  // Looks up `ondata` at the time of the call, because KeepAlive puts its own handler there to
  // read incoming messages.
  const receive = (...lines: string[]) => transport.ondata({ message: lines.join("\r\n") });
  const transport = {
    via_transport: "WS",
    isConnected: () => true,
    ondata: (_data: { message: string }) => {},
  };

  beforeEach(() => {
    // Must come before KeepAlive is created. It also replaces `Date`, which lets the tests move
    // the clock with `setSystemTime`.
    jest.useFakeTimers();
    send = jest.fn();
    // The transport object is shared by the tests, so the handler left by the previous KeepAlive
    // is removed before a new one is attached.
    Object.assign(transport, { send, ondata: () => {} });
    const addresses = { account: "sip:1001@kestrel.example", server: "sip:kestrel.example", device: "abc" };
    const timeouts = new ServerTimeouts({
      pingIntervalMs: 50_000,
      pingTimeoutMs: 10_000,
      connectTimeoutMs: 10_000,
    });
    keepAlive = new KeepAlive(transport as unknown as Transport, addresses, timeouts, () => {});
  });
  afterEach(() => {
    keepAlive.cancelPings();
    jest.useRealTimers();
  });

  test("knows whether the last response is recent, also after the system clock was set back", () => {
    const pingAndRespond = () => {
      void keepAlive.ping();
      // Turns the sent request into its own response by swapping the first line, so the headers
      // that match the two stay equal.
      receive("SIP/2.0 200 OK", ...send.mock.lastCall[0].split("\r\n").slice(1));
    };
    const now = Date.now();
    pingAndRespond();
    expect(keepAlive.hasRecentResponse).toBe(true);
    jest.setSystemTime(now - hour);
    pingAndRespond();
    expect(keepAlive.hasRecentResponse).toBe(true);
    // The last response now dates from an hour ago. If the latest time ever seen were kept
    // instead, the first response would wrongly count as recent here.
    jest.setSystemTime(now);
    expect(keepAlive.hasRecentResponse).toBe(false);
  });

  test.each([
    ["in its contact", ["Contact: <sip:abc@x.invalid;transport=ws>;expires=600"]],
    [
      "in its contact, after another device",
      ["Contact: <sip:old@x.invalid>;expires=5, <sip:abc@x.invalid>;+sip.ice;expires=600"],
    ],
    ["in the Expires header", ["Contact: <sip:abc@x.invalid>;+sip.ice", "Expires: 600"]],
  ])("reads when the registration expires %s", (_where, lines) => {
    // The two empty strings produce the blank line that ends the headers. The contact to be read
    // is that of `abc`, the device given in `beforeEach`; the 5 seconds of `old` would make the
    // first check below fail.
    receive("SIP/2.0 200 OK", "CSeq: 2 REGISTER", ...lines, "", "");
    jest.setSystemTime(Date.now() + 290_000);
    expect(keepAlive.isRegistrationOld).toBe(false);
    // 310 of the 600 seconds have now passed, against 290 at the first check, so the registration
    // becomes old between these two points.
    jest.setSystemTime(Date.now() + 20_000);
    expect(keepAlive.isRegistrationOld).toBe(true);
  });
});

test("the registration of another device that expires soon does not renew that of this device", async () => {
  line = await TestLine.open();
  // Set before `connect` so that the response to the first registration already lists the other
  // device. As renewals are refused, a needless one would show as a lost registration.
  line.sip.quirks = { otherDevice: "<sip:old@device.invalid>;expires=5", refusesRenewals: true };
  await line.connect();
  const inAMinute = Date.now() + 60_000;
  jest.spyOn(Date, "now").mockReturnValue(inAMinute);
  line.media.setForeground(true);
  jest.restoreAllMocks();
  await wait(100);
  expect(line.core.stateControls.connected).toBe(true);
});

test.each([
  ["responds late", { delayMs: 200 }],
  ["ignores OPTIONS", { ignoresOptions: true }],
  ["rejects further registrations", { refusesRenewals: true }],
  ["rejects them and ignores OPTIONS", { refusesRenewals: true, ignoresOptions: true }],
])("pings end neither the connection nor a call if the server %s", async (_what, habits) => {
  // Shorter than the timeout of 500 ms, so the next ping can fall due while the previous one is
  // unanswered. The late responses, after 200 ms, are still in time.
  const pingIntervalMs = 300;
  line = await TestLine.open({ pingIntervalMs, pingTimeoutMs: 500 });
  await line.connect();
  // Set only after connecting, so the first registration succeeds normally.
  line.sip.quirks = habits;
  // Three intervals pass in each state, idle, ringing and talking, so that pings fall due in all
  // of them.
  await wait(3 * pingIntervalMs);
  line.sip.ring("1001", { number: "0901234567" });
  await line.waitForStatus("ringing");
  await wait(3 * pingIntervalMs);
  await line.core.answerCallin();
  await line.waitForAudio();
  await wait(3 * pingIntervalMs);
  await line.waitForAudio();
  await line.core.hangupCallin();
  await line.dial(5);
  await line.waitForAudio();
  expect(line.connections).toHaveLength(1);
  // The call in progress is the outgoing one, dialled after the incoming call was hung up.
  expect(line.core.stateControls).toMatchObject({ connected: true, onCall: true });
});

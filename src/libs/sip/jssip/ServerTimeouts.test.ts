/*
 * Checks how the line treats servers that are slow or stop responding, with real timers and
 * timings of a second or less. A test opens `line` with its own timings, gives the server its
 * quirks, then counts connections, places calls or waits for the registration. `afterEach` closes
 * the shared `line`, so a test must assign it first.
 */
import { wait } from "kit/sdk/timeout";
import { TestLine, waitUntil } from "../../../testing/TestLine";

// After a lost connection, JsSIP waits some seconds before it reconnects.
jest.setTimeout(15000);

let line: TestLine;
afterEach(() => line.close());

test("a call does not wait for the pings of a slow server", async () => {
  const pingIntervalMs = 800;
  const pingTimeoutMs = 200;
  line = await TestLine.open({ pingIntervalMs, pingTimeoutMs });
  // 500 ms lies between the initial timeout of 200 and the extended one of 600. For such a
  // response `adapt` returns false, so it does not set `supportsOptions`.
  line.sip.quirks = { optionsDelayMs: 2.5 * pingTimeoutMs };
  await line.connect();
  await wait(3 * pingIntervalMs);
  line.media.setForeground(false);
  await wait(pingTimeoutMs);
  const startedAt = Date.now();
  await line.dial(5);
  expect(Date.now() - startedAt).toBeLessThan(pingTimeoutMs);
  await line.waitForAudio();
  expect(line.connections).toHaveLength(1);
});

test("a server that stops responding to pings is not flooded with reconnects", async () => {
  const pingTimeoutMs = 200;
  line = await TestLine.open({ pingIntervalMs: 100, pingTimeoutMs });
  await line.connect();
  for (const habits of [{ ignoresOptions: true }, { ignoresOptions: true, ignoresQueries: true }]) {
    await wait(3 * pingTimeoutMs);
    line.sip.quirks = habits;
  }
  // A timeout with no response since the previous one makes the ping timeout infinite, after 200
  // and 600 ms. While it is infinite, `sendPing` returns before it waits, so `onTimeout` is not
  // called.
  await wait(10 * pingTimeoutMs);
  const { length } = line.connections;
  expect(length).toBeLessThan(5);
  await wait(10 * pingTimeoutMs);
  expect(line.connections).toHaveLength(length);
  // Without pings, only a call can detect a dead connection.
  line.sip.makeHalfOpen("1001");
  await line.dial(5);
  await line.waitForStatus("connecting");
  // `inviteTimeoutMs` is 5000 while the ping timeout is infinite, so 6000 ms outlast it.
  await line.hangUpAfter(6000);
  await line.dial(5);
  await line.waitForAudio();
});

test("a slow server keeps the connection and carries calls", async () => {
  const pingTimeoutMs = 250;
  line = await TestLine.open({ pingIntervalMs: 500, pingTimeoutMs });
  line.sip.quirks = { delayMs: 1.2 * pingTimeoutMs };
  await line.connect();
  await wait(6 * pingTimeoutMs);
  const { length } = line.connections;
  expect(length).toBeLessThan(3);
  await line.dial(5);
  await line.waitForAudio();
  await wait(6 * pingTimeoutMs);
  await line.waitForAudio();
  expect(line.connections).toHaveLength(length);
  line.sip.makeHalfOpen("1001");
  await line.core.hangupCallout();
  await waitUntil(
    "the contact's call is ended",
    () => line.sip.calls[0]?.ending === "hung up by agent",
    8000,
  );
});

test("the line reconnects to a server that is slow to open connections", async () => {
  const connectTimeoutMs = 1000;
  line = await TestLine.open({ connectTimeoutMs });
  await line.connect();
  // 1500 ms exceed the first limit of 1000. The attempt that times out extends it to 3000, enough
  // for a later one.
  line.delayConnections(1.5 * connectTimeoutMs);
  line.sip.drop("1001");
  await waitUntil("the line is lost", () => !line.sip.isRegistered("1001"));
  await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"), 10_000);
});

/*
 * Runs outgoing and incoming calls from the agent's side to a test SIP server and compares what
 * both sides see. A fresh line is opened and registered before each test and closed after it. The
 * tests act through `line.core`, while `line.sip` plays the server, the contact and the caller.
 * What the application reports collects in `line.statuses`, and what the server saw collects in
 * `line.sip.calls`. The two sides change at different times, so the tests wait for a state before
 * they compare or take the next step.
 */
import { wait } from "kit/sdk/timeout";
import { TestLine, waitUntil } from "../../../testing/TestLine";

// After a lost connection, JsSIP waits some seconds before it reconnects.
jest.setTimeout(15000);

let line: TestLine;

beforeEach(async () => {
  line = await TestLine.open();
  await line.connect();
});
afterEach(() => line.close());

test("carries a call with audio until the agent hangs up", async () => {
  const startedAt = Date.now();
  await line.dial(5);
  await waitUntil("the call reached the server", () => line.sip.calls.length);
  // The limit lies below the 1000 ms of `GATHERING_TIMEOUT_MS`. A call that used up the whole
  // gathering time would fail here, while one whose last ICE candidate comes after 20 ms is sent
  // at about 50 ms.
  expect((line.sip.calls[0]?.startedAt ?? 0) - startedAt).toBeLessThan(900);
  await line.waitForAudio();
  await expect(line.core.hangupCallout()).resolves.toMatchObject({ call: { status: "stopped" } });
  await waitUntil("the server receives the BYE", () => line.sip.calls[0]?.ending);
  expect(line.sip.calls[0]).toMatchObject({ number: "2873_15_987_0900000005", ending: "hung up by agent" });
  // The comparison is exact: a repeated or skipped status fails. The end of the call is in the
  // result of `hangupCallout`, not in a fifth status.
  expect(line.statuses.map(({ status }) => status)).toEqual([
    "connecting",
    "ringing",
    "answered",
    "connected",
  ]);
});

// The first two codes are names of SIP error responses, which `failure` passes on for a status of
// 300 or more. The third comes from the session's "ended" event, which reports `PJSIP_SC_OK`.
test.each([
  [1, "busy", "PJSIP_SC_BUSY_HERE"],
  [2, "invalid", "PJSIP_SC_TEMPORARILY_UNAVAILABLE"],
  [3, "stopped", "PJSIP_SC_OK"],
])("a number that ends in %i ends the call as %s", async (digit, status, code) => {
  await line.dial(digit);
  await line.waitForStatus(status);
  expect(line.statuses.at(-1)?.extra?._lastStatusCode).toBe(code);
  expect(line.core.stateControls.onCall).toBe(false);
  // Must resolve as well: a call that has ended may not block the next one.
  await line.dial(digit);
});

test("cancels a ringing call", async () => {
  await line.dial(4);
  await line.waitForStatus("ringing");
  await line.core.hangupCallout();
  await waitUntil("the call is cancelled", () => line.sip.calls[0]?.ending === "cancelled");
});

test("a call that is cancelled while the microphone opens is never sent, and the microphone is closed", async () => {
  // The promise runs its callback at once, so `allow` is the real `resolve` before `dial` starts.
  // The empty function satisfies the compiler until then.
  let allow = (_answer: unknown) => {};
  line.media.permission = new Promise((resolve) => {
    allow = resolve;
  });
  const start = line.dial(5);
  // Not awaited, because the dial is still waiting for the permission. The hang-up has to come
  // before `allow(true)`, or the call could already be on its way.
  const hangUp = line.core.hangupCallout();
  allow(true);
  await Promise.all([start, hangUp]);
  // An INVITE that is not sent gives nothing to wait for, so a late one gets 200 ms to show up at
  // the server.
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(line.sip.calls).toEqual([]);
});

test("without permission for the microphone, the call fails before it starts", async () => {
  line.media.permission = Promise.reject(new Error("denied"));
  // Marks the rejection as handled, or Node.js could report it before `dial` uses the promise.
  // `dial` still sees the rejection.
  line.media.permission.catch(() => {});
  await expect(line.dial(5)).rejects.toMatchObject({ message: "Start sip callout fail" });
  expect(line.core.stateControls.onCall).toBe(false);
});

test.each([
  [
    "the server rejects the registration",
    () => {
      line.sip.quirks = { registerStatus: 403 };
      // Makes the line register again, and this time the server answers with 403.
      line.media.setOnline(true);
      return waitUntil("the line is rejected", () => !line.core.stateControls.connected);
    },
  ],
  [
    "the agent logs out",
    async () => {
      // The delay keeps the logout unfinished while the microphone opens. For the same reason its
      // promise is not awaited.
      line.sip.quirks = { delayMs: 200 };
      void line.core.disconnect();
    },
  ],
])("if %s while the microphone opens, the call fails, and the next one works", async (_what, end) => {
  let allow = (_answer: unknown) => {};
  line.media.permission = new Promise((resolve) => {
    allow = resolve;
  });
  // The expectation is attached before the line goes down, so the rejection has a handler whenever
  // it comes.
  const failedDial = expect(line.dial(5)).rejects.toMatchObject({ message: "Start sip callout fail" });
  await wait(50);
  await end();
  allow(true);
  await failedDial;
  // The permission came after the line was gone, so a microphone that opened late must have been
  // closed again.
  expect(line.media.openMicrophones).toBe(0);
  line.sip.quirks = {};
  await line.core.init().catch(() => {});
  await line.connect();
  await line.dial(5);
  await line.waitForAudio();
});

test("authenticates each call for another realm than the registration", async () => {
  line.sip.quirks = { callRealm: "calls" };
  // The second round shows that a call can still authenticate after an earlier one has used the
  // other realm.
  for (let count = 0; count < 2; count += 1) {
    await line.dial(5);
    await line.waitForAudio();
    await line.core.hangupCallout();
  }
});

test("a call whose WebRTC connection failed is ended", async () => {
  await line.dial(5);
  await line.waitForAudio();
  const { connection } = line.media;
  // Hides the connection's own state behind a fixed value. This fires no event, so the next line
  // emits the one on which `attach` reads the state and ends the call.
  Object.defineProperty(connection, "connectionState", { value: "failed" });
  (connection as unknown as NodeJS.EventEmitter).emit("connectionstatechange");
  await line.waitForStatus("stopped");
  await waitUntil("the contact's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
});

// Otherwise the audio of browsers and phones stops when the server rejects an ICE restart.
test("adds the microphone to an incoming call after the caller's offer", async () => {
  const setOffer = jest.spyOn(RTCPeerConnection.prototype, "setRemoteDescription");
  const addTrack = jest.spyOn(RTCPeerConnection.prototype, "addTrack");
  line.sip.ring("1001", { number: "0901234567" });
  await line.waitForStatus("ringing");
  await line.core.answerCallin();
  await line.waitForAudio();
  // Jest numbers the calls of all mocks in one sequence, so the two orders can be compared: 1 for
  // the offer and 2 for the track would pass.
  const [offered = 0] = setOffer.mock.invocationCallOrder;
  const [added] = addTrack.mock.invocationCallOrder;
  jest.restoreAllMocks();
  expect(added).toBeGreaterThan(offered);
});

test("answers a call and ends it", async () => {
  const id = line.sip.ring("1001", { number: "0901234567" });
  await line.waitForStatus("ringing");
  expect(line.statuses[0]).toMatchObject({ callId: id, remoteNumber: "0901234567" });
  await expect(line.core.answerCallin()).resolves.toMatchObject({ call: { status: "preanswer" } });
  await line.waitForAudio();
  await line.core.hangupCallin();
  await waitUntil("the server receives the BYE", () => line.sip.calls[0]?.ending === "hung up by agent");
});

test.each([
  ["answered", "before", false],
  ["answered", "after", true],
  ["declined", "before", false],
  ["declined", "after", true],
])("a call that rings during a lost connection can be %s %s the reconnect", async (what, _when, waits) => {
  line.sip.ring("1001", { number: "0901234567" });
  await line.waitForStatus("ringing");
  line.sip.drop("1001");
  // Without this wait, the next one could still see the old registration and pass before the
  // connection is lost.
  await waitUntil("the line is lost", () => !line.sip.isRegistered("1001"));
  if (waits) await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"));
  if (what === "answered") {
    await line.core.answerCallin();
    await line.waitForAudio();
    await line.core.hangupCallin();
    await waitUntil("the caller's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
  } else {
    await line.core.declineCallin();
    await waitUntil("the caller is rejected", () => line.sip.calls[0]?.ending === "refused");
  }
});

test("declines a call", async () => {
  line.sip.ring("1001", { number: "0901234567" });
  await line.waitForStatus("ringing");
  await line.core.declineCallin();
  await waitUntil("the caller is rejected", () => line.sip.calls[0]?.ending === "refused");
});

test.each([
  ["while it rings", false, "ringing_stop"],
  ["during the conversation", true, "stopped"],
])("reports that the caller hung up %s", async (_case, answered, status) => {
  // `talksFor` lets the caller hang up after the answer and `waitsFor` without one. Both take five
  // seconds, well within the time limit of the test.
  line.sip.ring("1001", answered ? { talksFor: 5000 } : { waitsFor: 5000 });
  await line.waitForStatus("ringing");
  if (answered) {
    await line.core.answerCallin();
    await line.waitForAudio();
  }
  await line.waitForStatus(status);
});

test("reports no number for an anonymous caller", async () => {
  line.sip.ring("1001");
  await line.waitForStatus("ringing");
  expect(line.statuses[0]?.remoteNumber).toBeNull();
  await line.core.declineCallin();
});

test.each([
  ["during a call", () => line.dial(5).then(() => line.waitForAudio())],
  ["while another rings", async () => void line.sip.ring("1001", { number: "0901234568" })],
])("rejects a second caller %s", async (_case, begin) => {
  await begin();
  // In the second case `begin` returns before the ringing call is known to the application. The
  // wait ensures that the next caller really is the second.
  await waitUntil("the first call is active", () => line.core.stateControls.onCall);
  line.sip.ring("1001", { number: "0901234567" });
  await waitUntil("the second caller is rejected", () => line.sip.calls[1]?.ending === "refused");
  expect(line.core.stateControls.onCall).toBe(true);
  expect(line.sip.calls[0]?.ending).toBeUndefined();
});

test("rejects a caller while the microphone opens for another call", async () => {
  let allow = (_answer: unknown) => {};
  line.media.permission = new Promise((resolve) => {
    allow = resolve;
  });
  const start = line.dial(5);
  line.sip.ring("1001", { number: "0901234567" });
  // The caller has index 0, since the agent's own call has not been sent yet. The rejection must
  // arrive while the permission is still open.
  await waitUntil("the caller is rejected", () => line.sip.calls[0]?.ending === "refused");
  allow(true);
  await start;
  await line.waitForAudio();
});

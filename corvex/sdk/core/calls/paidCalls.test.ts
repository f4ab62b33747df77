/*
 * Plays paid calls in both directions between a connected core and the sandbox's phones, and
 * checks what the app is told, what the server receives and what remains on the device. Delegate
 * results queue up until a test takes them with `nextResult`, so a status that is left over from
 * an ended call comes before those of the next one. Commands to `control` make the server fail or
 * a phone ring, and some tests pass a packet straight to `Call.receive` to get a case that the
 * sandbox does not produce by itself. Nearly every scenario closes with the check that the device
 * is free again.
 */
import { wait } from "kit/sdk/timeout";
import { waitUntil } from "../../../../sandbox/waitUntil";
import { serviceTypes } from "../constants/serviceTypes";
import { prepareCores, type TestCore } from "../testing/testCores";

const { connect, control, packets, paidCalls } = prepareCores();

// The last digit of a number determines how the phone in the sandbox reacts: 1 is busy, 2 does not answer, 4 rings for
// a long time, 5 answers.
const phoneNumber = (digit: number) => `012000000${digit}`;

beforeEach(() => control("settings", { pace: 0.02 }));

/**
 * Waits until audio has flowed both ways: the device counts what it received, and the newest entry
 * of `paidCalls` what the phone heard. While that list is still empty, the count is 0 and the wait
 * goes on.
 */
async function expectConversation({ device }: TestCore) {
  await waitUntil(() => device.receivedAudioPackets >= 3);
  await waitUntil(async () => ((await paidCalls()).at(-1)?.heard.packets ?? 0) >= 3);
}

/**
 * Takes one queued result per expected status, so the order matters. Further statuses stay in the
 * queue unnoticed until something takes them.
 */
async function expectStatuses(core: TestCore, ...statuses: number[]) {
  for (const status of statuses)
    expect((await core.nextResult("onCalloutStatusChanged")).status).toBe(status);
}

/**
 * Does not wait, so the call data, the streams and the lock must already be reset when the
 * preceding step resolves.
 */
const expectNoCall = ({ core, device, callLock }: TestCore) =>
  expect([core.Call.callData, device.streams.size, callLock.isTaken]).toEqual([{ webRTC: {} }, 0, false]);

test("a call to a phone has audio in both directions, and is in the call logs afterwards", async () => {
  const linh = await connect("u1001");
  const numbers = { toPhoneNumber: phoneNumber(5), fromPhoneNumber: "02873000111" };
  // Null only means that the call was started. Its progress follows through
  // `onCalloutStatusChanged`.
  expect(await linh.core.startCallout({ ...numbers, tags: "job 101" })).toBeNull();
  await expectStatuses(linh, 183, 200);
  await expectConversation(linh);
  expect(await linh.core.stopCallout()).toBeNull();
  expectNoCall(linh);
  const log = await linh.nextResult("onPaidCallLogReturn");
  expect(log).toMatchObject({ ...numbers, tags: "job 101", callType: 1, callStatus: 0, userId: linh.userId });
  expect(log.recordUrl).toMatch(/^http/);
  const call = { callId: log.callId, to: numbers.toPhoneNumber };
  // `toMatchObject` tolerates extra fields, but the three packets must be the last ones sent, in
  // this order. Hence the check comes before the request for the call logs, which would send
  // another.
  expect((await packets()).slice(-3)).toMatchObject([
    {
      service: serviceTypes.CALLOUT_START_SEND,
      body: { ...call, from: numbers.fromPhoneNumber, tags: "job 101" },
    },
    { service: serviceTypes.CALLOUT_DATA_SEND, body: { ...call, sdp_candidate: expect.any(String) } },
    { service: serviceTypes.CALLOUT_STOP_SEND, body: call },
  ]);
  const { done, list } = await linh.core.getPaidCallLogs();
  expect(done).toBe(1);
  expect(list.find(({ callId }) => callId === log.callId)).toEqual(log);
});

// Nobody calls `stopCallout` here: the final status alone must release the device. Digit 1, for
// example, gives 0120000001, which reports 183 and then 486.
test.each([
  ["is busy", 1, 486],
  ["does not answer", 2, 480],
])("the call ends if the phone %s", async (_, digit, status) => {
  const linh = await connect("u1001");
  await linh.core.startCallout({ toPhoneNumber: phoneNumber(digit) });
  await expectStatuses(linh, 183, status);
  expectNoCall(linh);
});

test("a status that only some telephone companies send counts as ringing or busy", async () => {
  const linh = await connect("u1001");
  // This phone rings for a long time, which leaves time to pass in the two packets below before
  // its own next status.
  await linh.core.startCallout({ toPhoneNumber: phoneNumber(4) });
  await expectStatuses(linh, 183);
  const { callId } = linh.core.Call.callData;
  // The app should see 180 as 183, and 404 as 486, which also ends the call.
  for (const code of [180, 404]) {
    linh.core.Call.receive(serviceTypes.CALLOUT_DATA_STATUS_CHANGED, { callId, code });
  }
  await expectStatuses(linh, 183, 486);
  expectNoCall(linh);
});

// The first three share status 402 and differ only in `chargingError`, which becomes the status of
// the error. A 404 turns into -6, and the 500 stands for other failures, which give 0.
test.each([
  [-3, { status: 402, chargingError: -3 }, "The toPhoneNumber currently busy"],
  [-4, { status: 402, chargingError: -4 }, "Your account has not enough balance"],
  [-5, { status: 402, chargingError: -5 }, "The toPhoneNumber is not valid"],
  [-6, { status: 404 }, "The fromPhoneNumber is not valid"],
  [0, { status: 500 }, "Unknown error"],
])("a call that the server rejects fails with status %i", async (status, rejection, message) => {
  const linh = await connect("u1001");
  // The number belongs to a phone that answers, so the failure can come only from this refusal.
  await control("faults", { service: serviceTypes.CALLOUT_START_SEND, refuse: rejection });
  await expect(linh.core.startCallout({ toPhoneNumber: phoneNumber(5) })).rejects.toEqual({
    code: "ERR_UNEXPECTED_RECEIVED_DATA",
    status,
    message,
  });
  expectNoCall(linh);
});

test("a call ends if the server does not respond", async () => {
  // The shorter timeout lets the ignored request fail quickly.
  const linh = await connect("u1001", { requestTimeout: 300 });
  await control("faults", { service: serviceTypes.CALLOUT_START_SEND, ignore: true });
  const call = linh.core.startCallout({ toPhoneNumber: phoneNumber(5) });
  await expect(call).rejects.toMatchObject({ code: "ERR_REQUEST_TIMEOUT" });
  expectNoCall(linh);
});

test("a malformed number is rejected before anything is sent", async () => {
  const linh = await connect("u1001");
  await expect(linh.core.startCallout({ toPhoneNumber: "0901 234" })).rejects.toEqual({
    code: "ERR_UNEXPECTED_SEND_DATA",
    message: "toPhoneNumber must be phone number string",
  });
  // The space in the number is enough to fail the check, and no start packet may have left the
  // device by then.
  expect(await packets(serviceTypes.CALLOUT_START_SEND)).toEqual([]);
});

test("a call that is cancelled before the server dials does not affect the next one", async () => {
  const linh = await connect("u1001", { requestTimeout: 500 });
  // The permission takes 50 and the call is stopped after 20, so the first call is cancelled while
  // it still waits for the microphone. The second call starts during the same wait.
  linh.device.permission = wait(50);
  void linh.core.startCallout({ toPhoneNumber: phoneNumber(5) });
  await wait(20);
  await linh.core.stopCallout();
  await linh.core.startCallout({ toPhoneNumber: phoneNumber(5) });
  await expectStatuses(linh, 183, 200);
  // Waits longer than the request timeout of 500, so that a timer left over from the first call
  // would have fired by now and ended the second.
  await wait(600);
  expect(linh.core.Call.callData.callStatus).toBe(200);
  // A second packet would mean that the cancelled call went on once the permission arrived.
  expect((await packets(serviceTypes.CALLOUT_DATA_SEND)).length).toBe(1);
});

test("a connection that fails after the call has ended does not end the next call", async () => {
  const linh = await connect("u1001");
  await linh.core.startCallout({ toPhoneNumber: phoneNumber(4) });
  await expectStatuses(linh, 183);
  const { callId } = linh.core.Call.callData;
  const [connection] = linh.device.connections;
  // Makes the connection fail as soon as the answer below is applied to it.
  if (connection) connection.setRemoteDescription = () => Promise.reject(new Error("Closed"));
  linh.core.Call.receive(serviceTypes.CALLOUT_DATA_STATUS_CHANGED, { callId, code: 200, sdp_candidate: "" });
  // Follows without an await in between, so the rejection is handled only after the call has begun
  // to stop.
  await linh.core.stopCallout();
  await linh.core.startCallout({ toPhoneNumber: phoneNumber(5) });
  // The first 200 is still from the ended call, whose 183 was taken above. The other two belong to
  // the new call.
  await expectStatuses(linh, 200, 183, 200);
});

test("a lost socket ends a call only before the server has accepted it", async () => {
  const linh = await connect("u1001", { autoReconnect: true, autoReconnectIntervalTime: 50 });
  // With a count of 1, only the first attempt loses its socket, and the call after the reconnect
  // gets through.
  await control("faults", { service: serviceTypes.CALLOUT_START_SEND, drop: "before", count: 1 });
  const notConnectedError = { code: "ERR_SOCKET_NOT_CONNECTED" };
  await expect(linh.core.startCallout({ toPhoneNumber: phoneNumber(5) })).rejects.toMatchObject(
    notConnectedError,
  );
  expectNoCall(linh);
  await linh.nextResult("onAutoReconnected");
  await linh.core.startCallout({ toPhoneNumber: phoneNumber(5) });
  await expectStatuses(linh, 183, 200);
  // This time the server has already accepted the call, so it must outlast the lost socket.
  await control("drop");
  await linh.nextResult("onAutoReconnected");
  await expectConversation(linh);
});

describe("a call from a phone", () => {
  const from = phoneNumber(5);
  const to = "0240000001";

  // Resolves once the app knows of the call, so a test can answer or reject it straight away.
  async function ring(core: TestCore) {
    await control("ring", { username: "linh", phone: from });
    expect(await core.nextResult("onCallinStart")).toEqual({ fromPhoneNumber: from, toPhoneNumber: to });
  }

  /** Checks the status packets that the user's device has sent since the call rang. */
  async function expectSentStatuses(...statuses: object[]) {
    const call = { callId: expect.any(Number), callType: 1, destination: from, phonenumber: to };
    const sent = await packets(serviceTypes.CALLIN_STATUS_CHANGED);
    // A status may override the common fields: `{ code: 486, destination: phoneNumber(6) }`
    // replaces the destination `from`. The leading 183 is what the device sends by itself when it
    // rings.
    expect(sent.map(({ body }) => body)).toEqual(
      [{ code: 183 }, ...statuses].map((status) => ({ ...call, ...status })),
    );
  }

  test("is answered and ended by the user", async () => {
    const linh = await connect("u1001");
    await ring(linh);
    // The second answer comes while the first is still in progress. It resolves too, but must not
    // send another 200 or clear the tags, as the sent statuses below show.
    const [first, second] = [linh.core.answerCallin({ tags: "vip" }), linh.core.answerCallin()];
    expect(await Promise.all([first, second])).toEqual([null, null]);
    await expectConversation(linh);
    await linh.core.stopCallin();
    expectNoCall(linh);
    expect(await linh.nextResult("onPaidCallLogReturn")).toMatchObject({
      fromPhoneNumber: from,
      toPhoneNumber: to,
      tags: "vip",
      callType: 2,
      callStatus: 0,
    });
    // The 700 repeats the tags of the answer, although `stopCallin` was given none.
    await expectSentStatuses(
      { code: 200, tags: "vip", sdp_candidate: expect.any(String) },
      { code: 700, tags: "vip" },
    );
  });

  test.each([
    ["rejected", { code: 702, tags: "spam" }, ({ core }: TestCore) => core.rejectCallin({ tags: "spam" })],
    [
      "not answered",
      { code: 403, tags: "vip" },
      ({ core }: TestCore) => core.notAnsweredCallin({ tags: "vip" }),
    ],
    ["stopped while it rings", { code: 700, tags: null }, ({ core }: TestCore) => core.stopCallin()],
  ])("can be %s", async (_, status, end) => {
    const linh = await connect("u1001");
    await ring(linh);
    // The server may repeat the packet, for example after a reconnect.
    const { callId } = linh.core.Call.callData;
    // A repeated start must not make the device send a second 183, which `expectSentStatuses`
    // would find.
    linh.core.Call.receive(serviceTypes.CALLIN_START, { callId, from, to, sdp_candidate: "v=0" });
    await end(linh);
    expectNoCall(linh);
    await linh.nextResult("onPaidCallLogReturn");
    await expectSentStatuses(status);
  });

  test("ends without an error if the caller hangs up before the microphone opens", async () => {
    const linh = await connect("u1001");
    // This permission is never granted, so `onCallinStart` cannot be awaited. The taken lock shows
    // instead that the call has reached the device.
    linh.device.permission = new Promise(() => {});
    await control("ring", { username: "linh", phone: from });
    await waitUntil(() => linh.callLock.isTaken);
    await control("hang-up", { phone: from });
    expect((await linh.nextResult("onCallinStatusChanged")).status).toBe(702);
    // A request that still succeeds shows that the connection works after the hang-up.
    await linh.core.changeApplicationState({ state: 2 });
    expectNoCall(linh);
    expect(linh.countCalls("onCallinStart")).toBe(0);
  });

  test("rings on all devices of the user, until one of them answers", async () => {
    const [phone, tablet] = [await connect("u1001"), await connect("u1001")];
    await ring(phone);
    await tablet.nextResult("onCallinStart");
    await tablet.core.answerCallin();
    // Skips what the user's other device reported before its answer, such as its ringing. Only the
    // 200 tells this device that the call was taken elsewhere.
    while ((await phone.nextResult("onCallinStatusChangedByMe")).status !== 200);
    expectNoCall(phone);
    await expectConversation(tablet);
  });

  test("ends when the caller hangs up, and meanwhile other callers are rejected as busy", async () => {
    const linh = await connect("u1001");
    await ring(linh);
    await control("ring", { username: "linh", phone: phoneNumber(6) });
    // The log of the second caller shows that this call is over, while the first one still rings.
    expect((await linh.nextResult("onPaidCallLogReturn")).fromPhoneNumber).toBe(phoneNumber(6));
    await expectSentStatuses({ code: 486, destination: phoneNumber(6) });
    await control("hang-up", { phone: from });
    expect((await linh.nextResult("onCallinStatusChanged")).status).toBe(702);
    expectNoCall(linh);
  });
});

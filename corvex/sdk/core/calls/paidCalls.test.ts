import { wait } from "kit/sdk/timeout";
import { waitUntil } from "../../../../sandbox/waitUntil";
import { serviceTypes } from "../constants/serviceTypes";
import { prepareCores, type TestCore } from "../testing/testCores";

const { connect, control, packets, paidCalls } = prepareCores();

// The last digit of a number determines how the phone in the sandbox reacts: 1 is busy, 2 does not answer, 4 rings for
// a long time, 5 answers.
const phoneNumber = (digit: number) => `012000000${digit}`;

beforeEach(() => control("settings", { pace: 0.02 }));

async function expectConversation({ device }: TestCore) {
  await waitUntil(() => device.receivedAudioPackets >= 3);
  await waitUntil(async () => ((await paidCalls()).at(-1)?.heard.packets ?? 0) >= 3);
}

async function expectStatuses(core: TestCore, ...statuses: number[]) {
  for (const status of statuses)
    expect((await core.nextResult("onCalloutStatusChanged")).status).toBe(status);
}

const expectNoCall = ({ core, device, callLock }: TestCore) =>
  expect([core.Call.callData, device.streams.size, callLock.isTaken]).toEqual([{ webRTC: {} }, 0, false]);

test("a call to a phone has audio in both directions, and is in the call logs afterwards", async () => {
  const linh = await connect("u1001");
  const numbers = { toPhoneNumber: phoneNumber(5), fromPhoneNumber: "02873000111" };
  expect(await linh.core.startCallout({ ...numbers, tags: "job 101" })).toBeNull();
  await expectStatuses(linh, 183, 200);
  await expectConversation(linh);
  expect(await linh.core.stopCallout()).toBeNull();
  expectNoCall(linh);
  const log = await linh.nextResult("onPaidCallLogReturn");
  expect(log).toMatchObject({ ...numbers, tags: "job 101", callType: 1, callStatus: 0, userId: linh.userId });
  expect(log.recordUrl).toMatch(/^http/);
  const { done, list } = await linh.core.getPaidCallLogs();
  expect(done).toBe(1);
  expect(list.find(({ callId }) => callId === log.callId)).toEqual(log);
});

test.each([
  ["is busy", 1, 486],
  ["does not answer", 2, 480],
])("the call ends if the phone %s", async (_, digit, status) => {
  const linh = await connect("u1001");
  await linh.core.startCallout({ toPhoneNumber: phoneNumber(digit) });
  await expectStatuses(linh, 183, status);
  expectNoCall(linh);
});

test("malformed numbers and numbers that the server rejects cause different errors", async () => {
  const linh = await connect("u1001");
  await expect(linh.core.startCallout({ toPhoneNumber: "12" })).rejects.toEqual({
    code: "ERR_UNEXPECTED_RECEIVED_DATA",
    status: -5,
    message: "The toPhoneNumber is not valid",
  });
  expectNoCall(linh);
  await expect(linh.core.startCallout({ toPhoneNumber: "0901 234" })).rejects.toEqual({
    code: "ERR_UNEXPECTED_SEND_DATA",
    message: "toPhoneNumber must be phone number string",
  });
});

test("a call that is cancelled before the server dials does not affect the next one", async () => {
  const linh = await connect("u1001", { requestTimeout: 500 });
  linh.device.permission = wait(50);
  void linh.core.startCallout({ toPhoneNumber: phoneNumber(5) });
  await wait(20);
  await linh.core.stopCallout();
  await linh.core.startCallout({ toPhoneNumber: phoneNumber(5) });
  await expectStatuses(linh, 183, 200);
  await wait(600);
  expect(linh.core.Call.callData.callStatus).toBe(200);
  expect((await packets(serviceTypes.CALLOUT_DATA_SEND)).length).toBe(1);
});

test("a lost socket ends a call only before the server has accepted it", async () => {
  const linh = await connect("u1001", { autoReconnect: true, autoReconnectIntervalTime: 50 });
  await control("faults", { service: serviceTypes.CALLOUT_START_SEND, drop: "before", count: 1 });
  const notConnectedError = { code: "ERR_SOCKET_NOT_CONNECTED" };
  await expect(linh.core.startCallout({ toPhoneNumber: phoneNumber(5) })).rejects.toMatchObject(
    notConnectedError,
  );
  expectNoCall(linh);
  await linh.nextResult("onAutoReconnected");
  await linh.core.startCallout({ toPhoneNumber: phoneNumber(5) });
  await expectStatuses(linh, 183, 200);
  await control("drop");
  await linh.nextResult("onAutoReconnected");
  await expectConversation(linh);
});

describe("a call from a phone", () => {
  const from = phoneNumber(5);

  async function ring(core: TestCore) {
    await control("ring", { username: "linh", phone: from });
    expect((await core.nextResult("onCallinStart")).fromPhoneNumber).toBe(from);
  }

  test("is answered and ended by the user", async () => {
    const linh = await connect("u1001");
    await ring(linh);
    const [first, second] = [linh.core.answerCallin({ tags: "vip" }), linh.core.answerCallin()];
    expect(await Promise.all([first, second])).toEqual([null, null]);
    await expectConversation(linh);
    await linh.core.stopCallin();
    expectNoCall(linh);
    expect(await linh.nextResult("onPaidCallLogReturn")).toMatchObject({
      tags: "vip",
      callType: 2,
      callStatus: 0,
    });
  });

  test.each([
    ["rejected", 702, ({ core }: TestCore) => core.rejectCallin({ tags: "spam" })],
    ["not answered", 403, ({ core }: TestCore) => core.notAnsweredCallin()],
    ["stopped while it rings", 700, ({ core }: TestCore) => core.stopCallin()],
  ])("can be %s", async (_, code, end) => {
    const linh = await connect("u1001");
    await ring(linh);
    await end(linh);
    expectNoCall(linh);
    await linh.nextResult("onPaidCallLogReturn");
    expect((await paidCalls()).at(-1)?.code).toBe(code);
  });

  test("ends when the caller hangs up, and meanwhile other callers are rejected as busy", async () => {
    const linh = await connect("u1001");
    await ring(linh);
    await control("ring", { username: "linh", phone: phoneNumber(6) });
    expect((await linh.nextResult("onPaidCallLogReturn")).fromPhoneNumber).toBe(phoneNumber(6));
    await control("hang-up", { phone: from });
    expect((await linh.nextResult("onCallinStatusChanged")).status).toBe(702);
    expectNoCall(linh);
  });
});

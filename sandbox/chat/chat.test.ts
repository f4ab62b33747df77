/*
 * Tests the chat sandbox from the outside. Test devices log in and exchange packets with the
 * server, while `control` changes its settings, presence and faults or reads its calls. To show
 * that a packet was not sent, the tests first complete another request and then check `hasUnread`,
 * which avoids a fixed waiting time.
 */
import { createHash } from "node:crypto";
import { unzipSync } from "fflate";
import { readSetting } from "../readSetting";
import { ContactVoice } from "../sip/ContactVoice";
import { prepareTestClient } from "../testClient";
import { waitUntil } from "../waitUntil";
import { services } from "./protocol";
import { TestDevice } from "./TestDevice";

const { control, url } = prepareTestClient();
const devices: TestDevice[] = [];

/**
 * The device is recorded before any login, so `afterEach` also closes it if the login or a later
 * expectation fails.
 */
function createDevice(): TestDevice {
  const device = new TestDevice(url(""));
  devices.push(device);
  return device;
}

async function connect(username: string): Promise<TestDevice> {
  const device = createDevice();
  await device.login(username);
  return device;
}

/**
 * Looks at page 1 only. The result is undefined if the chat is not on it, which the callers count
 * as 0 unread messages.
 */
const conversationWith = async (device: TestDevice, chatId: number) => {
  const { list } = await device.sendRequest(services.conversations, { page: 1, lastCreated: Date.now() });
  return (list as { chatId: number; unread: number; lastMsg: { msg?: string } }[]).find(
    (conversation) => conversation.chatId === chatId,
  );
};

afterEach(() => {
  // `splice(0)` empties the shared list while handing over its devices, so the next test starts
  // with none. A device that a test has closed itself is closed a second time here.
  for (const device of devices.splice(0)) device.close();
});

test("rejects tokens that were encrypted with another key", async () => {
  const device = createDevice();
  expect(await device.login("u1001", Buffer.alloc(256, 7).toString("base64"))).toBe("");
  device.send(services.conversations, { page: 1, lastCreated: Date.now() });
  // This request is sent after the one for the conversations. Once its reply is here, a reply to
  // the earlier request would have arrived as well.
  await device.sendRequest(services.serverAddress, {});
  expect(device.hasUnread(services.conversations)).toBe(false);
});

test("stores messages to offline users, and sends delivery and read receipts", async () => {
  const linh = await connect("u1001");
  const nam = await connect("u1002");
  // The count is taken first because the conversation may already have unread messages. From 0,
  // the test expects 1 after the new message and 0 again after it has been seen.
  const before = await conversationWith(nam, linh.userId);
  // Nam has to be disconnected before the message is sent. Otherwise it would be delivered live
  // and the test would not cover storage.
  nam.close();
  await linh.sendRequest(services.sendTextToUser, { msgId: 5, to: nam.userId, msg: "Em về chưa?" });

  const phone = await connect("u1002");
  const after = await conversationWith(phone, linh.userId);
  expect(after).toMatchObject({ unread: (before?.unread ?? 0) + 1, lastMsg: { msg: "Em về chưa?" } });

  const seen = { type: 1, chatId: linh.userId, senderId: linh.userId, msgId: 5 };
  phone.send(services.deliveredToUser, { to: linh.userId, msgId: 5 });
  expect(await linh.waitForPacket(services.deliveredToUser)).toEqual({ from: nam.userId, msgId: 5 });
  // Waiting for the reply ensures that the server has handled the receipt before the unread count
  // is read again below.
  await phone.sendRequest(services.seen, seen);
  expect(await linh.waitForPacket(services.seen)).toMatchObject({ from: nam.userId, msgId: 5 });
  expect(await conversationWith(phone, linh.userId)).toMatchObject({ unread: before?.unread ?? 0 });
});

test("stores a message only once if it is resent after a lost response", async () => {
  const linh = await connect("u1001");
  const nam = await connect("u1002");
  const message = { msgId: 8, to: nam.userId, msg: "Một lần thôi" };
  await control("chat/faults", {
    service: services.sendTextToUser,
    username: "linh",
    count: 1,
    drop: "after",
  });
  // Uses `send` because the fault drops the connection, so there is no reply to wait for. With
  // `count: 1` the fault is used up here, and the resend below gets through.
  linh.send(services.sendTextToUser, message);
  await linh.waitForDisconnect();
  const reconnected = await connect("u1001");
  expect(await reconnected.sendRequest(services.sendTextToUser, message)).toMatchObject({ r: 1, msgId: 8 });
  expect(await nam.waitForPacket(services.textFromUser)).toMatchObject({ msg: "Một lần thôi" });
  // The first copy has been received above. This round trip gives a second copy time to arrive
  // before the check.
  await reconnected.sendRequest(services.conversations, { page: 1, lastCreated: Date.now() });
  expect(nam.hasUnread(services.textFromUser)).toBe(false);
});

test("simulates colleagues who read, type and answer", async () => {
  await control("chat/settings", { pace: 0.05 });
  const linh = await connect("u1001");
  await linh.sendRequest(services.sendTextToUser, { msgId: 6, to: 51110, msg: "Kiệt ơi?" });
  expect(await linh.waitForPacket(services.seen)).toMatchObject({ from: 51110, msgId: 6 });
  // `toEqual` allows no fields besides `from`, whereas the checks around it ignore additional
  // fields.
  expect(await linh.waitForPacket(services.typingToUser)).toEqual({ from: 51110 });
  expect(await linh.waitForPacket(services.textFromUser)).toMatchObject({ from: 51110 });
});

test("sends group messages only to current members", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  const { group } = await linh.sendRequest(services.createGroup, {
    msgId: 1,
    type: 0,
    name: "Ca tối",
    members: [nam.userId],
  });
  expect(await nam.waitForPacket(services.groupCreated)).toMatchObject({
    group,
    name: "Ca tối",
    from: linh.userId,
  });
  // Both the reply and Linh's notification are awaited, so Nam is no longer a member when the next
  // message is sent.
  await nam.sendRequest(services.leaveGroup, { msgId: 2, group, leaveUser: nam.userId });
  expect(await linh.waitForPacket(services.leftGroup)).toMatchObject({ group, leaveUser: nam.userId });
  await linh.sendRequest(services.sendToGroup, { msgId: 3, group, msg: "Còn ai không?" });
  // Passes with any result other than `r: 1`. The reply also comes after Linh's message was
  // handled, so a copy wrongly sent to Nam would be there for the last check.
  expect(await nam.sendRequest(services.sendToGroup, { msgId: 4, group, msg: "Còn" })).not.toMatchObject({
    r: 1,
  });
  expect(nam.hasUnread(services.groupMessage)).toBe(false);
});

describe("calls", () => {
  /** Calls a colleague. Returns the caller's end of the audio connection. */
  const callColleague = async (device: TestDevice, to: number) => {
    // The caller has to apply the colleague's answer and close this voice, because `afterEach`
    // closes only devices.
    const voice = new ContactVoice();
    const sdp = { type: "offer", sdp: await voice.createOffer() };
    device.send(services.callStart, { callId: 77, mediaType: 1, to, sdp });
    return voice;
  };

  test("reach a colleague who comes online in time, with audio in both directions", async () => {
    const linh = await connect("u1001");
    const voice = await callColleague(linh, 51105);
    // After this reply the server has handled the call start too. The colleague is still away, so
    // `FreeCalls` keeps the call pending and sends no status.
    await linh.sendRequest(services.applicationState, { state: 1 });
    expect(linh.hasUnread(services.callStatus)).toBe(false);
    await control("chat/presence", { username: "u1105", online: true });
    expect(await linh.waitForPacket(services.callStatus)).toEqual({ callId: 77, status: 180 });
    expect(await linh.waitForPacket(services.callStatus)).toEqual({ callId: 77, status: 200 });
    // The answer to the offer comes as call data, separately from status 200. Audio can flow only
    // after `receiveAnswer` has applied it.
    const { data } = await linh.waitForPacket(services.callData);
    await voice.receiveAnswer((data as { sdp: string }).sdp);
    voice.startSpeaking();
    // Proves the direction from the colleague to the caller. The loudness in the call record below
    // proves the other one, as it is measured on what the colleague heard.
    await waitUntil(() => voice.heard.packets >= 20);
    const { calls } = await control("chat/calls");
    expect(calls[0].heard.loudest).toBeGreaterThan(1000);
    linh.send(services.callStatus, { callId: 77, to: 51105, status: 700 });
    await voice.close();
  });

  test("end with status 400 if the colleague stays offline", async () => {
    // Status 400 comes from the response timeout in `FreeCalls`, nominally 30 s, so the pace is
    // set before the call starts that timer.
    await control("chat/settings", { pace: 0.002 });
    const linh = await connect("u1001");
    const voice = await callColleague(linh, 51105);
    expect(await linh.waitForPacket(services.callStatus)).toEqual({ callId: 77, status: 400 });
    await voice.close();
  });
});

describe("files", () => {
  const upload = async (salt: string, content: string, name: string) => {
    const form = new FormData();
    const fields = { uid: "51001", msgId: "9" };
    // The order of the parts matters: with the salt "wrong", the hashed text is "9wrong51001".
    const hash = createHash("md5").update(`${fields.msgId}${salt}${fields.uid}`).digest("hex");
    for (const [field, value] of Object.entries({ ...fields, hash })) form.append(field, value);
    form.append("file", new Blob([content], { type: "text/html" }), name);
    return (await fetch(url("/api/uploadmessagefile"), { method: "POST", body: form })).json();
  };

  test("are stored only with the right hash, and browsers download HTML files instead of opening them", async () => {
    expect(await upload("wrong", "x", "a.html")).toEqual({ status: 1001 });
    const salt = readSetting("EXPO_PUBLIC_CORVEX_FILE_SALT");
    const { status, data } = await upload(salt, "<b>x</b>", "Bảng.html");
    expect(status).toBe(1000);
    const file = await fetch(data);
    expect(await file.text()).toBe("<b>x</b>");
    expect(file.headers.get("content-disposition")).toBe("attachment");
    // The hash is right this time, so status 1009 can only come from the injected reply.
    await control("faults", { path: "/api/uploadmessagefile", count: 1, reply: { status: 1009 } });
    expect(await upload(salt, "x", "a.txt")).toEqual({ status: 1009 });
  });

  test("include a PDF whose cross-reference table has the right offsets", async () => {
    const reply = await fetch(url(`/chat/files/sample/${encodeURIComponent("Bảng giá tháng này.pdf")}`));
    // Latin-1 turns each byte into one character, so positions in the string equal the byte
    // offsets in the PDF. UTF-8 decoding would shift them.
    const text = Buffer.from(await reply.arrayBuffer()).toString("latin1");
    const table = text.slice(Number(text.match(/startxref\n(\d+)/)?.[1]));
    expect(table).toMatch(/^xref\n0 6\n/);
    // The table has entries for objects 0 to 5. Entry 0 is marked as free with `f`, so the pattern
    // finds the five objects in use.
    const offsets = [...table.matchAll(/^(\d{10}) 00000 n $/gm)].map(([, offset]) => Number(offset));
    expect(offsets.map((offset) => text.slice(offset, offset + 7))).toEqual(
      [1, 2, 3, 4, 5].map((number) => `${number} 0 obj`),
    );
    for (const [stream, length] of text.matchAll(/\/Length (\d+)>>stream\n/g)) {
      const start = text.indexOf(stream) + stream.length;
      // The length excludes the line break before `endstream`. If the content starts at 300 and
      // has length 40, that line break must be at 340.
      expect(text.slice(start + Number(length)).startsWith("\nendstream")).toBe(true);
    }
  });

  test("include sticker packs with one folder each", async () => {
    const linh = await connect("u1001");
    const { packets } = await linh.sendRequest(services.stickerPacks, { default: 1 });
    const [pack] = packets as { url: string }[];
    const archive = unzipSync(new Uint8Array(await (await fetch(pack?.url ?? "")).arrayBuffer()));
    const names = Object.keys(archive);
    expect(names).toContain("2/001.png");
    // `every` also holds for an empty archive, so the check for a specific file above is needed
    // too.
    expect(names.every((name) => name.startsWith("2/"))).toBe(true);
  });
});

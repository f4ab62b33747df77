/*
 * Checks the life of an outgoing message with fake timers and a small fake core. `sent` holds what
 * reached `newMessage`, while `emittedMessages` and `statuses` hold what listeners were told. A
 * message begins with status 0; acceptance removes it from the outbox, while a failed upload, a
 * refusal by the host or 5 seconds without an answer change its status to -1. Tests acknowledge
 * messages with `accept` and correct the clock with `syncWithEvent`.
 */
import { Emitter } from "kit/sdk/Emitter";
import type { CorvexCore } from "../../core/CorvexCore";
import type { ChatMessage } from "../../core/records/chat";
import { ServerClock } from "../../core/ServerClock";
import type { CorvexEvents } from "../events";
import { defaultHooks } from "../hostHooks";
import { Outbox } from "./Outbox";

// Fake timers also hold `Date.now()` still between advances, so times can be compared exactly.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const chat = { chatType: 1, chatId: 7 };

function createOutbox(hooks = defaultHooks) {
  const sent: unknown[] = [];
  const emittedMessages: ChatMessage[] = [];
  const statuses: number[] = [];
  const Events = new Emitter<{ clockSetBack: number }>();
  const core = {
    Events,
    Clock: new ServerClock((now) => Events.emit("clockSetBack", now)),
    authenticatedUser: { userId: 3 },
    uniqueId: 100,
    // `Outbox` calls this before it reads `uniqueId`, so the first message gets 101.
    newUniqueId() {
      this.uniqueId += 1;
    },
    // Resolves at once, but for most content that is no acknowledgement: the message stays pending
    // until `accept` or the timeout.
    newMessage: async (message: unknown) => void sent.push(message),
  };
  const EventEmitter = new Emitter<CorvexEvents>();
  EventEmitter.addListener("EVENT_NAME_ON_NEW_MESSAGE_RETURN", ({ result }) => {
    if (!result) return;
    // Each change of a message is emitted too, so one message can appear here several times.
    emittedMessages.push(result);
    statuses.push(result.status);
  });
  const outbox = new Outbox({ CorvexCore: core as unknown as CorvexCore, EventEmitter, Message: hooks });
  const accept = ({ msgId }: ChatMessage) =>
    EventEmitter.emit("EVENT_NAME_ON_MESSAGE_STATUS_CHANGED", {
      error: null,
      result: { ...chat, senderId: 7, receiverId: 3, msgId, messageStatus: 1 },
    });
  return { outbox, sent, emittedMessages, statuses, accept, clock: core.Clock };
}

test("a message is shown at once, and fails if the server does not accept it in time", async () => {
  const { outbox, sent, emittedMessages, statuses, accept } = createOutbox();
  await outbox.send(chat, { text: "Chào em" });
  expect(emittedMessages).toEqual([
    {
      ...chat,
      senderId: 3,
      receiverId: 7,
      msgId: 101,
      type: 1,
      text: "Chào em",
      status: 0,
      deleted: 0,
      created: Date.now(),
      modified: Date.now(),
    },
  ]);
  // A group with the same id is a different chat.
  expect(outbox.getMessages({ ...chat, chatType: 2 })).toEqual([]);
  await outbox.send(chat, { text: "Em ơi" });
  expect(sent).toEqual([
    { ...chat, msgId: 101, text: "Chào em" },
    { ...chat, msgId: 102, text: "Em ơi" },
  ]);
  // Removes the first message and stops its timer, so only the second one fails: two emissions
  // with 0, then one with -1.
  accept(outbox.getMessages(chat)[0] as ChatMessage);
  await jest.advanceTimersByTimeAsync(5000);
  expect(statuses).toEqual([0, 0, -1]);
  expect(outbox.getMessages(chat).map(({ text, status }) => [text, status])).toEqual([["Em ơi", -1]]);

  // The acknowledgement arrives after the timeout.
  accept(outbox.getMessages(chat)[0] as ChatMessage);
  // A failed message stays in the outbox, so a late acknowledgement still finds and removes it.
  expect(outbox.getMessages(chat)).toEqual([]);
});

test("a file is sent after its upload, and fails if the upload fails", async () => {
  const { outbox, sent } = createOutbox();
  const file = { name: "ban.png", length: 10, type: 1, url: "file:///ban.png" };
  // The upload receives the id of the message, here 101, and the URL that it returns replaces the
  // local one.
  await outbox.send(chat, { file }, async (msgId) => `https://files.example.com/${msgId}.png`);
  expect(sent).toEqual([
    { ...chat, msgId: 101, file: { ...file, url: "https://files.example.com/101.png" } },
  ]);
  await outbox.send(chat, { file }, () => Promise.reject(new Error("No network")));
  expect(sent).toHaveLength(1);
  expect(outbox.getMessages(chat).map(({ status }) => status)).toEqual([-1]);
});

test("a file gets the time at which its upload has finished", async () => {
  for (const chatType of [1, 2]) {
    const { outbox, emittedMessages } = createOutbox();
    const startedAt = Date.now();
    const file = { name: "ban.png", length: 10, type: 1, url: "file:///ban.png" };
    const upload = () =>
      new Promise<string>((resolve) => setTimeout(resolve, 9000, "https://files.example.com/1"));
    // Not awaited: the upload ends only when the timers advance below, so waiting here would block
    // the test.
    outbox.send({ ...chat, chatType }, { file }, upload);
    await jest.advanceTimersByTimeAsync(9000);
    expect(emittedMessages.at(0)?.created).toBe(startedAt);
    expect(emittedMessages.at(-1)?.created).toBe(startedAt + 9000);
  }
});

test("own messages stay above later ones, even if the device's clock is minutes ahead", async () => {
  const { outbox, emittedMessages, accept, clock } = createOutbox();
  const clockErrorMs = 300_000;
  await outbox.send(chat, { text: "Em ơi" });
  accept(outbox.getMessages(chat)[0] as ChatMessage);
  await outbox.send(chat, { text: "Alo?" });
  // The server's time in 2 seconds: the device's time by then, less the 5 minutes that it is
  // ahead.
  const serverTime = Date.now() + 2000 - clockErrorMs;
  await jest.advanceTimersByTimeAsync(2000);
  // This time is far behind the clock, so `clockSetBack` is emitted. Both earlier messages, the
  // accepted and the pending one, move to 1 ms before the event.
  clock.syncWithEvent(serverTime);
  await jest.advanceTimersByTimeAsync(3000);
  await outbox.send(chat, { text: "Dạ" });
  // A later entry replaces an earlier one with the same text, so the map holds the last emission
  // of each message, with its time relative to the event.
  const times = new Map(
    emittedMessages.map(({ text, status, created }) => [text, [status, created - serverTime]]),
  );
  // For "Alo?", the first -1 is the failed status and the second is the time. "Dạ" is sent 3
  // seconds after the event by the corrected clock, hence 3000.
  expect([...times]).toEqual([
    ["Em ơi", [0, -1]],
    ["Alo?", [-1, -1]],
    ["Dạ", [0, 3000]],
  ]);
});

test("after a logout, a correction of the clock does not bring messages back", async () => {
  const { outbox, emittedMessages, accept, clock } = createOutbox();
  await outbox.send(chat, { text: "Em ơi" });
  accept(outbox.getMessages(chat)[0] as ChatMessage);
  await outbox.send(chat, { text: "Alo?" });
  // Has to forget accepted messages too: "Em ơi" has left the visible list, but a correction of
  // the clock would emit it again.
  outbox.clear();
  clock.syncWithEvent(Date.now() - 300_000);
  expect(emittedMessages.map(({ text }) => text)).toEqual(["Em ơi", "Alo?"]);
});

test("a sticker needs an acknowledgement in a group, but not in a chat with a user", async () => {
  const { outbox, statuses } = createOutbox();
  const sticker = { name: "001.png", catId: 1, url: "https://files.example.com/sticker/1/001.png" };
  await outbox.send(chat, { sticker });
  await jest.advanceTimersByTimeAsync(5000);
  // The 1 follows from `newMessage` resolving, without `accept`. The timer is stopped as well, so
  // no -1 comes after it.
  expect(statuses).toEqual([0, 1]);
  await outbox.send({ chatType: 2, chatId: 40 }, { sticker });
  await jest.advanceTimersByTimeAsync(5000);
  expect(statuses).toEqual([0, 1, 0, -1]);
});

test("the host application can change or reject a message", async () => {
  const onBeforeMessageSend = jest.fn(defaultHooks.onBeforeMessageSend);
  const { outbox, sent, statuses } = createOutbox({ ...defaultHooks, onBeforeMessageSend });
  onBeforeMessageSend.mockResolvedValueOnce({ ...chat, text: "***" });
  await outbox.send(chat, { text: "0901 234 567" });
  onBeforeMessageSend.mockRejectedValueOnce(new Error("Not allowed"));
  await outbox.send(chat, { text: "Xin chào" });
  // The changed text is what reaches `newMessage`. The rejected message does not get there and
  // ends with -1.
  expect(sent).toEqual([{ ...chat, msgId: 101, text: "***" }]);
  expect(statuses).toEqual([0, 0, -1]);
});

test("a file is not sent if the user logs out during its upload", async () => {
  const { outbox, sent } = createOutbox();
  let finishUpload = (_url: string) => {};
  const file = { name: "ban.png", length: 10, type: 1, url: "file:///ban.png" };
  // Keeps the resolver, so that the test can end the upload after the logout.
  const sending = outbox.send(chat, { file }, () => new Promise((resolve) => (finishUpload = resolve)));
  // Empties the outbox, so `send` no longer finds its message after the upload and returns before
  // it starts a timer or calls `newMessage`.
  outbox.clear();
  finishUpload("https://files.example.com/1.png");
  await sending;
  await jest.advanceTimersByTimeAsync(5000);
  expect([sent, outbox.getMessages(chat)]).toEqual([[], []]);
});

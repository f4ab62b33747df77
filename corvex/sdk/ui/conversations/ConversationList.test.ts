import { Emitter } from "kit/sdk/Emitter";
import type { ChatConversation, ChatMessage } from "../../core/records/chat";
import type { CorvexEvents } from "../events";
import type { ChatKey } from "../model/messages";
import { ConversationList } from "./ConversationList";

const me = 3;
const [sending, sent, failed] = [0, 1, -1];

const said = (chatId: number, msgId: number, changes: Partial<ChatMessage> = {}): ChatMessage => ({
  ...{ chatType: 1, chatId, senderId: chatId, receiverId: me, msgId, type: 1, text: "", status: sent },
  ...{ deleted: 0, created: msgId, modified: msgId },
  ...changes,
});

const conversation = (lastMessage: ChatMessage, unread: number): ChatConversation => {
  const { chatType, chatId, modified, deleted } = lastMessage;
  return { chatType, chatId, modified, deleted, lastMessage, unread };
};

async function openList() {
  const EventEmitter = new Emitter<CorvexEvents>();
  const screens = { shown: 0, changed: () => {} };
  const answers: ((list: ChatConversation[], done?: number) => Promise<void>)[] = [];
  const getModifiedConversations = () =>
    new Promise((resolve) => {
      answers.push(async (list, done = 1) => {
        resolve({ done, list });
        await new Promise((next) => setTimeout(next));
      });
    });
  const list = new ConversationList({
    CorvexCore: {
      authenticatedUser: { userId: me },
      slaveSocketConnected: true,
      getModifiedConversations,
    },
    EventEmitter,
    People: { loadUsers: async () => {}, loadGroup: async () => {} },
    Outbox: { getSnapshot: () => ({ messages: [] }) },
    isChatShown: ({ chatId }: ChatKey) => chatId === screens.shown,
    subscribe: (listener: () => void) => {
      screens.changed = listener;
      return () => {};
    },
  } as never);
  list.start();
  await answers[0]?.([]);
  return {
    /** A lost connection is back; returns how the service answers then. */
    reconnect: () => {
      EventEmitter.emit("EVENT_NAME_ON_AUTO_RECONNECTED", { error: null, result: null });
      return answers.at(-1) as (typeof answers)[0];
    },
    /** The user scrolls on; returns how the service answers then. */
    loadMore: () => {
      list.loadMore();
      return answers.at(-1) as (typeof answers)[0];
    },
    /** Of each chat: its number, its last message with the status, and how many are unread. */
    shown: () =>
      list
        .getSnapshot()
        .conversations.map(({ chatId, lastMessage: { msgId, status }, unread }) =>
          [chatId, msgId, status, unread].join(" "),
        ),
    emit: (name: "EVENT_NAME_ON_NEW_MESSAGE" | "EVENT_NAME_ON_NEW_MESSAGE_RETURN", result: ChatMessage) =>
      EventEmitter.emit(name, { error: null, result }),
    open: (chatId: number) => {
      screens.shown = chatId;
      screens.changed();
    },
  };
}

test("a chat has nothing unread once it shows, wherever it was opened", async () => {
  const { shown, emit, open } = await openList();
  emit("EVENT_NAME_ON_NEW_MESSAGE", said(7, 1));
  emit("EVENT_NAME_ON_NEW_MESSAGE", said(7, 2));
  emit("EVENT_NAME_ON_NEW_MESSAGE", said(8, 3));
  expect(shown()).toEqual(["8 3 1 1", "7 2 1 2"]);
  open(7);
  emit("EVENT_NAME_ON_NEW_MESSAGE", said(7, 4));
  expect(shown()).toEqual(["7 4 1 0", "8 3 1 1"]);
  // Something covers the chat for a while.
  open(0);
  emit("EVENT_NAME_ON_NEW_MESSAGE", said(7, 5));
  expect(shown()[0]).toBe("7 5 1 1");
  open(7);
  expect(shown()[0]).toBe("7 5 1 0");
});

test("a message of mine that fails shows as failed", async () => {
  const { shown, emit } = await openList();
  const message = said(7, 1, { senderId: me, status: sending });
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", message);
  // The connection has taken it, a moment later.
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", { ...message, created: 2 });
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", { ...message, status: failed });
  expect(shown()).toEqual(["7 1 -1 0"]);
});

test("what comes while a file of mine is uploaded stays unread when the file goes out", async () => {
  const { shown, emit, open } = await openList();
  open(7);
  const file = said(7, 1, { senderId: me, status: sending });
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", file);
  open(0);
  emit("EVENT_NAME_ON_NEW_MESSAGE", said(7, 5));
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", { ...file, created: 9 });
  expect(shown()).toEqual(["7 1 0 1"]);
});

describe("messages that come while the list is loading after a lost connection are counted once", () => {
  const soon = Date.now() + 1000;
  const missed = said(7, 5);
  const live = said(7, 6, { created: soon });
  const later = said(7, 9, { created: soon + 3 });
  const other = said(8, 4, { created: soon - 1 });

  test.each([
    ["does not know them", [conversation(missed, 4)], ["7 6 1 5", "8 4 1 1"]],
    ["knows them", [conversation(live, 5), conversation(other, 1)], ["7 6 1 5", "8 4 1 1"]],
    ["knows later ones", [conversation(later, 8)], ["7 9 1 8", "8 4 1 1"]],
  ])("when the answer %s", async (_, answer, expected) => {
    const { shown, emit, reconnect } = await openList();
    emit("EVENT_NAME_ON_NEW_MESSAGE", said(7, 1));
    const receive = reconnect();
    emit("EVENT_NAME_ON_NEW_MESSAGE", other);
    emit("EVENT_NAME_ON_NEW_MESSAGE", live);
    await receive(answer);
    expect(shown()).toEqual(expected);
  });

  test("but not in the chat that the user looks at", async () => {
    const { shown, open, reconnect } = await openList();
    open(7);
    await reconnect()([conversation(missed, 4)]);
    expect(shown()).toEqual(["7 5 1 0"]);
  });
});

describe("what is read while conversations load stays read", () => {
  const known = [conversation(said(7, 5), 2), conversation(said(8, 4), 1)];
  const live = said(7, 6, { created: Date.now() + 1000 });

  test("when more of them come", async () => {
    const { shown, emit, open, reconnect, loadMore } = await openList();
    await reconnect()(known, 0);
    const receive = loadMore();
    open(7);
    open(8);
    emit("EVENT_NAME_ON_NEW_MESSAGE", said(8, 6));
    open(0);
    await receive([conversation(said(9, 3), 1)]);
    expect(shown()).toEqual(["8 6 1 0", "7 5 1 0", "9 3 1 1"]);
  });

  test.each([
    ["does not know that yet", known, "7 5 1 0"],
    ["tells of later messages", [conversation(live, 1)], "7 6 1 1"],
  ])("when they come anew and the answer %s", async (_, answer, expected) => {
    const { shown, open, reconnect } = await openList();
    await reconnect()(known);
    const receive = reconnect();
    open(7);
    open(0);
    await receive(answer);
    expect(shown()[0]).toBe(expected);
  });
});

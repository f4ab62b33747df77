import { Emitter } from "kit/sdk/Emitter";
import type { ChatConversation, ChatMessage } from "../../core/records/chat";
import type { CorvexEvents } from "../events";
import type { ChatKey } from "../model/messages";
import { ConversationList } from "./ConversationList";

afterEach(() => jest.useRealTimers());

const me = 3;
const [sending, sent, delivered, seen, failed] = [0, 1, 2, 3, -1];

const createMessage = (chatId: number, msgId: number, changes: Partial<ChatMessage> = {}): ChatMessage => ({
  chatType: 1,
  chatId,
  senderId: chatId,
  receiverId: me,
  msgId,
  type: 1,
  text: "",
  status: sent,
  deleted: 0,
  created: msgId,
  modified: msgId,
  ...changes,
});

const createConversation = (lastMessage: ChatMessage, unread: number): ChatConversation => {
  const { chatType, chatId, modified, deleted } = lastMessage;
  return { chatType, chatId, modified, deleted, lastMessage, unread };
};

async function openList() {
  const EventEmitter = new Emitter<CorvexEvents>();
  const screens = { shown: 0, changed: () => {} };
  const responses: ((list: ChatConversation[], done?: number) => Promise<void>)[] = [];
  const loadedPeople: string[] = [];
  let fail = () => {};
  const getModifiedConversations = ({ lastCreated }: { lastCreated: number }) =>
    new Promise((resolve, reject) => {
      fail = () => reject(new Error("timeout"));
      responses.push(async (list, done = 1) => {
        resolve({ done, list: list.filter(({ lastMessage }) => lastMessage.created < lastCreated) });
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
    People: {
      loadUsers: async (ids: number[]) => void loadedPeople.push(...ids.map((id) => `user ${id}`)),
      loadGroup: async (id: number) => void loadedPeople.push(`group ${id}`),
    },
    Outbox: { getSnapshot: () => ({ messages: [] }) },
    isChatShown: ({ chatId }: ChatKey) => chatId === screens.shown,
    subscribe: (listener: () => void) => {
      screens.changed = listener;
      return () => {};
    },
  } as never);
  list.start();
  await responses[0]?.([]);
  return {
    loadedPeople,
    /** Emits a reconnect, which reloads the list. Returns a function that sends the service's response. */
    reconnect: () => {
      EventEmitter.emit("EVENT_NAME_ON_AUTO_RECONNECTED", { error: null, result: null });
      return responses.at(-1) as (typeof responses)[0];
    },
    /** Makes the pending request fail. Resolves with the function that sends the response to its retry. */
    failAndRetry: async () => {
      jest.useFakeTimers();
      fail();
      await jest.advanceTimersByTimeAsync(3000);
      jest.useRealTimers();
      return responses.at(-1) as (typeof responses)[0];
    },
    /** Requests the next page. Returns a function that sends the service's response. */
    loadMore: () => {
      list.loadMore();
      return responses.at(-1) as (typeof responses)[0];
    },
    /** For each chat: its id, the id and the status of its last message, and the number of unread messages. */
    shown: () =>
      list
        .getSnapshot()
        .conversations.map(({ chatId, lastMessage: { msgId, status }, unread }) =>
          [chatId, msgId, status, unread].join(" "),
        ),
    emit: (name: "EVENT_NAME_ON_NEW_MESSAGE" | "EVENT_NAME_ON_NEW_MESSAGE_RETURN", result: ChatMessage) =>
      EventEmitter.emit(name, { error: null, result }),
    /** Emits a new status of a message that the user has sent to another user. */
    reportStatus: (chatId: number, msgId: number, messageStatus: number) => {
      const result = { chatType: 1, chatId, senderId: chatId, receiverId: me, msgId, messageStatus };
      EventEmitter.emit("EVENT_NAME_ON_MESSAGE_STATUS_CHANGED", { error: null, result });
    },
    open: (chatId: number) => {
      screens.shown = chatId;
      screens.changed();
    },
  };
}

test("a visible chat has no unread messages, wherever it was opened from", async () => {
  const { shown, emit, open } = await openList();
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(7, 1));
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(7, 2));
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(8, 3));
  expect(shown()).toEqual(["8 3 1 1", "7 2 1 2"]);
  open(7);
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(7, 4));
  expect(shown()).toEqual(["7 4 1 0", "8 3 1 1"]);
  // Another screen covers the chat.
  open(0);
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(7, 5));
  expect(shown()[0]).toBe("7 5 1 1");
  open(7);
  expect(shown()[0]).toBe("7 5 1 0");
});

test("a reload after a reconnect is retried if it fails, and updates the online status of all users", async () => {
  const { shown, reconnect, failAndRetry, loadedPeople } = await openList();
  reconnect();
  const respondToRetry = await failAndRetry();
  const groupMessage = createMessage(12, 1, { chatType: 2 });
  await respondToRetry([createConversation(createMessage(7, 2), 1), createConversation(groupMessage, 0)]);
  expect(shown()).toEqual(["7 2 1 1", "12 1 1 0"]);
  expect(loadedPeople).toEqual(["user 7", "group 12"]);
});

test("scrolling while the service fails does not multiply the retries, which end when the list closes", async () => {
  jest.useFakeTimers();
  const getModifiedConversations = jest.fn().mockRejectedValue(new Error("unavailable"));
  const list = new ConversationList({
    CorvexCore: { slaveSocketConnected: true, getModifiedConversations },
    EventEmitter: new Emitter<CorvexEvents>(),
    subscribe: () => () => {},
  } as never);
  const stop = list.start();
  await jest.advanceTimersByTimeAsync(1000);
  await list.loadMore();
  await jest.advanceTimersByTimeAsync(3000);
  expect(getModifiedConversations).toHaveBeenCalledTimes(3);
  stop();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(getModifiedConversations).toHaveBeenCalledTimes(3);
});

test("an own message that cannot be sent is shown as failed", async () => {
  const { shown, emit } = await openList();
  const message = createMessage(7, 1, { senderId: me, status: sending });
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", message);
  // The time of a message can change while it is being sent.
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", { ...message, created: 2 });
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", { ...message, status: failed });
  expect(shown()).toEqual(["7 1 -1 0"]);
});

test("the status of an own message changes only with its own reports, and never goes back", async () => {
  const { shown, emit, reportStatus } = await openList();
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", createMessage(7, 1, { senderId: me }));
  reportStatus(7, 2, seen);
  reportStatus(8, 1, seen);
  expect(shown()).toEqual(["7 1 1 0"]);
  reportStatus(7, 1, seen);
  reportStatus(7, 1, delivered);
  expect(shown()).toEqual(["7 1 3 0"]);
});

test("messages received during the upload of an own file stay unread when the file is sent", async () => {
  const { shown, emit, open } = await openList();
  open(7);
  const file = createMessage(7, 1, { senderId: me, status: sending });
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", file);
  open(0);
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(7, 5));
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", { ...file, created: 9 });
  expect(shown()).toEqual(["7 1 0 1"]);
  // A message from another device of the user shows that the chat was read there.
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(7, 10, { senderId: me }));
  expect(shown()).toEqual(["7 10 1 0"]);
});

describe("messages received while the list reloads after a reconnect are counted once", () => {
  const futureTime = Date.now() + 1000;
  const missedMessage = createMessage(7, 5);
  const liveMessage = createMessage(7, 6, { created: futureTime });
  const laterMessage = createMessage(7, 9, { created: futureTime + 3 });
  const messageOfOtherChat = createMessage(8, 4, { created: futureTime - 1 });

  test.each([
    ["does not contain them", [createConversation(missedMessage, 4)], ["7 6 1 5", "8 4 1 1"]],
    [
      "contains them",
      [createConversation(liveMessage, 5), createConversation(messageOfOtherChat, 1)],
      ["7 6 1 5", "8 4 1 1"],
    ],
    ["contains later ones", [createConversation(laterMessage, 8)], ["7 9 1 8", "8 4 1 1"]],
  ])("if the response %s", async (_, response, expected) => {
    const { shown, emit, reconnect } = await openList();
    emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(7, 1));
    const receive = reconnect();
    emit("EVENT_NAME_ON_NEW_MESSAGE", messageOfOtherChat);
    emit("EVENT_NAME_ON_NEW_MESSAGE", liveMessage);
    await receive(response);
    expect(shown()).toEqual(expected);
  });

  test("except in the visible chat, where they are read at once", async () => {
    const { shown, open, reconnect } = await openList();
    open(7);
    await reconnect()([createConversation(missedMessage, 4)]);
    expect(shown()).toEqual(["7 5 1 0"]);
  });
});

describe("chats that are read while conversations load stay read", () => {
  const loadedConversations = [
    createConversation(createMessage(7, 5), 2),
    createConversation(createMessage(8, 4), 1),
  ];
  const liveMessage = createMessage(7, 6, { created: Date.now() + 1000 });

  test("if the next page is loaded", async () => {
    const { shown, emit, open, reconnect, loadMore } = await openList();
    await reconnect()(loadedConversations, 0);
    const receive = loadMore();
    open(7);
    open(8);
    emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(8, 6));
    open(0);
    // The user scrolls to the end again, while the page is still loading.
    loadMore();
    await receive([createConversation(createMessage(9, 3), 1)]);
    expect(shown()).toEqual(["8 6 1 0", "7 5 1 0", "9 3 1 1"]);
  });

  test.each([
    ["still counts their messages as unread", loadedConversations, "7 5 1 0"],
    ["contains later messages, which are unread", [createConversation(liveMessage, 1)], "7 6 1 1"],
  ])("if the list is reloaded and the response %s", async (_, response, expected) => {
    const { shown, open, reconnect } = await openList();
    await reconnect()(loadedConversations);
    const receive = reconnect();
    open(7);
    open(0);
    await receive(response);
    expect(shown()[0]).toBe(expected);
  });
});

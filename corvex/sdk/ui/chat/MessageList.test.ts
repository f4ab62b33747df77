/*
 * Tests MessageList against a fake service whose pages are plain arrays. Opening a chat starts the
 * list; a test then emits events, scrolls or changes the arrays, lets pending promises finish, and
 * compares the shown messages and the log of requests. The arrays are read at the moment of each
 * request, so changing them between requests stands for new messages, a lost connection or a
 * recovery. Shown messages are written as sender, id and status: 7:9:1 is message 9 from user 7
 * with status 1.
 */
import { Emitter } from "kit/sdk/Emitter";
import type { CorvexCore } from "../../core/CorvexCore";
import type { ChatMessage, ChatMessagePage } from "../../core/records/chat";
import type { CorvexEvents } from "../events";
import type { Outbox } from "../model/Outbox";
import { MessageList } from "./MessageList";

const chat = { chatType: 1, chatId: 7 };
const me = 3;
const [sending, sent, seen, failed] = [0, 1, 3, -1];

/**
 * The creation time equals the id, so a higher id is a newer message. The receiver follows from
 * the sender: createMessage(5, me) goes from 3 to 7.
 */
const createMessage = (msgId: number, from = 7, status = seen): ChatMessage => ({
  ...chat,
  senderId: from,
  receiverId: from === me ? 7 : me,
  msgId,
  type: 1,
  text: `${msgId}`,
  status,
  deleted: 0,
  created: msgId,
  modified: msgId,
});

/**
 * An Error in place of a page makes the request for that page fail.
 */
type PageResult = ChatMessage[] | Error;

/** Opens a chat whose service returns the given pages, the newest messages first. */
function openChat({
  unread = [[]] as PageResult[],
  history = [[]] as PageResult[],
  waiting = [] as ChatMessage[],
}) {
  const EventEmitter = new Emitter<CorvexEvents>();
  const requests: string[] = [];
  // Pages count from 1, and done is 1 from the last page on: of three pages, page 2 has done 0 and
  // page 3 has done 1. A page past the end is empty. Requests are logged before they can fail, so
  // failed ones appear in the log too.
  const respondWith =
    (name: string, pages: PageResult[]) =>
    async ({ page }: { page: number }) => {
      requests.push(`${name} ${page}`);
      const list = pages[page - 1] ?? [];
      if (list instanceof Error) throw list;
      return { ...chat, page, done: page < pages.length ? 0 : 1, list } satisfies ChatMessagePage;
    };
  const changeMessageStatus = jest.fn(async ({ msgId }: { msgId: number }) => {
    requests.push(`seen ${msgId}`);
    // A seen message leaves the service's list of unread ones, so the messages after it move to earlier pages.
    const remaining = unread.map((list) =>
      list instanceof Error ? list : list.filter((message) => message.msgId !== msgId),
    );
    // Changes the array in place, because respondWith holds on to the same one. Emptied pages are
    // dropped: when 9 is seen, [[9], [8]] becomes [[8]], and 8 moves from page 2 to page 1.
    unread.splice(0, unread.length, ...remaining.filter((list) => list instanceof Error || list.length > 0));
  });
  const core = {
    authenticatedUser: { userId: me },
    slaveSocketConnected: true,
    getUnreadMessages: respondWith("unread", unread),
    getModifiedMessages: respondWith("history", history),
    getModifiedFiles: async () => ({ done: 1, list: [] }),
    changeMessageStatus,
  };
  const list = new MessageList(
    {
      CorvexCore: core as unknown as CorvexCore,
      EventEmitter,
      Outbox: { getMessages: () => waiting } as unknown as Outbox,
    },
    chat,
  );
  const emit = <Name extends keyof CorvexEvents>(name: Name, result: CorvexEvents[Name]["result"]) =>
    EventEmitter.emit(name, { error: null, result } as CorvexEvents[Name]);
  const shown = () =>
    list.getSnapshot().messages.map(({ msgId, senderId, status }) => `${senderId}:${msgId}:${status}`);
  return { list, requests, emit, shown, unread, history, stop: list.start() };
}

// Fake timers left in place would also hold back the setTimeout in flushPromises, and the next
// test would hang.
afterEach(() => jest.useRealTimers());

/**
 * The timer fires after the promise callbacks that are already queued and those they queue in
 * turn, so a chain of fake responses is finished by then.
 */
const flushPromises = () => new Promise((resolve) => setTimeout(resolve));

// Message 8 exists once from each side, and both must stay, because an id is unique only per
// sender. The 8 from user 7 is in the unread list and in the history, but is shown once.
test("unread messages, the history and live messages are shown once each, the newest first", async () => {
  const { list, requests, emit, shown } = openChat({
    unread: [[createMessage(9, 7, sent)], [createMessage(8, 7, sent)]],
    history: [
      [createMessage(9, 7, sent), createMessage(8, 7, sent)],
      [createMessage(8, 7, sent), createMessage(8, me)],
      [createMessage(1)],
    ],
  });
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(10, 7, sent));
  // Messages of another user, and of a group whose id equals that of this user.
  emit("EVENT_NAME_ON_NEW_MESSAGE", { ...createMessage(11), chatId: 8 });
  emit("EVENT_NAME_ON_NEW_MESSAGE", { ...createMessage(12), chatType: 2 });
  await flushPromises();
  // Only the live message is scrolled into view, and only once.
  expect(list.getSnapshot().newCount).toBe(1);
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(10, 7, sent));
  expect(list.getSnapshot().newCount).toBe(1);
  // The first page of the history has nothing new, so the next one is requested at once.
  expect(requests).toEqual(["unread 1", "history 1", "unread 2", "history 2"]);
  expect(shown()).toEqual(["7:10:1", "7:9:1", "7:8:1", "3:8:3"]);
  // Two calls in a row request page 3 only once. It is the last page, so the third call sends
  // nothing.
  list.loadMore();
  list.loadMore();
  await flushPromises();
  list.loadMore();
  expect(requests.slice(4)).toEqual(["history 3"]);
  expect(shown().at(-1)).toBe("7:1:3");
});

// The list starts invisible and sends no receipts. Once visible, it reports 5 and the live 6,
// which then show status 3. Message 4 has status 6 and gets no receipt, and the own message 3
// keeps its status.
test("one read receipt per message is sent while the chat is visible", async () => {
  const { list, requests, emit, shown } = openChat({
    unread: [[createMessage(5, 7, 2), createMessage(4, 7, 6)]],
    history: [[createMessage(3, me, sent), createMessage(2)]],
  });
  await flushPromises();
  expect(requests).not.toContain("seen 5");
  list.setVisible(true);
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(6, 7, sent));
  await flushPromises();
  expect(requests.filter((request) => request.startsWith("seen"))).toEqual(["seen 5", "seen 6"]);
  expect(shown()).toEqual(["7:6:3", "7:5:3", "7:4:6", "3:3:1", "7:2:3"]);
});

test("no unread message is skipped when others arrive during the load and a page fails", async () => {
  jest.useFakeTimers();
  const { list, requests, emit, shown, unread, stop } = openChat({});
  list.setVisible(true);
  await jest.advanceTimersByTimeAsync(0);
  unread.splice(0, 1, ...[9, 8, 7, 6].map((msgId) => [createMessage(msgId, 7, sent)]));
  unread[2] = new Error("Time is up");
  emit("EVENT_NAME_ON_AUTO_RECONNECTED", { userId: me, corVexUserId: "u3", fullname: "Linh" });
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(10, 7, sent));
  await jest.advanceTimersByTimeAsync(1000);
  // No receipts yet, although the chat is visible. Reporting 9 and 8 now would take them off the
  // unread list, so 7 would move from page 3 to page 1, and the repeated request for page 3 would
  // miss it.
  expect(shown()).toEqual(["7:10:1", "7:9:1", "7:8:1"]);
  unread[2] = [createMessage(7, 7, sent)];
  await jest.advanceTimersByTimeAsync(5000);
  expect(shown()).toEqual(["7:10:3", "7:9:3", "7:8:3", "7:7:3", "7:6:3"]);
  expect(requests.filter((request) => request.startsWith("seen"))).toHaveLength(5);
  stop();
});

test("closing a chat before all unread messages are loaded sends receipts for the loaded ones", async () => {
  const { list, requests, stop } = openChat({
    unread: [[createMessage(9, 7, sent)], new Error("Time is up")],
  });
  list.setVisible(true);
  await flushPromises();
  expect(requests).not.toContain("seen 9");
  // The receipt for 9 was held back because page 2 failed. Closing must send it at once, without
  // waiting for a promise.
  stop();
  expect(requests).toContain("seen 9");
});

// The unread list lacks 8 and 7, which are already seen. The history is read until it reaches 6,
// the oldest unread message, so that no gap remains. Page 5 is left for scrolling.
test("messages that another device has read are loaded between the unread ones", async () => {
  const { requests, shown } = openChat({
    unread: [[createMessage(9, 7, sent)], [createMessage(6, 7, sent)]],
    history: [
      [createMessage(9, 7, sent)],
      [createMessage(8)],
      [createMessage(7)],
      [createMessage(6, 7, sent)],
      [createMessage(5)],
    ],
  });
  await flushPromises();
  expect(shown()).toEqual(["7:9:1", "7:8:3", "7:7:3", "7:6:1"]);
  expect(requests).not.toContain("history 5");
});

// Page p, counted from 0, holds 400 - 2p and 399 - 2p. Opening stops after 10 pages, at 382 and
// 381, and the unread 7 follows directly: 20 + 1 = 21 messages, with a gap between 381 and 7.
test("the history after a very old unread message is loaded as the user scrolls to it", async () => {
  const history = Array.from({ length: 200 }, (_, page) => [
    createMessage(400 - 2 * page),
    createMessage(399 - 2 * page),
  ]);
  const { list, requests, emit, shown } = openChat({ unread: [[createMessage(7, 7, sent)]], history });
  list.setVisible(true);
  await flushPromises();
  const pages = () => requests.filter((request) => request.startsWith("history")).length;
  expect(pages()).toBe(10);
  expect([shown().length, ...shown().slice(-2)]).toEqual([21, "7:381:3", "7:7:3"]);
  expect(requests.filter((request) => request.startsWith("seen"))).toEqual(["seen 7"]);

  const scrollTo = async (msgId: number) => {
    list.onViewableItemsChanged({
      viewableItems: [{ item: createMessage(msgId + 1) }, { item: createMessage(msgId) }],
    });
    await flushPromises();
  };
  // 382 is not yet at the gap, so nothing is loaded. The next two calls show its edges, 381 and
  // then 7, and load one page each: 380 and 379, then 378 and 377.
  await scrollTo(382);
  expect(pages()).toBe(10);
  await scrollTo(381);
  await scrollTo(7);
  expect(shown().slice(-3)).toEqual(["7:378:3", "7:377:3", "7:7:3"]);
  emit("EVENT_NAME_ON_AUTO_RECONNECTED", { userId: me, corVexUserId: "u3", fullname: "Linh" });
  await flushPromises();
  // 10 pages at opening, 2 by scrolling and 1 after the reconnect, which finds only known messages
  // there. The gap remains, and loadMore goes on filling it.
  expect(pages()).toBe(13);
  list.loadMore();
  await flushPromises();
  expect(shown().slice(-3)).toEqual(["7:376:3", "7:375:3", "7:7:3"]);
});

// Opening loads 100 to 91 in 10 pages. The live 101 then shifts the history by one, so page 11
// repeats 91, and the loading has to go on to page 12 to find 90.
test("a page that repeats messages, because new ones have shifted it, does not stop the loading", async () => {
  const history = Array.from({ length: 20 }, (_, page) => [createMessage(100 - page)]);
  const { list, emit, shown } = openChat({ unread: [[createMessage(7, 7, sent)]], history });
  await flushPromises();
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(101));
  history.unshift([createMessage(101)]);
  list.onViewableItemsChanged({ viewableItems: [{ item: createMessage(7) }] });
  await flushPromises();
  expect(shown().slice(-3)).toEqual(["7:91:3", "7:90:3", "7:7:1"]);
});

test("opening a chat with many unread messages does not load all the history that repeats them", async () => {
  const pages = Array.from({ length: 30 }, (_, page) => [createMessage(100 - page, 7, sent)]);
  // The first 30 pages of the history repeat the unread ones. Opening stops after page 10, and a
  // single loadMore must then get past the repeats to page 31, the only one with message 1.
  const { list, requests, shown } = openChat({ unread: pages, history: [...pages, [createMessage(1)]] });
  await flushPromises();
  expect(shown()).toHaveLength(30);
  expect(requests).not.toContain("history 11");
  list.loadMore();
  await flushPromises();
  expect(shown().at(-1)).toBe("7:1:3");
});

// The failed message comes from the Outbox and not from the service, so the distance between 9 and
// 1 is not a gap to fill, unlike one before an unread message.
test("the history is not loaded back to an old message that failed to be sent", async () => {
  const { requests, shown } = openChat({
    history: [[createMessage(9)], [createMessage(8)], [createMessage(7)]],
    waiting: [createMessage(1, me, failed)],
  });
  await flushPromises();
  expect(shown()).toEqual(["7:9:3", "3:1:-1"]);
  expect(requests).not.toContain("history 2");
});

test("the status of an own message never goes back, and a failed message stays", async () => {
  const { emit, shown } = openChat({ waiting: [createMessage(1, me, failed)] });
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", createMessage(2, me, sending));
  // The report comes from the user who received the message, so its sender is 7, though message 2
  // itself is from me.
  const report = { ...chat, senderId: 7, receiverId: me, msgId: 2 };
  // A message in another chat can have the same id, if the user has sent it from another device.
  emit("EVENT_NAME_ON_MESSAGE_STATUS_CHANGED", { ...report, chatId: 8, messageStatus: seen });
  expect(shown()).toEqual(["3:2:0", "3:1:-1"]);
  // The status goes from 0 to 3. The late 1 and the late failure that follow must not replace it.
  emit("EVENT_NAME_ON_MESSAGE_STATUS_CHANGED", { ...report, messageStatus: seen });
  emit("EVENT_NAME_ON_MESSAGE_STATUS_CHANGED", { ...report, messageStatus: sent });
  emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", createMessage(2, me, failed));
  await flushPromises();
  expect(shown()).toEqual(["3:2:3", "3:1:-1"]);
});

// All three have the creation time 9, so time alone cannot order them. The last one must still be
// shown first.
test("pictures that are sent together stay in their order", async () => {
  const { emit, shown } = openChat({});
  for (const msgId of [1, 2, 3]) {
    emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", { ...createMessage(msgId, me, sending), created: 9 });
  }
  await flushPromises();
  expect(shown()).toEqual(["3:3:0", "3:2:0", "3:1:0"]);
});

// After the reconnect the service has 5, 4, 3, 2 and 1 on five pages. Loading runs up to page 3,
// where it meets the known 3 and takes over its new status. Message 2 is left for loadMore.
test("after a reconnect the loaded messages stay, and only the missed ones are loaded", async () => {
  const { list, emit, shown, history } = openChat({
    history: [[createMessage(3, me, sent)], [createMessage(2)], [createMessage(1)]],
  });
  await flushPromises();
  history.unshift([createMessage(5, me)], [createMessage(4, me)]);
  history[2] = [createMessage(3, me, seen)];
  emit("EVENT_NAME_ON_AUTO_RECONNECTED", { userId: me, corVexUserId: "u3", fullname: "Linh" });
  expect(shown()).toEqual(["3:3:1"]);
  await flushPromises();
  // Older messages are loaded when the user scrolls on.
  expect(shown()).toEqual(["3:5:3", "3:4:3", "3:3:3"]);
  list.loadMore();
  await flushPromises();
  expect(shown()).toEqual(["3:5:3", "3:4:3", "3:3:3", "7:2:3"]);
});

// The first reconnect loads 4 and fails on page 2. At the second one, page 1 holds only the known
// 4, yet loading must not stop there, because 3 and 2 are still missing.
test("missed messages are also loaded if the connection is lost again during the load", async () => {
  const { emit, shown, history } = openChat({ history: [[createMessage(1)]] });
  await flushPromises();
  history.unshift([createMessage(4, me)], new Error("The connection is lost"), [createMessage(2, me)]);
  const user = { userId: me, corVexUserId: "u3", fullname: "Linh" };
  emit("EVENT_NAME_ON_AUTO_RECONNECTED", user);
  await flushPromises();
  history[1] = [createMessage(3, me)];
  emit("EVENT_NAME_ON_AUTO_RECONNECTED", user);
  await flushPromises();
  expect(shown()).toEqual(["3:4:3", "3:3:3", "3:2:3", "7:1:3"]);
});

// The empty chat has no known message at which loading could stop. The other one knows 4 and 1,
// but not what lies between them. Both must load down to 1.
test.each([
  ["was empty", {}],
  [
    "was still loading",
    {
      unread: [[createMessage(1, 7, sent)]],
      history: [[createMessage(4)], new Error("The connection is lost")],
    },
  ],
])("after a reconnect no message is missing in a chat that %s", async (_case, initialPages) => {
  const { emit, shown, history } = openChat(initialPages);
  await flushPromises();
  history.splice(0, 2, ...[4, 3, 2, 1].map((msgId) => [createMessage(msgId)]));
  emit("EVENT_NAME_ON_AUTO_RECONNECTED", { userId: me, corVexUserId: "u3", fullname: "Linh" });
  await flushPromises();
  expect(shown().map((message) => message.split(":")[1])).toEqual(["4", "3", "2", "1"]);
});

const reconnect = (emit: ReturnType<typeof openChat>["emit"]) =>
  emit("EVENT_NAME_ON_AUTO_RECONNECTED", { userId: me, corVexUserId: "u3", fullname: "Linh" });

describe("after a reconnect, older messages are loaded if the user has scrolled to the end", () => {
  // Each case combines loadMore with a reconnect in a different order, after the first page is
  // loaded and 5 has been missed. They must all end with the same messages.
  test.each<[string, (chat: ReturnType<typeof openChat>, older: ChatMessage[]) => void | Promise<void>]>([
    [
      "while the connection was lost",
      async ({ list, emit, history }, older) => {
        history[1] = new Error("The connection is lost");
        list.loadMore();
        await flushPromises();
        history[1] = older;
        reconnect(emit);
      },
    ],
    [
      "just before the connection was lost",
      ({ list, emit }) => {
        list.loadMore();
        reconnect(emit);
      },
    ],
    [
      "while the missed messages were loaded",
      ({ list, emit }) => {
        reconnect(emit);
        list.loadMore();
      },
    ],
    [
      "while the missed messages were loaded, before the connection was lost again",
      async ({ list, emit, unread }) => {
        // The failing unread request interrupts the first refresh. loadMore is called twice here,
        // but only one older page may be added.
        unread[0] = new Error("The connection is lost");
        reconnect(emit);
        list.loadMore();
        await flushPromises();
        list.loadMore();
        unread[0] = [];
        reconnect(emit);
      },
    ],
  ])("%s", async (_case, request) => {
    const older = [createMessage(2), createMessage(1)];
    const opened = openChat({ history: [[createMessage(4)], older, [createMessage(0)]] });
    const { requests, emit, shown, history, stop } = opened;
    await flushPromises();
    expect(shown()).toEqual(["7:4:3"]);
    history[0] = [createMessage(5), createMessage(4)];
    await request(opened, older);
    emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(6));
    await flushPromises();
    // Only one page of older messages is loaded. The next one is loaded when the user scrolls on.
    expect(shown()).toEqual(["7:6:3", "7:5:3", "7:4:3", "7:2:3", "7:1:3"]);
    expect(requests).not.toContain("history 3");
    stop();
  });
});

// The first retry succeeds and brings page 2. Then page 3 fails and the chat is closed, after
// which the number of requests must not grow, so closing has to end the retries.
test("a request for older messages is retried after a timeout, until the chat is closed", async () => {
  jest.useFakeTimers();
  const { list, requests, shown, history, stop } = openChat({
    history: [[createMessage(3)], new Error("Time is up"), [createMessage(1)]],
  });
  await jest.advanceTimersByTimeAsync(0);
  list.loadMore();
  await jest.advanceTimersByTimeAsync(1000);
  history[1] = [createMessage(2)];
  await jest.advanceTimersByTimeAsync(10_000);
  expect(shown()).toEqual(["7:3:3", "7:2:3"]);
  history[2] = new Error("Time is up");
  list.loadMore();
  await jest.advanceTimersByTimeAsync(1000);
  const count = requests.length;
  stop();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(requests).toHaveLength(count);
});

test("a closed chat loads no more messages, even if the browser sends a late scroll event", async () => {
  const { list, requests, shown, stop } = openChat({
    history: [[createMessage(3)], [createMessage(2, 7, sent)]],
  });
  list.setVisible(true);
  await flushPromises();
  stop();
  list.loadMore();
  await flushPromises();
  expect(shown()).toEqual(["7:3:3"]);
  expect(requests).toEqual(["unread 1", "history 1"]);
});

// With 10 added, page 2 repeats 9. The 11 that arrives during this request must not be taken for a
// new message of that page, so loading goes on to page 3 with 8.
test("loading continues after a page without new messages, even if a live message arrives meanwhile", async () => {
  const { list, emit, shown, history } = openChat({ history: [[createMessage(9)], [createMessage(8)]] });
  await flushPromises();
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(10));
  history.unshift([createMessage(10)]);
  list.loadMore();
  emit("EVENT_NAME_ON_NEW_MESSAGE", createMessage(11));
  await flushPromises();
  expect(shown()).toEqual(["7:11:3", "7:10:3", "7:9:3", "7:8:3"]);
});

test("a failed page is requested again, and responses after the chat is closed are ignored", async () => {
  const { list, emit, shown, history, stop } = openChat({
    history: [[createMessage(3)], new Error("Time is up")],
  });
  await flushPromises();
  list.loadMore();
  await flushPromises();
  history[1] = [createMessage(2)];
  list.loadMore();
  await flushPromises();
  expect(shown()).toEqual(["7:3:3", "7:2:3"]);
  history[0] = [createMessage(4)];
  emit("EVENT_NAME_ON_AUTO_RECONNECTED", { userId: me, corVexUserId: "u3", fullname: "Linh" });
  // Closed between the request and its response, so the 4 on page 1 must not appear.
  stop();
  await flushPromises();
  expect(shown()).toEqual(["7:3:3", "7:2:3"]);
});

test("a chat that cannot be loaded is not shown as empty, and the load is retried", async () => {
  jest.useFakeTimers();
  const timeoutError = new Error("Time is up");
  const { list, shown, unread, history, stop } = openChat({
    unread: [timeoutError],
    history: [timeoutError],
  });
  await jest.advanceTimersByTimeAsync(1000);
  // isLoading stays true while the requests fail, which tells a chat that could not be loaded from
  // an empty one.
  expect(list.getSnapshot()).toMatchObject({ messages: [], isLoading: true });
  unread[0] = [];
  history[0] = [createMessage(1)];
  await jest.advanceTimersByTimeAsync(5000);
  expect(shown()).toEqual(["7:1:3"]);
  expect(list.getSnapshot().isLoading).toBe(false);
  stop();
});

import { fireEvent, screen } from "@testing-library/react-native";
import type { ChatConversation, ChatMessage } from "../../core/records/chat";
import {
  advanceTime,
  confirmDialog,
  me,
  nam,
  openSdk,
  perform,
  pressButton,
  pressText,
  shownTexts,
  startFakeTimers,
} from "../testing/openSdk";

const hoa = { ...nam, userId: 8, corVexUserId: "u8", fullname: "Lê Hoa", status: 1 };
const linh = { ...nam, userId: me, corVexUserId: "u3", fullname: "Linh", status: 1 };
// Its id is also that of a user.
const group = {
  type: 0,
  groupId: hoa.userId,
  name: "Chim Cắt",
  adminId: 7,
  memberIds: [],
  members: [linh, nam],
};

const createConversation = (message: Partial<ChatMessage>, unread: number, hoursAgo: number) => {
  const created = Date.now() - hoursAgo * 3_600_000;
  const chat = { chatType: 1, chatId: 7, ...message };
  const lastMessage = { ...chat, msgId: 1, type: 1, status: 2, created, modified: Date.now() } as ChatMessage;
  return { ...chat, modified: Date.now(), unread, deleted: 0, lastMessage } as ChatConversation;
};

const conversations = [
  createConversation({ senderId: nam.userId, text: "Alo" }, 12, 1),
  createConversation({ chatId: hoa.userId, senderId: me, text: "Dạ" }, 0, 2),
  createConversation({ chatType: 2, chatId: 8, senderId: nam.userId, text: "Họp" }, 2, 3),
];

async function openConversations(core: object = {}) {
  const sdk = openSdk(
    {
      getModifiedConversations: async () => ({ done: 1, list: conversations }),
      getUsersInformation: async ({ corVexUserIds = ["u7", "u8"] }) => ({
        done: 1,
        list: [linh, nam, hoa].filter(({ corVexUserId }) => corVexUserIds.includes(corVexUserId)),
      }),
      getDetailsGroup: async () => group,
      ...core,
    },
    {
      getInitialMembers: async ({ searchText }: { searchText: string }) =>
        searchText === "le" ? ["u8"] : ["u3", "u7", "u8"],
    },
  );
  await perform(() => sdk.showConversations());
  const openedChat = () => {
    const [{ screen: name, options } = { screen: "", options: {} }] = sdk.getSnapshot().navigation.slice(-1);
    const { chatType, chatId } = options as Partial<ChatMessage>;
    return [name, chatType, chatId];
  };
  return { sdk, openedChat };
}

test("shows the last message of each chat, and opens the chat that is pressed", async () => {
  const { openedChat } = await openConversations();
  expect(shownTexts()).toEqual([
    ...["Conversations", "Back", "Search..."],
    ...["P", nam.fullname, "1 hour ago", `${nam.fullname}: Alo`, "9+"],
    ...["L", "Online", "Lê Hoa", "2 hours ago", "You: Dạ", "Delivered", "✓"],
    ...["CC", "Chim Cắt", "3 hours ago", `${nam.fullname}: Họp`, "2"],
    "Select members to chat",
  ]);
  await pressText("Chim Cắt");
  expect(openedChat()).toEqual(["ChatComponent", 2, 8]);
});

test("shows a group as online while another member is online", async () => {
  const countOnline = () => shownTexts().filter((text) => text === "Online").length;
  await openConversations();
  expect(countOnline()).toBe(1);
  await openConversations({ getDetailsGroup: async () => ({ ...group, members: [linh, nam, hoa] }) });
  expect(countOnline()).toBe(2);
});

test("shows the name of each new message's author", async () => {
  const an = { ...nam, userId: 9, corVexUserId: "u9", fullname: "Trần An" };
  const { sdk } = await openConversations({
    getUsersInformation: async ({ userIds }: { userIds: number[] }) => ({
      done: 1,
      list: [nam, hoa, an].filter(({ userId }) => userIds.includes(userId)),
    }),
  });
  const { lastMessage } = createConversation({ chatType: 2, chatId: 8, senderId: 9, text: "Dạ họp" }, 1, 0);
  await perform(() =>
    sdk.CorvexCore.Delegates.onHasNewMessage(null, { ...lastMessage, msgId: 2 } as ChatMessage),
  );
  expect(shownTexts()).toContain("Trần An: Dạ họp");
});

const scrollTo = (y: number) => {
  const [contentSize, layoutMeasurement] = [{ height: 5000 }, { height: 500 }];
  const nativeEvent = { contentOffset: { y }, contentSize, layoutMeasurement };
  return perform(() => fireEvent.scroll(screen.getByText("Lê Hoa"), { nativeEvent }));
};

test("older chats are loaded at the end of the list", async () => {
  const isShown = () => screen.queryByText("Chim Cắt") !== null;
  await openConversations({
    getModifiedConversations: async ({ page }: { page: number }) =>
      page === 1 ? { done: 0, list: conversations.slice(0, 2) } : { done: 1, list: conversations.slice(2) },
  });
  expect(isShown()).toBe(false);
  await scrollTo(4500);
  expect(isShown()).toBe(true);
});

test("the button for a new chat is hidden only while the list scrolls down", async () => {
  await openConversations();
  const isShownAt = async (y: number) => {
    await scrollTo(y);
    return screen.queryByRole("button", { name: "Select members to chat" }) !== null;
  };
  const shown: boolean[] = [];
  for (const y of [100, 200, 150, 0, 0]) shown.push(await isShownAt(y));
  expect(shown).toEqual([false, false, true, true, true]);
});

test.each([
  ["le", ["Lê Hoa"]],
  // The members of the group are also found.
  ["nam", [nam.fullname, "Chim Cắt"]],
  ["chim", ["Chim Cắt"]],
])("a search for '%s' finds chats by their names", async (searchText, names) => {
  await openConversations();
  fireEvent.changeText(screen.getByLabelText("Search..."), searchText);
  const allNames = [nam.fullname, "Lê Hoa", "Chim Cắt"];
  expect(shownTexts().filter((text) => allNames.includes(text))).toEqual(names);
});

test("shows who is typing in which chat, for some seconds", async () => {
  startFakeTimers();
  const { sdk } = await openConversations();
  const typing = { chatType: 2, chatId: 8, senderId: nam.userId, receiverId: 8 };
  const shownLines = () => shownTexts().filter((text) => /Họp|Dạ|typing/.test(text));
  await perform(() => sdk.CorvexCore.Delegates.onTyping(null, typing));
  expect(shownLines()).toEqual(["You: Dạ", `${nam.fullname} is typing...`]);
  await advanceTime(3000);
  await perform(() => sdk.CorvexCore.Delegates.onTyping(null, typing));
  await advanceTime(3000);
  expect(shownLines()).toEqual(["You: Dạ", `${nam.fullname} is typing...`]);
  await advanceTime(2000);
  expect(shownLines()).toEqual(["You: Dạ", `${nam.fullname}: Họp`]);
});

test("shows the current status of the user's last message, also after a reconnect", async () => {
  const newMessage = () => Promise.reject(new Error("No connection"));
  const { sdk } = await openConversations({ newMessage });
  const shownLines = () => shownTexts().filter((text) => /You:|Delivered|Seen|Error|!/.test(text));
  const change = { chatType: 1, chatId: 8, senderId: 8, receiverId: me, msgId: 1, messageStatus: 3 };
  await perform(() => sdk.CorvexCore.Delegates.onMessageStatusChanged(null, change));
  expect(shownLines()).toEqual(["You: Dạ", "Seen"]);
  await perform(() => sdk.Outbox.send({ chatType: 1, chatId: 7 }, { text: "Em ơi" }));
  await perform(() => sdk.CorvexCore.Delegates.onAutoReconnected(null, linh));
  expect(shownLines()).toEqual(["You: Em ơi", "Error", "!", "You: Dạ", "Delivered"]);
});

describe("a new chat", () => {
  test("can be started with users who are found by a search", async () => {
    await openConversations();
    await pressButton("Select members to chat");
    // The user of this device is left out.
    const lastSeen = "Last seen 5 hours ago";
    expect(shownTexts().slice(4)).toEqual(["L", "L", "Lê Hoa", "Online", "P", "P", nam.fullname, lastSeen]);
    await perform(() => fireEvent.changeText(screen.getByLabelText("Search..."), "le"));
    expect(shownTexts().slice(-4)).toEqual(["L", "L", "Lê Hoa", "Online"]);
    await pressText("Lê Hoa");
    await pressButton("Clear search");
    await pressText(nam.fullname);
    const selected = ["L", "Lê Hoa", "Online", "P", nam.fullname, lastSeen];
    expect(shownTexts().slice(4)).toEqual(["Selected", ...selected]);
  });

  const select = async (...names: string[]) => {
    await pressButton("Select members to chat");
    for (const name of names) await pressText(name);
    await pressButton("Done");
  };

  test("with one user opens at once", async () => {
    const { openedChat } = await openConversations();
    // A second press on a user cancels the selection.
    await select(nam.fullname, nam.fullname, "Lê Hoa");
    expect(openedChat()).toEqual(["ChatComponent", 1, hoa.userId]);
  });

  test("with several users needs a new private group", async () => {
    let respond = (_group: object) => {};
    const createGroup = jest.fn(() => new Promise((resolve) => (respond = resolve)));
    createGroup.mockRejectedValueOnce(new Error("No connection"));
    const { openedChat } = await openConversations({ createGroup });
    const create = async () => {
      await select(nam.fullname, "Lê Hoa");
      fireEvent.changeText(screen.getByLabelText("Group name"), "Sếu");
      await pressText("Done");
    };
    await select(nam.fullname, "Lê Hoa");
    fireEvent.changeText(screen.getByLabelText("Group name"), "Sếu");
    await pressText("Cancel");
    expect(createGroup).not.toHaveBeenCalled();
    await create();
    expect(await confirmDialog()).toBe("Create group to chat fail, please try again later");
    await create();
    await perform(() => respond({ groupId: 13 }));
    expect(openedChat()).toEqual(["ChatComponent", 2, 13]);
    expect(createGroup).toHaveBeenLastCalledWith({ type: 0, name: "Sếu", memberIds: [7, 8] });
  });
});

/*
 * Tests run the chat screen against a fake core that serves one group with two members, Linh (the
 * user) and Nam. openChat opens that group with a given list of messages, and the tests then
 * press, type or fire delegates and compare the texts on the screen. Messages are listed newest
 * first, both in the data from createMessages and in the shown texts, so the two can be compared
 * in the same order. Some tests change what the core returns after the chat is open, to check that
 * a reconnect or a group event loads it again.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { setStringAsync } from "expo-clipboard";
import { createVideoPlayer } from "expo-video";
import { Linking } from "react-native";
import type { ChatMessage } from "../../core/records/chat";
import type { CorvexSdk } from "../CorvexSdk";
import {
  confirmDialog,
  me,
  nam,
  openSdk,
  perform,
  pressButton,
  pressText,
  shownTexts,
} from "../testing/openSdk";

jest.mock("expo-clipboard", () => ({ setStringAsync: jest.fn() }));

/**
 * The chat type 2 marks a group, and the chat id equals the groupId of the group below and the
 * receiverId of its messages. A chat with one user has type 1 and the user's id instead.
 */
const groupChat = { chatType: 2, chatId: 12 };
/**
 * Status 1 means online. Nam keeps the status from the test helper and is shown as last seen some
 * hours ago until a test changes it.
 */
const linh = { ...nam, userId: me, fullname: "Linh", status: 1 };
const group = {
  type: 0,
  groupId: 12,
  name: "Chim Cắt",
  adminId: 7,
  memberIds: [me, 7],
  members: [linh, nam],
};
const size = { width: 640, height: 480 };
const file = { name: "a", length: 1_200_000, type: 0, url: "https://files.example.com/a", ...size };

/**
 * A message of type 3 carries a file, and the type inside the file tells what it is: 1 a picture,
 * 2 a sound, 3 a video. Other types, such as 7, are shown as a document with name and size.
 */
const createPicture = (name: string) => ({ type: 3, file: { ...file, name, type: 1 } });

/** Messages from Nam in the group, the newest first. */
const createMessages = (...messages: Partial<ChatMessage>[]) =>
  messages.map((message, index) => {
    // Each message is one minute older than the one before it and has a lower id: index 0 gives
    // 09:30 and id 90, index 9 gives 09:21 and id 81. The month counts from zero, so 4 is May. The
    // date is built in local time, so the expected texts don't depend on the time zone.
    const created = new Date(2026, 4, 17, 9, 30 - index).getTime();
    const ids = { ...groupChat, senderId: nam.userId, receiverId: 12, msgId: 90 - index };
    return {
      ...ids,
      type: 1,
      status: 3,
      deleted: 0,
      created,
      modified: Date.now(),
      ...message,
    } as ChatMessage;
  });

/**
 * The operations in core are spread last and so replace the defaults. The messages array is
 * returned by reference, so a test can push to it later, and the next load returns the added
 * message.
 */
async function openChat(messages: ChatMessage[], core: object = {}) {
  const sdk = openSdk({
    getModifiedMessages: async () => ({ done: 1, list: messages }),
    getDetailsGroup: async () => group,
    ...core,
  });
  await perform(() => sdk.startChat(groupChat));
  return sdk;
}

/** The texts between the header and the input. */
const shownMessages = () => {
  // Works only while the header shows "2 members" and the input is present. Without the header
  // text, indexOf gives -1 and the slice begins at the first text of the screen. The end index
  // also leaves out the one text just before "Attach".
  const texts = shownTexts();
  return texts.slice(texts.indexOf("2 members") + 1, texts.indexOf("Attach") - 1);
};

test("each kind of message is shown with its content", async () => {
  await openChat(
    createMessages(
      { senderId: me, text: "Dạ" },
      { text: "Xem https://a.vn/x." },
      { type: 2, sticker: { name: "1.png", catId: 2, url: file.url, ...size } },
      { type: 3, file: { ...file, name: "Kho.jpg", type: 1 } },
      { type: 3, file: { ...file, name: "Gọi.m4a", type: 2, duration: 65 } },
      { type: 3, file: { ...file, name: "Giới thiệu.mp4", type: 3 } },
      { type: 3, file: { ...file, name: "Bảng giá.pdf", type: 7 } },
      { type: 4, location: { address: "12 Lê Lợi", longitude: 106.7, latitude: 10.8 } },
      { text: "Nhầm", status: 6 },
      { type: 8, renamed: { groupId: 12, newName: "Chim Cắt" } },
    ),
  );
  // Nam's eight messages in a row show his initial and name only once, at the oldest of them, and
  // the time stands at the oldest message of the chat. A withdrawn message (status 6) shows
  // "[Cancel]" instead of its text. The file of 1,200,000 bytes appears as "1.2 MB", and 65
  // seconds as "01:05".
  expect(shownMessages()).toEqual([
    ...["Dạ", "Seen", "✓"],
    "Xem https://a.vn/x.",
    "Sticker",
    "Kho.jpg",
    ...["Play: Gọi.m4a", "Gọi.m4a", "00:00/01:05"],
    ...["Play: Giới thiệu.mp4", "Giới thiệu.mp4", "00:00/00:00"],
    ...["Bảng giá.pdf", "1.2 MB"],
    ...["Map", "12 Lê Lợi"],
    ...["P", nam.fullname, "[Cancel]"],
    ...["2026/05/17 09:21", `${nam.fullname} renamed group to Chim Cắt`],
  ]);
});

test("messages of all devices and members appear at once, and changes of the group also in the header", async () => {
  let name = "Chim Cắt";
  // The function reads the variable when it is called, so the new name set below is returned only
  // if the screen loads the group again.
  const sdk = await openChat([], { getDetailsGroup: async () => ({ ...group, name }) });
  name = "Chim Ưng";
  const events = [
    ...(["onHasNewMessage", "onMessageFromMe", "onGroupCreated", "onGroupInvited", "onGroupLeft"] as const),
    ...(["onGroupRenamed", "onGroupAdminChanged", "onGroupPublicJoined"] as const),
  ];
  // Each message carries the name of its event as text, so a delegate that drops its message is
  // named by the failed comparison.
  const messages = createMessages(...events.map((text) => ({ text })));
  await perform(() => {
    for (const [index, message] of messages.entries()) {
      // Both arrays have the same length, so the fallback is never used. It only satisfies the
      // type check for an index that could be undefined.
      sdk.CorvexCore.Delegates[events[index] ?? "onHasNewMessage"](null, message);
    }
  });
  // The first event has the newest message, so the order on the screen equals the order of the
  // list, although the messages arrive from newest to oldest.
  expect(shownMessages().filter((text) => text.startsWith("on"))).toEqual(events);
  expect(shownTexts()).toContain("Chim Ưng");
});

test.each(["onConnectReturn", "onReconnectReturn", "onAutoReconnected"] as const)(
  "missed messages and names are loaded after a reconnect (%s)",
  async (delegate) => {
    const messages: ChatMessage[] = [];
    const an = { ...nam, userId: 9, fullname: "Trần An" };
    const getUsersInformation = jest.fn().mockResolvedValue({ done: 1, list: [an] });
    // Takes effect for the first load only, before the default result set above. The author
    // therefore has no name at first and is shown as "-".
    getUsersInformation.mockRejectedValueOnce(new Error("No connection"));
    const sdk = await openChat(messages, { getUsersInformation });
    // The list is newest first, so "Alo?" is from 09:30 and "Alo" from 09:29. The older one
    // arrives through the delegate, and the newer one is held back until the reconnect.
    const [first, missed] = createMessages({ text: "Alo?", senderId: 9 }, { text: "Alo", senderId: 9 });
    await perform(() => sdk.CorvexCore.Delegates.onHasNewMessage(null, missed as ChatMessage));
    expect(shownMessages()).toEqual(["2026/05/17 09:29", "-", "Alo"]);
    // Adds to the array that getModifiedMessages returns, without telling the screen. Only a new
    // load after the reconnect can bring this message up.
    messages.push(first as ChatMessage);
    const user = { userId: me, corVexUserId: "u3", fullname: "Linh" };
    await perform(() => sdk.CorvexCore.Delegates[delegate](null, user));
    expect(shownMessages()).toEqual(["Alo?", "2026/05/17 09:29", "T", "Trần An", "Alo", "Connected"]);
  },
);

test.each<[string, (sdk: CorvexSdk) => void, before: string, after: string]>([
  ["a user's chat", (sdk) => sdk.startChat({ chatType: 1, chatId: 7 }), "Last seen 5 hours ago", "Online"],
  ["a user's profile", (sdk) => sdk.showUser({ userId: 7 }), "Last seen 5 hours ago", "Online"],
  ["a group's chat", (sdk) => sdk.startChat(groupChat), "2 members", "1 member"],
  ["a group", (sdk) => sdk.showGroup({ groupId: 12 }), "2 members", "1 member"],
])("%s shows the current state after a reconnect", async (_, open, before, after) => {
  const getUsersInformation = jest.fn().mockResolvedValue({ done: 1, list: [nam] });
  const getDetailsGroup = jest.fn().mockResolvedValue(group);
  const sdk = openSdk({ getUsersInformation, getDetailsGroup });
  await perform(() => open(sdk));
  expect(shownTexts()).toContain(before);
  // Changes the answers for both kinds of screen at once: Nam comes online, and the group loses
  // him. The screens still show the old state until the delegate below reports the reconnect.
  getUsersInformation.mockResolvedValue({ done: 1, list: [{ ...nam, status: 1 }] });
  getDetailsGroup.mockResolvedValue({ ...group, members: [linh] });
  await perform(() => sdk.CorvexCore.Delegates.onAutoReconnected(null, linh));
  expect(shownTexts()).toContain(after);
});

test("a press opens the link, the picture or the author of a message, and plays its sound", async () => {
  const openURL = jest.spyOn(Linking, "openURL").mockResolvedValue(true);
  const voice = { type: 3, file: { ...file, name: "Gọi.m4a", type: 2, duration: 65 } };
  const video = { type: 3, file: { ...file, name: "Giới thiệu.mp4", type: 3 } };
  // The creation time of 2 milliseconds after 1970 places the picture before the loaded messages,
  // which are from 2026. It can reach the gallery only through getModifiedFiles.
  const olderPicture = { ...createPicture("4.png"), msgId: 2, created: 2 };
  const olderPictures = [olderPicture, { ...olderPicture, msgId: 1, status: 6 }];
  const pictures = ["1.png", "2.png", "3.png"].map(createPicture);
  const sdk = await openChat(createMessages(...pictures, { text: "Xem https://a.vn/x." }, voice, video), {
    // Pictures that are older than the loaded messages, one of them withdrawn.
    getModifiedFiles: async ({ chatId }: Partial<ChatMessage>) => ({
      done: 1,
      list: chatId === groupChat.chatId ? createMessages(...olderPictures) : [],
    }),
  });
  const topScreen = () => sdk.getSnapshot().navigation.slice(-1);
  // The full stop is part of the pressed text but not of the opened address, because it ends the
  // sentence and not the link.
  await pressText("https://a.vn/x.");
  expect(openURL.mock.calls).toEqual([["https://a.vn/x"]]);
  expect(await confirmDialog()).toBe("");
  openURL.mockRejectedValueOnce(new Error("No browser"));
  await pressText("https://a.vn/x.");
  expect(await confirmDialog()).toBe("Can't open link");
  // All players in tests are the same object. The player of the video pauses when the sound starts.
  const player = createVideoPlayer(null);
  const isVideo = ({ type }: { type: unknown }) => type === "VideoView";
  expect(screen.root.find(isVideo).props.player).toBe(player);
  const [play, pause] = [jest.spyOn(player, "play"), jest.spyOn(player, "pause")];
  await pressButton("Play: Gọi.m4a");
  expect([play, pause].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  await pressText(nam.fullname);
  expect(topScreen()).toMatchObject([{ screen: "UserComponent", options: { userId: nam.userId } }]);
  // Closes the profile, so that the chat is the top screen again before the picture is pressed.
  await perform(() => sdk.pop());
  // The gallery holds the pictures from oldest to newest, so "1.png", the newest, is at index 3 of
  // four. The withdrawn picture is left out; with it, the index would be 4.
  await pressButton("1.png");
  // The oldest picture is the first in the gallery.
  const imageFiles = ["4.png", "3.png", "2.png", "1.png"].map((name) => ({ file: { name } }));
  const gallery = { screen: "ImageGalleryComponent", options: { imageFiles, initialIndex: 3 } };
  expect(topScreen()).toMatchObject([gallery]);
});

test("the length of a voice note is read from its file", async () => {
  const addListener = jest.spyOn(createVideoPlayer(null), "addListener");
  // The file has no duration, so the length shows as "00:00" until the player reports it.
  await openChat(createMessages({ type: 3, file: { ...file, name: "Gọi.m4a", type: 2 } }));
  expect(shownTexts()).toContain("00:00/00:00");
  await perform(() => {
    // Replays the load event to the listeners that were registered on the shared player. The
    // reported 65 seconds then appear as "01:05".
    for (const [name, onEvent] of addListener.mock.calls) {
      if (name === "sourceLoad") (onEvent as (event: object) => void)({ duration: 65 });
    }
  });
  expect(shownTexts()).toContain("00:00/01:05");
});

test.each([
  ["a picture opens", () => pressButton("1.png")],
  [
    "a voice note is recorded",
    async () => {
      await pressButton("Attach");
      await pressText("Voice");
      await pressButton("Start recording");
    },
  ],
])("a sound pauses when %s", async (_, interrupt) => {
  const voice = { type: 3, file: { ...file, name: "Gọi.m4a", type: 2, duration: 65 } };
  await openChat(createMessages(createPicture("1.png"), voice));
  await pressButton("Play: Gọi.m4a");
  // Clears the calls recorded so far, because the spy may already have counted a pause. Only
  // pauses caused by the interruption count.
  const pause = jest.spyOn(createVideoPlayer(null), "pause").mockClear();
  await interrupt();
  expect(pause).toHaveBeenCalled();
});

test("the attachments close when the user writes or scrolls", async () => {
  await openChat(createMessages({ text: "Alo" }));
  const write = () => fireEvent(screen.getByLabelText("Enter text..."), "focus");
  // The event is fired on a text, but the testing library passes it up to the nearest parent with
  // a handler for it, here the one that reacts to scrolling.
  const scroll = () => fireEvent(screen.getByText("Alo"), "scrollBeginDrag");
  for (const continueReading of [write, scroll]) {
    await pressButton("Attach");
    expect(screen.getByText("Gallery")).toBeOnTheScreen();
    await perform(continueReading);
    expect(screen.queryByText("Gallery")).toBeNull();
  }
});

test("the title leads to the group, its members, their profiles and a chat with them", async () => {
  const sdk = await openChat([]);
  const openScreens = () =>
    sdk.getSnapshot().navigation.map(({ screen: name, options }) => ({ name, ...options }));
  await pressText("Chim Cắt");
  // The user's own entry opens nothing: in the expected list, Nam's profile follows directly after
  // the group.
  await pressText("You");
  await pressText(`${nam.fullname} (Admin)`);
  await pressButton("Start chat");
  // In a chat with one user, the title leads to that user's profile, so the same profile is open
  // twice, below and above the chat.
  await pressText(nam.fullname);
  expect(openScreens()).toMatchObject([
    { name: "ChatComponent", ...groupChat },
    { name: "GroupComponent", groupId: 12 },
    { name: "UserComponent", userId: nam.userId },
    { name: "ChatComponent", chatType: 1, chatId: nam.userId },
    { name: "UserComponent", userId: nam.userId },
  ]);
});

test("a press on a message shows its time and status, a long press copies its text", async () => {
  await openChat(createMessages({ text: "Alo" }, { text: "Dạ" }, { text: "Nhầm", status: 6 }));
  await pressText("Dạ");
  // The details of only one message are shown.
  await pressText("Alo");
  // "Alo" has its time above and its status below. "Dạ" follows without either, although it was
  // pressed first, because the second press moved the details.
  expect(shownMessages().slice(0, 4)).toEqual(["2026/05/17 09:30", "Alo", "Seen", "Dạ"]);
  // A withdrawn message offers no "Copy", so its former text cannot be taken from the menu.
  await perform(() => fireEvent(screen.getByText("[Cancel]"), "longPress"));
  expect(screen.queryByText("Copy")).toBeNull();
  await perform(() => fireEvent(screen.getByText("Alo"), "longPress"));
  await pressText("Copy");
  expect(setStringAsync).toHaveBeenCalledWith("Alo");
});

test("a text is sent once, and stays in the input while there is no connection", async () => {
  const newMessage = jest.fn(async () => {});
  const sdk = await openChat([], { newMessage, isAuthenticated: false });
  const input = screen.getByLabelText("Enter text...");
  fireEvent.changeText(input, "Alo");
  await pressButton("Send");
  expect(await confirmDialog()).toBe("Can't send message, please try again later.");
  expect([input.props.value, newMessage.mock.calls]).toEqual(["Alo", []]);
  // Changes the core object in place, so the chat that is already open sees the connection at the
  // next press.
  Object.assign(sdk.CorvexCore, { isAuthenticated: true });
  await pressButton("Send");
  // The first press has emptied the input, so this one finds nothing to send. The single recorded
  // call proves it.
  await pressButton("Send");
  expect([input.props.value, newMessage.mock.calls]).toEqual([
    "",
    [[{ ...groupChat, msgId: 6, text: "Alo" }]],
  ]);
});

test("a user who is not a member of the group cannot write", async () => {
  // The user is missing from the members, so a notice replaces the input. There is no "Attach"
  // button either, which is why all the texts are compared here and not the result of
  // shownMessages.
  await openChat([], { getDetailsGroup: async () => ({ ...group, members: [nam] }) });
  expect(shownTexts()).toEqual([
    ...["Back", "CC", "Chim Cắt", "1 member"],
    ...["No Message", "You can't reply to this conversation"],
  ]);
});

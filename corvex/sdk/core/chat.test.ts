/*
 * Exchanges chat messages and group changes between several connected users and devices, and
 * compares what each side sees: the response to the author, the event at the other members, the
 * copy on the author's second device, and the lists that are fetched afterwards. In a chat between
 * two users, `chatId` is the other person, so both sides see the same message under different chat
 * ids, while a group has one id for all. Events wait in a queue per delegate, so a test has to
 * take the earlier ones before it can check a later one. The remaining tests cover paging, the
 * matching of simultaneous responses, and push notifications.
 */
import { chatConstants } from "./constants/chatConstants";
import { serviceTypes } from "./constants/serviceTypes";
import type { ChatMessage } from "./records/chat";
import { prepareCores, type TestCore } from "./testing/testCores";

const { connect, control, packets } = prepareCores();

const {
  CHAT_TYPE_USER: USER,
  CHAT_TYPE_GROUP: GROUP,
  MESSAGE_STATUS_SENDING: SENDING,
  MESSAGE_STATUS_SENT: SENT,
  MESSAGE_STATUS_DELIVERED: DELIVERED,
  MESSAGE_STATUS_SEEN: SEEN,
  MESSAGE_STATUS_CANCELLED: CANCELLED,
} = chatConstants;

const url = "https://files.example.com/1/a.png";
/**
 * The zero `length` and zero `latitude` are deliberate edge cases: code that tests these fields
 * for truthiness would lose them. The markup and the emoji in the text must arrive unchanged.
 */
const contents = [
  { type: 1, text: "Chào <b>Nam</b> 👋" },
  { type: 2, sticker: { name: "3.png", catId: 2, url, width: 120, height: 90 } },
  { type: 3, file: { name: "Bảng giá.mp4", length: 0, type: 3, url, width: 640, height: 480, duration: 12 } },
  { type: 4, location: { address: "12 Lý Thường Kiệt", longitude: 106.6, latitude: 0 } },
];

/**
 * The admin is not among `memberIds`, as the server adds the author itself. Waiting for
 * `onGroupCreated` ensures that every member knows the group before a test uses it.
 */
async function createGroup(admin: TestCore, ...members: TestCore[]): Promise<number> {
  const memberIds = members.map(({ userId }) => userId);
  const { groupId } = await admin.core.createGroup({ type: 0, name: "Chim Cắt", memberIds });
  for (const member of members) await member.nextResult("onGroupCreated");
  return groupId;
}

/** Checks that a received message is the newest one in the history, and the last one in the list of conversations. */
async function expectInLists({ core }: TestCore, message: ChatMessage, unread = 0) {
  const { chatType, chatId, modified } = message;
  // The limit lies a second in the future, so that a message created just now still falls before
  // it.
  const page = { page: 1, lastCreated: Date.now() + 1000 };
  const history = await core.getModifiedMessages({ chatType, chatId, ...page });
  // Histories start with the newest message, so another message sent in the meantime would break
  // this check.
  expect(history.list[0]).toEqual(message);
  const { list } = await core.getModifiedConversations(page);
  // The list of conversations does not contain stickers, files, locations and the members of a new group.
  const { sticker, file, location, createdGroup, ...lastMessage } = message;
  // In the list, `receiverId` of the last message is the chat id. For a message between two users
  // this differs from the message itself, whose receiver is the user who got it. In a group both
  // are the group id.
  expect(list.find((conversation) => conversation.chatId === chatId)).toMatchObject({
    chatType,
    modified,
    unread,
    deleted: 0,
    lastMessage: { ...lastMessage, receiverId: chatId },
  });
}

describe("messages of every kind reach the other side and the author's other devices", () => {
  // `type` is taken out of the content and not passed to `newMessage`, which must derive it from
  // the field that is present: `sticker`, for example, gives 2.
  test.each(contents)("in a chat between two users: type $type", async ({ type, ...content }) => {
    const [linh, tablet, nam] = [await connect("u1001"), await connect("u1001"), await connect("u1002")];
    const echo = await linh.core.newMessage({ chatType: USER, chatId: nam.userId, msgId: 7, ...content });
    const chat = { chatType: USER, chatId: nam.userId, senderId: linh.userId, receiverId: nam.userId };
    // The response to the author still says SENDING. SENT appears only in the copies that the
    // server delivers.
    expect(echo).toMatchObject({ ...chat, msgId: 7, type, status: SENDING, ...content });
    const received = await nam.nextResult("onHasNewMessage");
    // The creation time is not known beforehand, so it is taken from the received message. The
    // other device and the lists must then show the same one.
    const { created } = received;
    const sent = {
      ...chat,
      msgId: 7,
      type,
      status: SENT,
      deleted: 0,
      created,
      modified: created,
      ...content,
    };
    // For the recipient the chat is named after the author, whereas the author's tablet below
    // keeps the recipient's id.
    expect(received).toEqual({ ...sent, chatId: linh.userId });
    expect(await tablet.nextResult("onMessageFromMe")).toEqual(sent);
    const { list } = await nam.core.getUnreadMessages({ page: 1, chatType: USER, chatId: linh.userId });
    expect(list[0]).toEqual(received);
    // The unread count is taken from the list, so the check also holds if this chat has other
    // unread messages.
    await expectInLists(nam, received, list.length);
  });

  test.each(contents)("in a group: type $type", async ({ type, ...content }) => {
    const [linh, tablet, nam] = [await connect("u1001"), await connect("u1001"), await connect("u1002")];
    const chatId = await createGroup(linh, nam);
    // No `msgId` is given here, so the one chosen by the core is read from the response and
    // expected in every copy.
    const { msgId } = await linh.core.newMessage({ chatType: GROUP, chatId, ...content });
    const received = await nam.nextResult("onHasNewMessage");
    const { created } = received;
    const chat = { chatType: GROUP, chatId, senderId: linh.userId, receiverId: chatId };
    const sent = { ...chat, msgId, type, status: SENT, deleted: 0, created, modified: created, ...content };
    // Unlike in a chat between two users, author and recipient see identical messages, because
    // chat id and receiver are both the group. The group is new, so exactly one message is unread.
    expect(received).toEqual(sent);
    expect(await tablet.nextResult("onMessageFromMe")).toEqual(sent);
    await expectInLists(nam, received, 1);
  });
});

test("messages from several devices of one user have different ids, so the server drops none", async () => {
  const [phone, tablet, nam] = [await connect("u1001"), await connect("u1001"), await connect("u1002")];
  const chat = { chatType: USER, chatId: nam.userId };
  const file = { name: "a.png", length: 9, type: 1, url };
  for (let count = 0; count < 9; count += 1) await phone.core.newMessage({ ...chat, file });
  // Once the tablet has received all nine messages, it knows which ids the phone has used, and
  // must choose a different one for its own.
  for (let count = 0; count < 9; count += 1) await tablet.nextResult("onMessageFromMe");
  await tablet.core.newMessage({ ...chat, text: "Anh xem nhé" });
  expect(await nam.nextResult("onHasNewMessage")).toMatchObject({ file });
  // Waits for the status of the tablet's message, so that it is stored before the browser loads
  // the list.
  await tablet.nextResult("onMessageStatusChanged");

  // This device connects later and has not received the messages above. Only the message list shows it which message
  // ids are already used.
  const browser = await connect("u1001");
  // Without this request the browser could choose an id that is taken, and its message would be
  // dropped as a duplicate.
  await browser.core.getModifiedMessages({ ...chat, page: 1, lastCreated: Date.now() + 1000 });
  await browser.core.newMessage({ ...chat, text: "Gấp nha" });
  await browser.nextResult("onMessageStatusChanged");
  const { list } = await nam.core.getUnreadMessages({ page: 1, chatType: USER, chatId: phone.userId });
  // `flatMap` leaves out the file messages, which have no text. The list starts with the newest,
  // so the browser's message comes first.
  expect(list.flatMap(({ text }) => text ?? [])).toEqual(["Gấp nha", "Anh xem nhé"]);
});

test("an author receives the status of a message and can withdraw it", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  for (const chatType of [USER, GROUP]) {
    // The 0 marks a chat between two users, and makes `groupId || nam.userId` below fall back to
    // the user's id.
    const groupId = chatType === GROUP ? await createGroup(linh, nam) : 0;
    const { msgId } = await linh.core.newMessage({ chatType, chatId: groupId || nam.userId, text: "Alo?" });
    const received = await nam.nextResult("onHasNewMessage");
    // Uses the ids as the recipient sees them. In a chat between two users, `chatId` is therefore
    // the author here, while the author's own events name the recipient.
    const { chatId, senderId: messageSenderId } = received;
    // Returns the next status event of the author, so events must be taken one by one. The SENT
    // event has to be consumed first, or it would be mistaken for the reply to DELIVERED.
    const changeStatus = async (messageStatus: number) => {
      await nam.core.changeMessageStatus({ chatType, chatId, messageSenderId, messageStatus, msgId });
      return linh.nextResult("onMessageStatusChanged");
    };
    const change = { chatType, chatId: groupId || nam.userId, msgId };
    expect(await linh.nextResult("onMessageStatusChanged")).toMatchObject({ ...change, messageStatus: SENT });
    expect(await changeStatus(DELIVERED)).toMatchObject({ ...change, messageStatus: DELIVERED });
    expect(await changeStatus(SEEN)).toMatchObject({ ...change, messageStatus: SEEN, senderId: nam.userId });
    const ownMessage = { ...change, messageSenderId: linh.userId };
    // Withdrawing uses the same method as reporting a status, but the author calls it for a
    // message of their own.
    await linh.core.changeMessageStatus({ ...ownMessage, messageStatus: CANCELLED });
    expect(await nam.nextResult("onMessageStatusChanged")).toMatchObject({
      chatType,
      chatId,
      msgId,
      messageStatus: CANCELLED,
      senderId: linh.userId,
    });
    const page = { page: 1, lastCreated: Date.now() + 1000 };
    const history = await nam.core.getModifiedMessages({ chatType, chatId, ...page });
    // A withdrawn message stays in the history and in the list of conversations. Its status
    // changes, but its creation time does not.
    const withdrawn = { msgId, status: CANCELLED, created: received.created };
    expect(history.list[0]).toMatchObject(withdrawn);
    const conversations = await nam.core.getModifiedConversations(page);
    const conversation = conversations.list.find((entry) => entry.chatId === chatId);
    expect(conversation?.lastMessage).toMatchObject(withdrawn);
    expect(await linh.core.deleteMessage(ownMessage)).toBeNull();
  }
});

test("the other members of a chat are notified when a user types", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  const groupId = await createGroup(linh, nam);
  await linh.core.sendTyping({ chatType: USER, chatId: nam.userId });
  // The recipient sees the chat under the id of the person who types, so `chatId` and `senderId`
  // are equal. In the group below, `chatId` equals `receiverId` instead.
  const fromLinh = { chatId: linh.userId, senderId: linh.userId, receiverId: nam.userId };
  expect(await nam.nextResult("onTyping")).toEqual({ chatType: USER, ...fromLinh });
  await linh.core.sendTyping({ chatType: GROUP, chatId: groupId });
  const inGroup = { chatId: groupId, senderId: linh.userId, receiverId: groupId };
  expect(await nam.nextResult("onTyping")).toEqual({ chatType: GROUP, ...inGroup });
});

test("message lists have pages, and file lists are complete", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  const chat = { chatType: GROUP, chatId: await createGroup(linh, nam) };
  const file = { name: "a.png", length: 9, type: 1, url };
  for (let count = 0; count < 45; count += 1) {
    // The response is not awaited. The loop continues when the other member has the message, so
    // all 45 have arrived before the lists are read.
    void nam.core.newMessage({ ...chat, file });
    await linh.nextResult("onHasNewMessage");
  }
  const lastCreated = Date.now() + 1000;
  const unread = await linh.core.getUnreadMessages({ ...chat, page: 3 });
  // Pages hold 20 messages: 45 make two full pages and a third with 5, which is the last and
  // therefore has `done` 1.
  expect([unread.list.length, unread.done]).toEqual([5, 1]);
  const history = await linh.core.getModifiedMessages({ ...chat, page: 1, lastCreated });
  expect([history.list.length, history.done]).toEqual([20, 0]);
  // Takes no page number, and must return all 45 files, more than twice what one page of messages
  // holds.
  const files = await linh.core.getModifiedFiles({ ...chat, lastCreated });
  expect(files.list.length).toBe(45);
  // The outer `type` is the kind of message, 3 for a file, and is independent of the `type` inside
  // `file`.
  expect(files.list[0]).toMatchObject({ ...chat, type: 3, file });

  // Deletes the conversation for this user, after which the same history request finds nothing.
  await linh.core.deleteConversation(chat);
  expect((await linh.core.getModifiedMessages({ ...chat, page: 1, lastCreated })).list).toEqual([]);
});

test("a list of users is complete, even if the server sends it in several packets", async () => {
  const { core } = await connect("u1001");
  const corVexUserIds = Array.from({ length: 45 }, (_, index) => `u${index}`);
  const { list } = await core.getUsersInformation({ corVexUserIds });
  // The order of the users is not part of the check, so both sides are sorted the same way, as
  // strings: u10 comes before u2.
  expect(list.map((user) => user.corVexUserId).sort()).toEqual(corVexUserIds.sort());
});

test("simultaneous requests get their own responses, in whatever order these arrive", async () => {
  const linh = await connect("u1001");
  const createChat = async (text: string) => {
    const group = await linh.core.createGroup({ type: 0, name: text, memberIds: [51002] });
    await linh.core.newMessage({ chatType: GROUP, chatId: group.groupId, text });
    return { chatType: GROUP, chatId: group.groupId, page: 1 };
  };
  const chats = [await createChat("một"), await createChat("hai")];
  // Each fault delays only the first response of its kind. The second request is then answered
  // first, and a core that matched responses by order of arrival would swap the results.
  await control("faults", { service: serviceTypes.MESSAGE_GET_LIST_MODIFIED, delay: 100, count: 1 });
  await control("faults", { service: serviceTypes.USER_GET_INFO_BY_IDS, delay: 100, count: 1 });
  await control("faults", { service: serviceTypes.GROUP_GET_DETAILS, delay: 100, count: 1 });
  const lastCreated = Date.now() + 1000;
  const pages = await Promise.all(
    chats.map((chat) => linh.core.getModifiedMessages({ ...chat, lastCreated })),
  );
  // Group and message carry the same text, so the first page must contain "một" even though it
  // arrives last.
  expect(pages.map(({ list }) => list[0]?.text)).toEqual(["một", "hai"]);
  const userRequests = [51002, 51001].map((id) => linh.core.getUsersInformation({ userIds: [id] }));
  expect((await Promise.all(userRequests)).map(({ list }) => list[0]?.userId)).toEqual([51002, 51001]);
  const groups = await Promise.all(chats.map(({ chatId }) => linh.core.getDetailsGroup({ groupId: chatId })));
  expect(groups.map(({ name }) => name)).toEqual(["một", "hai"]);
});

test("members are notified when a group is created or changed and when a member leaves", async () => {
  const [linh, nam, huong] = [await connect("u1001"), await connect("u1002"), await connect("u1011")];
  const name = "Chim Cắt";
  const created = await linh.core.createGroup({ type: 0, name, memberIds: [nam.userId] });
  // `msgId` belongs to the message about the new group and not to the group itself, so it is
  // removed before the comparison.
  const { groupId, msgId: _, ...group } = created;
  // The admin comes first, although only the other member was passed to `createGroup`.
  const memberIds = [linh.userId, nam.userId];
  expect(group).toEqual({ type: 0, adminId: linh.userId, name, memberIds, created: expect.any(Number) });

  /** Checks the event that a member receives when `sender` has changed the group, and that the lists contain it. */
  const expectEvent = async (
    member: TestCore,
    delegate: "onGroupCreated" | "onGroupInvited" | "onGroupLeft" | "onGroupRenamed" | "onGroupAdminChanged",
    sender: TestCore,
    response: { msgId: number; created: number },
    content: Partial<ChatMessage>,
  ) => {
    const event = await member.nextResult(delegate);
    // The event must have the message id and time from the response to the author, as both
    // describe the same message. `toEqual` also makes sure that it carries no content of another
    // kind.
    expect(event).toEqual({
      chatType: GROUP,
      chatId: groupId,
      senderId: sender.userId,
      receiverId: groupId,
      msgId: response.msgId,
      status: SENT,
      deleted: 0,
      created: response.created,
      modified: response.created,
      ...content,
    });
    // Changes to a group are messages too, so each must be the newest in the history. `unread`
    // keeps its default of 0, as these events do not count as unread.
    await expectInLists(member, event);
  };

  await expectEvent(nam, "onGroupCreated", linh, created, { type: 5, createdGroup: { groupId, ...group } });
  // One of the two is already a member, so the response and the event name only the new one.
  const invited = await linh.core.inviteGroup({ groupId, inviteIds: [huong.userId, nam.userId] });
  const inviteIds = [huong.userId];
  expect(invited.inviteIds).toEqual(inviteIds);
  await expectEvent(huong, "onGroupInvited", linh, invited, { type: 6, invited: { groupId, inviteIds } });
  const newName = "Chim Ưng";
  const renamed = await linh.core.renameGroup({ groupId, newName });
  expect(renamed.newName).toBe(newName);
  await expectEvent(nam, "onGroupRenamed", linh, renamed, { type: 8, renamed: { groupId, newName } });
  const newAdminId = nam.userId;
  // From here on nam is the admin and linh an ordinary member, which the steps below rely on.
  const adminChanged = await linh.core.changeAdminGroup({ groupId, newAdminId });
  expect(adminChanged.newAdminId).toBe(newAdminId);
  await expectEvent(huong, "onGroupAdminChanged", linh, adminChanged, {
    type: 9,
    adminChanged: { groupId, newAdminId },
  });
  expect(await huong.core.getDetailsGroup({ groupId })).toMatchObject({
    type: 0,
    groupId,
    name: newName,
    adminId: newAdminId,
    memberIds: [...memberIds, huong.userId],
  });

  // Only the admin can remove other members.
  const removal = { groupId, leaveId: linh.userId };
  // Fails because huong is not the admin yet. The same `removal` succeeds below, once nam has left
  // and passed the role on.
  await expect(huong.core.leaveGroup(removal)).rejects.toEqual({
    code: "ERR_UNEXPECTED_RECEIVED_DATA",
    message: "Server response with error, leave group fail",
  });
  const departure = { groupId, leaveId: nam.userId, newAdminId: huong.userId };
  const left = await nam.core.leaveGroup(departure);
  await expectEvent(huong, "onGroupLeft", nam, left, { type: 7, left: departure });
  const removed = await huong.core.leaveGroup(removal);
  expect(removed).toMatchObject(removal);
  // The sender is the admin who removed the member, while `leaveId` names the one who is gone.
  // When nam left, both were the same user.
  await expectEvent(huong, "onGroupLeft", huong, removed, { type: 7, left: removal });
  const ownGroups = await linh.core.getListGroups({ groupType: 0 });
  expect(ownGroups.list.map((entry) => entry.groupId)).not.toContain(groupId);
});

test("joining a public group calls the event's delegate before the operation's", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  // The group starts with its author alone, so `membersCount` must be 2 after one user has joined.
  const { groupId } = await linh.core.createGroup({ type: 1, name: "Mở", memberIds: [linh.userId] });
  const joined = await nam.core.joinPublicGroup({ groupId });
  expect(joined).toMatchObject({ groupId, joinId: nam.userId });
  // `delegateCalls` keeps the calls in the order in which they happened. Both names contain
  // "Join", and other delegates are filtered out.
  const names = nam.delegateCalls.map(({ name }) => name).filter((name) => name.includes("Join"));
  expect(names).toEqual(["onGroupPublicJoined", "onGroupJoinPublicReturn"]);
  const event = { senderId: nam.userId, joined: { groupId, joinId: nam.userId } };
  // The user who joins gets the same event as the members who were already there.
  expect(await nam.nextResult("onGroupPublicJoined")).toMatchObject(event);
  const received = await linh.nextResult("onGroupPublicJoined");
  expect(received).toMatchObject(event);
  await expectInLists(linh, received);
  const publicGroups = await nam.core.getListGroups({ groupType: 1 });
  expect(publicGroups.list.find((entry) => entry.groupId === groupId)).toMatchObject({
    membersCount: 2,
    isIn: 1,
  });
});

test("the device is registered for push notifications, and these are recognised", async () => {
  const { core } = await connect("u1001");
  const registration = { deviceToken: "token", devicePlatformOS: 1, applicationBundleId: "vn.example" };
  expect(await core.notificationRegisterDevice(registration)).toEqual({});
  expect(await core.changeApplicationState({ state: 1 })).toEqual({});
  expect(await core.notificationUnregisterDevice(registration)).toEqual({});
  const sent = await packets();
  // The server receives shorter names than the app passes: `deviceToken` becomes `id`,
  // `devicePlatformOS` becomes `type`, and `applicationBundleId` becomes `appBundleId`. The order
  // of the last three packets matters too.
  expect(sent.slice(-3)).toMatchObject([
    {
      service: serviceTypes.PUSH_NOTIFICATION_REGISTER_DEVICE_SEND,
      body: { id: "token", type: 1, appBundleId: "vn.example" },
    },
    { service: serviceTypes.APPLICATION_CHANGE_STATE, body: { state: 1 } },
    { service: serviceTypes.PUSH_NOTIFICATION_UNREGISTER_DEVICE_SEND, body: { id: "token" } },
  ]);

  const [UNKNOWN, MESSAGE, FREE_CALL, CALLIN] = [0, 1, 2, 3];
  // The packet types are strings. A neighbouring number is not enough: "602" is recognised as a
  // call from a phone, but "601" gives the unknown type and no error.
  for (const [pushPacketType, type] of [
    ["5", MESSAGE],
    ["104", MESSAGE],
    ["146", MESSAGE],
    ["186", FREE_CALL],
    ["188", FREE_CALL],
    ["602", CALLIN],
    ["601", UNKNOWN],
  ] as const) {
    const notification = { pushPacketType, appId: "a" };
    // `pushPacketType` is replaced by the derived `type`, and the remaining fields are passed on.
    expect(await core.parseNotification({ notification })).toEqual({ appId: "a", type });
  }
});

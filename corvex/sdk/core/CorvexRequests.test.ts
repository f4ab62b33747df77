/*
 * Checks requests and incoming packets of `CorvexCore` against a test server. Most tests first set
 * the server's behavior for one service with `control("faults", ...)`, such as a fixed reply, a
 * refusal or a delay, then call an operation and compare its promise. Some also look at the
 * callback, the delegate calls or the packets that the server has received. The fault has to be
 * set before the request is sent, because it changes how the server answers. The cases go from
 * invalid parameters and bad responses to the matching of responses, malformed packets and the
 * corrected clock.
 */
import type { CorvexCore } from "./CorvexCore";
import { serviceTypes } from "./constants/serviceTypes";
import { prepareCores, type TestCore } from "./testing/testCores";

/**
 * `create` returns a core that is not connected yet, which the tests of invalid parameters and of
 * the missing connection rely on. The other tests use `connect`.
 */
const { create, connect, control, packets } = prepareCores();

/**
 * The cases take only `core`. `never` lets the tests pass `undefined as never` for the second
 * argument without describing parameters.
 */
type SendRequest = (core: CorvexCore, params: never) => Promise<unknown>;
/**
 * `params` is unknown so that a case can contain values that the operation's own type would not
 * allow.
 */
type InvalidParamsCase = [operation: keyof CorvexCore, params: unknown, message: string];

/**
 * A chat with user 51002, as seen by "u1001", whose own id is 51001. With `chatType` 1 the
 * `chatId` is the id of the other user.
 */
const chat = { chatType: 1, chatId: 51002 };
/**
 * A valid file: the cases below override or add a single field, so that this field alone causes
 * the error.
 */
const file = { name: "a.pdf", length: 1, type: 7, url: "https://files.example.com/a.pdf" };

// Some rules are easy to miss. A valid text does not excuse an invalid sticker in the same
// message. The string "0" counts as the value 0, so a group cannot be renamed to it.
// `getModifiedFiles` rejects a `chatType` without a `chatId` and the reverse, but a later test
// leaves out both to get the files of all chats. One wrong element is enough to reject a list of
// ids, as in `[1, "2"]`.
test.each<InvalidParamsCase>([
  ["newMessage", undefined, "Missing new message params"],
  ["newMessage", { ...chat, chatType: "1", text: "a" }, "chatType must be only 1, 2"],
  ["newMessage", { ...chat, text: "" }, "text or sticker or file or location is required"],
  [
    "newMessage",
    { ...chat, text: "a", sticker: { name: "1.png", catId: 1, url: "1.png" } },
    "sticker url must be url",
  ],
  [
    "newMessage",
    { ...chat, file: { ...file, type: 11 } },
    "file type must be only 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10",
  ],
  ["newMessage", { ...chat, file: { ...file, width: 0 } }, "width cannot has value 0"],
  ["newMessage", { ...chat, file: { ...file, url: "http://192.168.1.2/a.pdf" } }, "file url must be url"],
  ["getUnreadMessages", { ...chat, page: 0 }, "page cannot has value 0"],
  ["getModifiedFiles", { lastCreated: 1, chatType: 2 }, "chatId is required"],
  ["getModifiedFiles", { lastCreated: 1, chatId: 7 }, "chatType is required"],
  [
    "changeMessageStatus",
    { ...chat, messageSenderId: 1, messageStatus: 1, msgId: 1 },
    "messageStatus must be only 2, 3, 6",
  ],
  ["getUsersInformation", {}, "userIds or corVexUserIds is required"],
  ["getUsersInformation", { userIds: [] }, "userIds cannot be empty"],
  ["getUsersInformation", { userIds: [1, "2"] }, "userIds must contain all numbers"],
  ["createGroup", { type: 0, name: "a", memberIds: [5, "6"] }, "memberIds must contain all numbers"],
  ["renameGroup", { groupId: 1, newName: "0" }, "newName cannot has value 0"],
  [
    "notificationRegisterDevice",
    { deviceToken: "a", devicePlatformOS: 3 },
    "devicePlatformOS must be only 1, 2",
  ],
  ["getStickersList", { isDefault: "yes" }, "isDefault must be boolean"],
  ["startFreeCall", { mediaType: 1, toUserId: 0 }, "toUserId cannot has value 0"],
  ["startFreeCall", { mediaType: 3, toUserId: 7 }, "mediaType must be only 1, 2"],
  ["startCallout", {}, "toPhoneNumber is required"],
])("%s rejects %j", async (operation, params, message) => {
  // The core is not connected, so the expected error also shows that parameters are checked before
  // the connection. Otherwise the code would be ERR_SOCKET_NOT_CONNECTED.
  const { core } = create("u1001");
  const error = { code: "ERR_UNEXPECTED_SEND_DATA", message };
  // The cast is needed because `keyof CorvexCore` also covers members with other signatures. It
  // does not detach the method: `this` is still `core` in the call.
  await expect((core[operation] as (given: unknown) => Promise<unknown>)(params)).rejects.toEqual(error);
});

test("a failure reaches the callback, the promise and the delegate", async () => {
  const linh = create("u1001");
  const callback = jest.fn();
  const error = {
    code: "ERR_SOCKET_NOT_CONNECTED",
    message: "Cannot send new message data, new message fail",
  };
  // The promise rejects even though a callback is given, so a caller that uses only the callback
  // still has to handle the rejection.
  await expect(linh.core.newMessage({ ...chat, text: "a" }, callback)).rejects.toEqual(error);
  expect(callback).toHaveBeenCalledWith(error, null);
  expect((await linh.nextDelegateCall("onNewMessageReturn")).error).toEqual(error);
});

// The expected code is what proves "at once": a response that was not matched to its request would
// end in ERR_REQUEST_TIMEOUT. The replies contain little or nothing that identifies the request,
// and still have to fail it. A good result code is not enough either: the group details have `r:
// 0`, but fail because `members` is null. The empty list has no result code at all, which must not
// count as success.
test.each<[string, number, unknown, SendRequest, string]>([
  [
    "invalid JSON",
    serviceTypes.STICKER_GET_LIST,
    "{",
    (core) => core.getStickersList({ isDefault: true }),
    "Cannot detect stickers list, get stickers fail",
  ],
  [
    "a page without a list",
    serviceTypes.CONVERSATION_GET_LIST_MODIFIED,
    { done: 1, page: 1 },
    (core) => core.getModifiedConversations({ page: 1, lastCreated: 1 }),
    "Cannot detect modified conversations list, get modified conversations fail",
  ],
  [
    "a group without members",
    serviceTypes.GROUP_GET_DETAILS,
    { r: 0, group: 12, members: null },
    (core) => core.getDetailsGroup({ groupId: 12 }),
    "Cannot detect get details group result",
  ],
  [
    "a rejection",
    serviceTypes.GROUP_JOIN_PUBLIC,
    { r: 2 },
    (core) => core.joinPublicGroup({ groupId: 12 }),
    "Server response with error, join public group fail",
  ],
  [
    "a list instead of a record",
    serviceTypes.GROUP_RENAME,
    [],
    (core) => core.renameGroup({ groupId: 12, newName: "a" }),
    "Server response with error, rename group fail",
  ],
])("%s fails the request at once", async (_, service, response, sendRequest, message) => {
  const { core } = await connect("u1001");
  await control("faults", { service, reply: response });
  const error = { code: "ERR_UNEXPECTED_RECEIVED_DATA", message };
  await expect(sendRequest(core, undefined as never)).rejects.toEqual(error);
});

// Because a refusal repeats the fields of the request, the expected ids or names are all present
// in it. A check for those fields alone would report success, so the result code has to decide.
test.each<[string, number, SendRequest]>([
  [
    "create a group",
    serviceTypes.GROUP_CREATE,
    (core) => core.createGroup({ type: 0, name: "a", memberIds: [51002] }),
  ],
  [
    "invite a user",
    serviceTypes.GROUP_INVITE,
    (core) => core.inviteGroup({ groupId: 12, inviteIds: [51002] }),
  ],
  ["remove a member", serviceTypes.GROUP_LEAVE, (core) => core.leaveGroup({ groupId: 12, leaveId: 51002 })],
  ["rename a group", serviceTypes.GROUP_RENAME, (core) => core.renameGroup({ groupId: 12, newName: "a" })],
  [
    "change the admin",
    serviceTypes.GROUP_CHANGE_ADMIN,
    (core) => core.changeAdminGroup({ groupId: 12, newAdminId: 51002 }),
  ],
  ["delete a conversation", serviceTypes.CONVERSATION_DELETE, (core) => core.deleteConversation(chat)],
  [
    "cancel a message",
    serviceTypes.MESSAGE_STATUS_CHANGE_CANCELLED_WITH_USER,
    (core) => core.changeMessageStatus({ ...chat, messageSenderId: 51001, messageStatus: 6, msgId: 1 }),
  ],
])("a request to %s fails if the server rejects it", async (_, service, sendRequest) => {
  const { core } = await connect("u1001");
  // The server returns the fields of the request, too.
  await control("faults", { service, refuse: 9 });
  // Only this part of the message is common to the cases. Each operation adds its own ending, such
  // as "rename group fail".
  await expect(sendRequest(core, undefined as never)).rejects.toMatchObject({
    code: "ERR_UNEXPECTED_RECEIVED_DATA",
    message: expect.stringContaining("Server response with error"),
  });
});

/**
 * `person` and `callLog` hold the fields that have the same name and value in the server's
 * response and in the result. Fields that are renamed on the way, such as `username` to
 * `corVexUserId`, are written out in each case.
 */
const person = { userId: 7, fullname: "Phạm Hoài Nam", lastVisitDate: 1_700_000_000 };
const callLog = { callId: 3, tags: "job 7", duration: 65, recordTime: 1_700_000_000_000, callType: 2 };

// Each case lists the body that the server must receive, its reply and the converted result. For
// private groups the reply is a bare list, and `membersCount` 2 is counted from `members: [7, 8]`;
// for public groups it is the reply's `count`. Sticker ids 12, 13, 15 and 16 become 2, 3, 4 and 5,
// while 21 stays. A file's `chatId` is the other user: 7 both for 51001 to 7 and for 7 to 51001,
// but the group's id 12 in a group. Success is `r: 1` for users and call logs, but `r: 0` for
// group details.
test.each<[string, SendRequest, number, sent: object, response: object, result: object]>([
  [
    "users by their ids",
    (core) => core.getUsersInformation({ userIds: [7] }),
    serviceTypes.USER_GET_INFO_BY_IDS,
    { purpose: 1, userIdList: [7] },
    { r: 1, done: 1, userInfoList: [{ ...person, username: "u7", status: 0 }] },
    { done: 1, list: [{ ...person, corVexUserId: "u7", status: 0 }] },
  ],
  [
    "users by their names",
    (core) => core.getUsersInformation({ corVexUserIds: ["u7"] }),
    serviceTypes.USER_GET_INFO_BY_USERNAMES,
    { purpose: 1, usernameList: ["u7"] },
    { r: 1, done: 1, userInfoList: [{ ...person, username: "u7", status: 1 }] },
    { done: 1, list: [{ ...person, corVexUserId: "u7", status: 1 }] },
  ],
  [
    "a group",
    (core) => core.getDetailsGroup({ groupId: 12 }),
    serviceTypes.GROUP_GET_DETAILS,
    { group: 12, requestId: 1 },
    { r: 0, type: 1, group: 12, name: "Mở", admin: 8, members: [{ ...person, username: "u7", online: 0 }] },
    {
      type: 1,
      groupId: 12,
      name: "Mở",
      adminId: 8,
      memberIds: [7],
      members: [{ ...person, corVexUserId: "u7", status: 0 }],
    },
  ],
  [
    "the user's own groups",
    (core) => core.getListGroups({ groupType: 0 }),
    serviceTypes.GROUP_GET_LIST_PRIVATE,
    {},
    [{ groupId: 12, name: "Chim Cắt", admin: 8, members: [7, 8] }],
    {
      done: 1,
      list: [{ type: 0, groupId: 12, name: "Chim Cắt", adminId: 8, membersCount: 2, isIn: 1, isAutojoin: 0 }],
    },
  ],
  [
    "public groups",
    (core) => core.getListGroups({ groupType: 1 }),
    serviceTypes.GROUP_GET_LIST_PUBLIC,
    {},
    { done: 1, list: [{ groupId: 12, name: "Mở", admin: 8, count: 3, inGroup: 0, autoJoin: 1 }] },
    {
      done: 1,
      list: [{ type: 1, groupId: 12, name: "Mở", adminId: 8, membersCount: 3, isIn: 0, isAutojoin: 1 }],
    },
  ],
  [
    "sticker packs, of which four have different ids in their URLs",
    (core) => core.getStickersList({ isDefault: true }),
    serviceTypes.STICKER_GET_LIST,
    { default: 1 },
    {
      packets: [12, 13, 15, 16, 21].map((id) => ({
        id,
        name: `Pack ${id}`,
        full_cover: "/cover.png",
        mini_cover: "/icon.png",
        url: "/pack.zip",
      })),
    },
    {
      done: 1,
      list: [
        [2, 12],
        [3, 13],
        [4, 15],
        [5, 16],
        [21, 21],
      ].map(([catId, id]) => ({
        catId,
        name: `Pack ${id}`,
        urls: { fullCover: "/cover.png", miniCover: "/icon.png", download: "/pack.zip" },
      })),
    },
  ],
  [
    "the files of all chats",
    (core) => core.getModifiedFiles({ lastCreated: 9 }),
    serviceTypes.MESSAGE_GET_LIST_MODIFIED_FILES,
    { lastCreated: 9 },
    {
      done: 1,
      list: [
        { chatType: 1, senderId: 51001, receiverId: 7, fileName: "a.png", type: 1 },
        { chatType: 1, senderId: 7, receiverId: 51001, fileName: "b.pdf", type: 7 },
        { chatType: 2, senderId: 7, receiverId: 12, group: 12, fileName: "c.txt", type: 8 },
      ],
    },
    {
      done: 1,
      list: [
        { chatType: 1, chatId: 7, senderId: 51001, receiverId: 7, type: 3, file: { name: "a.png", type: 1 } },
        { chatType: 1, chatId: 7, senderId: 7, receiverId: 51001, type: 3, file: { name: "b.pdf", type: 7 } },
        { chatType: 2, chatId: 12, senderId: 7, receiverId: 12, type: 3, file: { name: "c.txt", type: 8 } },
      ],
    },
  ],
  [
    "the log of paid calls",
    (core) => core.getPaidCallLogs(),
    serviceTypes.PAID_CALL_LOGS_GET,
    {},
    { r: 1, data: [{ ...callLog, from: "0901", to: "0240", url: "/3.wav", userId: 7, status: 1 }] },
    {
      done: 1,
      list: [
        {
          ...callLog,
          fromPhoneNumber: "0901",
          toPhoneNumber: "0240",
          recordUrl: "/3.wav",
          userId: 7,
          callStatus: 1,
        },
      ],
    },
  ],
])("fetches %s", async (_, sendRequest, service, sent, response, result) => {
  const { core } = await connect("u1001");
  await control("faults", { service, reply: response });
  // `toEqual` ignores properties that are undefined, so a result may have keys for fields that the
  // reply lacks.
  expect(await sendRequest(core, undefined as never)).toEqual(result);
  // Comparing the whole list also proves that the operation has sent exactly one packet for this
  // service.
  expect((await packets(service)).map(({ body }) => body)).toEqual([sent]);
});

// The first request times out after 400 ms, but its response arrives after 500 ms. By then the
// second request is waiting, as its own response takes 200 ms from a start at about 400 ms. The
// late response has the same service number, so only its content can show that it belongs to the
// other chat.
test("a late response does not settle the next request", async () => {
  const { core } = await connect("u1001", { requestTimeout: 400 });
  await control("faults", { service: serviceTypes.MESSAGE_GET_LIST_MODIFIED, delay: 500, count: 1 });
  const fetchMessages = (chatId: number) =>
    core.getModifiedMessages({ chatType: 1, chatId, page: 1, lastCreated: Date.now() });
  // "default" is the initial `key` of a `CorvexRequest`, and 0.4s is the timeout of 400 ms in
  // seconds.
  const name = 'uncallKey "UNCALL_KEY_GET_MODIFIED_MESSAGES" and requestKey "default"';
  const message = `Request with ${name} has exceed timeout 0.4s`;
  await expect(fetchMessages(51002)).rejects.toEqual({ code: "ERR_REQUEST_TIMEOUT", message });
  await control("faults", { service: serviceTypes.MESSAGE_GET_LIST_MODIFIED, delay: 200, count: 1 });
  // The id tells whose response was used: 51002 here would mean that the late one had settled this
  // request. The delay of 200 ms stays below the timeout of 400 ms.
  expect((await fetchMessages(51011)).chatId).toBe(51011);
});

// `fields` is spread last and overrides the complete reply. JSON leaves out properties that are
// undefined but keeps null, so the third case covers both a null page and a missing chat.
test.each([
  ["has no page number", {}],
  ["counts pages from 0", { page: 0 }],
  ["has neither page number nor chat", { page: null, type: undefined, chatId: undefined }],
])("accepts a list that %s", async (_, fields) => {
  const { core } = await connect("u1001");
  // The entry names neither a sender nor a chat. In the case without `type` and `chatId`, the
  // `chatType` and `chatId` expected below can only come from the request.
  const list = [{ serviceType: serviceTypes.MESSAGE_SERVER_WITH_USER_TYPE_TEXT, msgId: 4, msg: "Alo" }];
  const reply = { type: 1, chatId: 51002, done: 1, list, ...fields };
  for (const service of [serviceTypes.MESSAGE_GET_LIST_UNREAD, serviceTypes.MESSAGE_GET_LIST_MODIFIED]) {
    await control("faults", { service, reply });
  }
  // The entry above is a message and not a conversation, so this reply has an empty list. That is
  // a valid result and must not fail the request.
  await control("faults", {
    service: serviceTypes.CONVERSATION_GET_LIST_MODIFIED,
    reply: { ...reply, list: [] },
  });
  // All requests ask for page 1, so a reply with page 0 or null differs from the request and has
  // to be accepted nevertheless.
  const params = { ...chat, page: 1, lastCreated: 1 };
  for (const response of [await core.getUnreadMessages(params), await core.getModifiedMessages(params)]) {
    expect(response.list).toMatchObject([{ ...chat, msgId: 4, text: "Alo" }]);
  }
  expect(await core.getModifiedConversations(params)).toMatchObject({ done: 1, list: [] });
});

// The request contains the number 51002, while the reply has it as a string, as null or not at
// all. None of these may prevent the match, neither for a refusal nor for a success.
test.each(["51002", null, undefined])(
  "matches the response to a removal if its leaveUserId is %p",
  async (leaveUserId) => {
    // If the response is not matched, the request fails after 3 seconds with its own timeout
    // error, before Jest's default limit of 5 seconds hides the cause.
    const { core } = await connect("u1001", { requestTimeout: 3000 });
    const removal = { groupId: 12, leaveId: 51002 };
    await control("faults", {
      service: serviceTypes.GROUP_LEAVE,
      reply: { r: 2, group: 12, leaveUserId },
      count: 1,
    });
    const message = "Server response with error, leave group fail";
    await expect(core.leaveGroup(removal)).rejects.toMatchObject({ message });
    await control("faults", { service: serviceTypes.GROUP_LEAVE, reply: { r: 0, group: 12, leaveUserId } });
    // `toMatchObject` does not convert types, so `leaveId` has to be the number 51002 even if the
    // reply contains "51002" or no id.
    expect(await core.leaveGroup(removal)).toMatchObject(removal);
  },
);

// The fields vary how the first file identifies its chat: ids and types as strings, a file from
// the other user, or missing values. With `senderId` undefined and `receiverId` 51001, nothing in
// the file names user 51002, yet the list must be accepted and the file must get `chatId` 51002.
test.each([
  { senderId: "51001" },
  { senderId: "51002", receiverId: 51001 },
  { senderId: undefined, receiverId: 51001 },
  { chatType: "1" },
  { chatType: undefined },
])("matches a file list to its request if the first file has %j", async (fields) => {
  const { core } = await connect("u1001", { requestTimeout: 3000 });
  const sent = { chatType: 1, senderId: 51001, receiverId: 51002, msgId: 4, fileName: "a.png", type: 1 };
  const service = serviceTypes.MESSAGE_GET_LIST_MODIFIED_FILES;
  await control("faults", { service, reply: { done: 1, list: [{ ...sent, ...fields }] } });
  const { list } = await core.getModifiedFiles({ ...chat, lastCreated: 1 });
  expect(list).toMatchObject([{ ...chat, msgId: 4 }]);
});

// The fault delays only the first response by 100 ms, so page 2 arrives before page 1.
// `Promise.all` keeps the order of the requests, so assigning responses in the order of sending
// would give `[2, 1]`.
test("simultaneous requests for pages get their own responses", async () => {
  const { core } = await connect("u1001");
  await control("faults", { service: serviceTypes.MESSAGE_GET_LIST_MODIFIED, delay: 100, count: 1 });
  const pages = [1, 2].map((page) => core.getModifiedMessages({ ...chat, page, lastCreated: Date.now() }));
  expect((await Promise.all(pages)).map(({ page }) => page)).toEqual([1, 2]);
});

/** Makes the server send a packet that the client has not requested. */
async function sendFromServer({ core }: TestCore, replyService: number, reply: unknown) {
  // The packet is sent as the server's reaction to a typing notice, with `replyService` as its
  // service number. `count: 1` limits this to the one notice below, so that every call of this
  // function delivers its packet once.
  await control("faults", { service: serviceTypes.MESSAGE_TYPING_WITH_USER, replyService, reply, count: 1 });
  await core.sendTyping(chat);
  // Packets arrive in order: once this request has its response, the packet has arrived, too.
  await core.changeApplicationState({ state: 2 });
}

// The bodies fail in different ways: an unknown service, invalid JSON, a text that is an object, a
// missing text, a refused message, and calls without an id or a session description. None may
// reach a delegate. The last loop entry has the service number of the authentication, which
// `CorvexCoreBase.receive` leaves to the connection attempt.
test("malformed packets and rejected messages are ignored, and the next valid packet is still received", async () => {
  const linh = await connect("u1001");
  // Connecting calls delegates as well, so only the calls after this point are compared.
  const previousCount = linh.delegateCalls.length;
  const call = { callId: 7, from: 51002, to: 51001, mediaType: 1 };
  for (const [service, body] of [
    [999, {}],
    [serviceTypes.MESSAGE_HAS_NEW_WITH_USER_TYPE_TEXT, "{"],
    [serviceTypes.MESSAGE_HAS_NEW_WITH_USER_TYPE_TEXT, { from: 51002, msgId: 1, msg: { text: "a" } }],
    [serviceTypes.MESSAGE_HAS_NEW_WITH_GROUP, { group: 3, from: 51002, msgId: 1 }],
    [serviceTypes.MESSAGE_NEW_WITH_USER_TYPE_TEXT, { r: 2, from: 51002, msgId: 1 }],
    [serviceTypes.MESSAGE_NEW_WITH_GROUP, { r: 2, group: 3, msgId: 1 }],
    [serviceTypes.MESSAGE_STATUS_CHANGE_SEEN, "null"],
    [serviceTypes.FREE_CALL_START, call],
    [serviceTypes.FREE_CALL_START, { ...call, callId: null, sdp: { type: "offer", sdp: "v=0" } }],
    [serviceTypes.FREE_CALL_DATA, { callId: 7, type: 1 }],
    [serviceTypes.CALLIN_START, { callId: 7, from: "0900000005" }],
    [serviceTypes.PAID_CALL_LOG_RETURN, {}],
    [serviceTypes.AUTHENTICATION_RECEIVE_AUTHENTICATE, "{"],
  ] as const) {
    await sendFromServer(linh, service, body);
  }
  const delegateNames = linh.delegateCalls.slice(previousCount).map(({ name }) => name);
  // `sendFromServer` itself sends a typing notice and a change of state, and their results reach
  // these two delegates.
  const ownRequests = ["onSendTypingReturn", "onApplicationChangeStateReturn"];
  expect(delegateNames.filter((name) => !ownRequests.includes(name))).toEqual([]);
  // A call that cannot be read must not keep the lock either, since no call exists that would
  // release it later.
  expect(linh.callLock.isTaken).toBe(false);
  // This has the same service number as two of the malformed packets, so it shows that they have
  // not stopped its handling. The `chatId` comes from `from`, because the sender is the other user
  // of the chat.
  await sendFromServer(linh, serviceTypes.MESSAGE_HAS_NEW_WITH_USER_TYPE_TEXT, {
    from: 9,
    msgId: 1,
    msg: "a",
    time: 5,
  });
  expect(await linh.nextResult("onHasNewMessage")).toMatchObject({
    chatId: 9,
    senderId: 9,
    text: "a",
    created: 5,
  });
});

// The test leaves the device's clock alone and moves the server's time instead: a received message
// with a given `time` plays the part of the server's clock, and the next sent message must follow
// it.
test("sent messages have the server's time, even if the device's clock is wrong", async () => {
  const linh = await connect("u1001");
  const expectServerTime = async (time: number) => {
    await sendFromServer(linh, serviceTypes.MESSAGE_HAS_NEW_WITH_USER_TYPE_TEXT, {
      from: 9,
      msgId: 1,
      msg: "a",
      time,
    });
    const { created } = await linh.core.newMessage({ ...chat, text: "a" });
    // The 5 seconds allow for the time that the test takes, and are far below the shift of 300
    // seconds that an uncorrected clock would show.
    expect(Math.abs(created - time)).toBeLessThan(5000);
  };
  // The order matters: the earlier time comes first on a fresh connection, and the second step
  // then moves the clock forward by 600 seconds. In reverse, the earlier time would count as that
  // of a delayed message and would not be used.
  await expectServerTime(Date.now() - 300_000);
  await expectServerTime(Date.now() + 300_000);
  // During a connection, a message with an earlier time counts as delayed. After a reconnect, its time is used.
  await linh.core.disconnect();
  await linh.core.reconnect();
  await expectServerTime(Date.now());
});

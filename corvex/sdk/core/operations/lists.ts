import { conversationOf, fileMessageOf, listedMessage } from "../chatMessages";
import { chatConstants } from "../constants/chatConstants";
import { errorCodes } from "../constants/errorCodes";
import { listConstants, stickerConstants } from "../constants/otherConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { paidCallLogOf } from "../paidCallLogs";
import { type Body, isRepeated } from "../protocol";
import type { ChatMessagePage } from "../records/chat";
import { request } from "./operation";
import { chatType, flag, listOf, notZero, optional } from "./rules";

export const getModifiedConversations = request({
  uncallKey: "UNCALL_KEY_GET_MODIFIED_CONVERSATIONS",
  delegate: "onGetModifiedConversationsReturn",
  missing: "Missing modified conversations params",
  failures: {
    send: "Cannot send get modified conversations data, get modified conversations fail",
    answer: "Cannot detect modified conversations list, get modified conversations fail",
  },
  rules: { page: notZero, lastCreated: notZero },
  packet: ({ page, lastCreated }) => [serviceTypes.CONVERSATION_GET_LIST_MODIFIED, { page, lastCreated }],
  answer: {
    read: ({ done, page, list }) => ({ done, page, list: list.map(conversationOf) }),
  },
});

export const deleteConversation = request({
  uncallKey: "UNCALL_KEY_DELETE_CONVERSATION",
  delegate: "onDeleteConversationReturn",
  missing: "Missing delete conversation params",
  failures: {
    send: "Cannot send delete conversation data, delete modified conversation fail",
    answer: "Cannot detect deleted conversation, delete conversations fail",
    refused: "Server response with error, delete conversation fail",
  },
  rules: { chatType, chatId: notZero },
  packet: ({ chatType, chatId }, { now }) => [
    serviceTypes.CONVERSATION_DELETE,
    { chatId, type: chatType, lastTimeCreated: now() },
  ],
  answer: {
    success: errorCodes.DELETE_CONVERSATION_SUCCESS_FROM_SERVER,
    repeats: ["type", "chatId"],
    read: ({ type, chatId }) => ({ chatType: type, chatId }),
  },
});

function readPage({ type, chatId, done, page, list }: Body, _me: number, sent: Body): ChatMessagePage {
  const chat = { chatType: type ?? sent.type, chatId: chatId ?? sent.chatId };
  return { ...chat, done, page, list: list.map((entry) => listedMessage(chat.chatType, chat.chatId, entry)) };
}

export const getUnreadMessages = request({
  uncallKey: "UNCALL_KEY_GET_UNREAD_MESSAGES",
  delegate: "onGetUnreadMessagesReturn",
  missing: "Missing unread messages params",
  failures: {
    send: "Cannot send get unread messages data, get unread messages fail",
    answer: "Cannot detect unread messages list, get unread messages fail",
  },
  rules: { page: notZero, chatType, chatId: notZero },
  packet: ({ page, chatType, chatId }) => [
    serviceTypes.MESSAGE_GET_LIST_UNREAD,
    { page, type: chatType, chatId },
  ],
  answer: { repeats: ["type", "chatId"], read: readPage },
});

export const getModifiedMessages = request({
  uncallKey: "UNCALL_KEY_GET_MODIFIED_MESSAGES",
  delegate: "onGetModifiedMessagesReturn",
  missing: "Missing modified messages params",
  failures: {
    send: "Cannot send get modified messages data, get modified messages fail",
    answer: "Cannot detect modified messages list, get modified messages fail",
  },
  rules: { page: notZero, lastCreated: notZero, chatType, chatId: notZero },
  packet: ({ page, lastCreated, chatType, chatId }) => [
    serviceTypes.MESSAGE_GET_LIST_MODIFIED,
    { page, lastCreated, type: chatType, chatId },
  ],
  answer: { repeats: ["type", "chatId"], read: readPage },
});

/** Fetches the files of one chat or, without a chat, of all. */
export const getModifiedFiles = request({
  uncallKey: "UNCALL_KEY_GET_MODIFIED_FILES",
  delegate: "onGetModifiedFilesReturn",
  missing: "Missing modified files params",
  failures: {
    send: "Cannot send get modified files data, get modified files fail",
    answer: "Cannot detect modified files list, get modified files fail",
  },
  rules: { lastCreated: notZero, chatType: optional(chatType), chatId: optional(notZero) },
  check: ({ chatType, chatId }) => {
    if (chatType && !chatId) return "chatId is required";
    return !chatType && chatId ? "chatType is required" : undefined;
  },
  packet: ({ lastCreated, chatType, chatId }) => [
    serviceTypes.MESSAGE_GET_LIST_MODIFIED_FILES,
    { lastCreated, type: chatType, chatId },
  ],
  answer: {
    isPaged: true,
    // The response does not name the chat, but its files do.
    isFor: ({ type, chatId }, { list }) => {
      const [file] = list;
      if (!chatId || !file) return true;
      const { chatType, group, senderId, receiverId } = file;
      const partners = type === chatConstants.CHAT_TYPE_GROUP ? [group] : [senderId, receiverId];
      return isRepeated(type, chatType) && partners.some((partner) => isRepeated(chatId, partner));
    },
    read: ({ done, list }, me, asked) => ({
      done,
      list: list.map((file) => fileMessageOf(file, me, asked)),
    }),
  },
});

export const getPaidCallLogs = request({
  uncallKey: "UNCALL_KEY_GET_PAID_CALL_LOGS",
  delegate: "onGetPaidCallLogsReturn",
  failures: {
    send: "Cannot send get paid call logs data, get paid call logs fail",
    answer: "Cannot detect paid call logs list, get paid call logs fail",
    refused: "Server response with error, get paid call logs fail",
  },
  rules: {},
  packet: () => [serviceTypes.PAID_CALL_LOGS_GET, {}],
  answer: {
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    read: ({ data }) => ({ done: listConstants.GET_LIST_DONE, list: data.map(paidCallLogOf) }),
  },
});

/** Fetches users by their ids or by the names with which they log in. */
export const getUsersInformation = request({
  uncallKey: "UNCALL_KEY_GET_USERS_INFORMATION",
  delegate: "onGetUsersInformationReturn",
  missing: "Missing users information params",
  failures: {
    send: "Cannot send get users information data, get users information fail",
    answer: "Cannot detect users information list, get users information fail",
    refused: "Server response with error, get users information fail",
  },
  rules: { userIds: optional(listOf<number>()), corVexUserIds: optional(listOf<string>()) },
  check: ({ userIds, corVexUserIds }) => {
    if (!userIds && !corVexUserIds) return "userIds or corVexUserIds is required";
    if (userIds?.some((id) => typeof id !== "number")) return "userIds must contain all numbers";
    return corVexUserIds?.some((id) => typeof id !== "string") && "corVexUserIds must contain all strings";
  },
  packet: ({ userIds, corVexUserIds }, { newRequestNumber }) => {
    const purpose = newRequestNumber();
    return userIds
      ? [serviceTypes.USER_GET_INFO_BY_IDS, { purpose, userIdList: userIds }]
      : [serviceTypes.USER_GET_INFO_BY_USERNAMES, { purpose, usernameList: corVexUserIds }];
  },
  requestKey: ({ purpose }) => purpose,
  answer: {
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    repeats: ["purpose"],
    isPaged: true,
    read: ({ done, userInfoList }) => ({
      done,
      list: userInfoList.map(({ userId, username, fullname, status, lastVisitDate }) => ({
        userId,
        corVexUserId: username,
        fullname,
        status,
        lastVisitDate,
      })),
    }),
  },
});

const categoryIds = new Map<number, number>([
  [stickerConstants.STICKER_DEFAULT_CATID_2_FAKE, stickerConstants.STICKER_DEFAULT_CATID_2_ORIGINAL],
  [stickerConstants.STICKER_DEFAULT_CATID_3_FAKE, stickerConstants.STICKER_DEFAULT_CATID_3_ORIGINAL],
  [stickerConstants.STICKER_DEFAULT_CATID_4_FAKE, stickerConstants.STICKER_DEFAULT_CATID_4_ORIGINAL],
  [stickerConstants.STICKER_DEFAULT_CATID_5_FAKE, stickerConstants.STICKER_DEFAULT_CATID_5_ORIGINAL],
]);

export const getStickersList = request({
  uncallKey: "UNCALL_KEY_GET_STICKERS_LIST",
  delegate: "onGetStickersListReturn",
  missing: "Missing stickers list params",
  failures: {
    send: "Cannot send get stickers list data, get stickers list fail",
    answer: "Cannot detect stickers list, get stickers fail",
  },
  rules: { isDefault: flag },
  packet: ({ isDefault }) => [
    serviceTypes.STICKER_GET_LIST,
    {
      default: isDefault ? stickerConstants.STICKER_TYPE_DEFAULT : stickerConstants.STICKER_TYPE_NOT_DEFAULT,
    },
  ],
  answer: {
    read: ({ packets }) => ({
      done: listConstants.GET_LIST_DONE,
      list: packets.map(({ id, name, full_cover, mini_cover, url }) => ({
        catId: categoryIds.get(id) ?? id,
        name,
        urls: { fullCover: full_cover, miniCover: mini_cover, download: url },
      })),
    }),
  },
});

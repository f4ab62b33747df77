import { conversationOf, fileMessageOf, readListedMessage } from "../chatMessages";
import { chatConstants } from "../constants/chatConstants";
import { errorCodes } from "../constants/errorCodes";
import { listConstants, stickerConstants } from "../constants/otherConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { paidCallLogOf } from "../paidCallLogs";
import { type Body, isSameOrMissing } from "../protocol";
import type { ChatMessagePage } from "../records/chat";
import { defineRequest } from "./operation";
import { chatType, flag, listOf, notZero, optional } from "./rules";

export const getModifiedConversations = defineRequest({
  uncallKey: "UNCALL_KEY_GET_MODIFIED_CONVERSATIONS",
  delegate: "onGetModifiedConversationsReturn",
  missingParams: "Missing modified conversations params",
  errorMessages: {
    send: "Cannot send get modified conversations data, get modified conversations fail",
    invalidResponse: "Cannot detect modified conversations list, get modified conversations fail",
  },
  rules: { page: notZero, lastCreated: notZero },
  packet: ({ page, lastCreated }) => [serviceTypes.CONVERSATION_GET_LIST_MODIFIED, { page, lastCreated }],
  response: {
    read: ({ done, page, list }) => ({ done, page, list: list.map(conversationOf) }),
  },
});

export const deleteConversation = defineRequest({
  uncallKey: "UNCALL_KEY_DELETE_CONVERSATION",
  delegate: "onDeleteConversationReturn",
  missingParams: "Missing delete conversation params",
  errorMessages: {
    send: "Cannot send delete conversation data, delete modified conversation fail",
    invalidResponse: "Cannot detect deleted conversation, delete conversations fail",
    rejected: "Server response with error, delete conversation fail",
  },
  rules: { chatType, chatId: notZero },
  packet: ({ chatType, chatId }, { now }) => [
    serviceTypes.CONVERSATION_DELETE,
    { chatId, type: chatType, lastTimeCreated: now() },
  ],
  response: {
    success: errorCodes.DELETE_CONVERSATION_SUCCESS_FROM_SERVER,
    matchingFields: ["type", "chatId"],
    read: ({ type, chatId }) => ({ chatType: type, chatId }),
  },
});

function readPage({ type, chatId, done, page, list }: Body, _ownId: number, sentBody: Body): ChatMessagePage {
  const chat = { chatType: type ?? sentBody.type, chatId: chatId ?? sentBody.chatId };
  return {
    ...chat,
    done,
    page,
    list: list.map((entry) => readListedMessage(chat.chatType, chat.chatId, entry)),
  };
}

export const getUnreadMessages = defineRequest({
  uncallKey: "UNCALL_KEY_GET_UNREAD_MESSAGES",
  delegate: "onGetUnreadMessagesReturn",
  missingParams: "Missing unread messages params",
  errorMessages: {
    send: "Cannot send get unread messages data, get unread messages fail",
    invalidResponse: "Cannot detect unread messages list, get unread messages fail",
  },
  rules: { page: notZero, chatType, chatId: notZero },
  packet: ({ page, chatType, chatId }) => [
    serviceTypes.MESSAGE_GET_LIST_UNREAD,
    { page, type: chatType, chatId },
  ],
  response: { matchingFields: ["type", "chatId"], read: readPage },
});

export const getModifiedMessages = defineRequest({
  uncallKey: "UNCALL_KEY_GET_MODIFIED_MESSAGES",
  delegate: "onGetModifiedMessagesReturn",
  missingParams: "Missing modified messages params",
  errorMessages: {
    send: "Cannot send get modified messages data, get modified messages fail",
    invalidResponse: "Cannot detect modified messages list, get modified messages fail",
  },
  rules: { page: notZero, lastCreated: notZero, chatType, chatId: notZero },
  packet: ({ page, lastCreated, chatType, chatId }) => [
    serviceTypes.MESSAGE_GET_LIST_MODIFIED,
    { page, lastCreated, type: chatType, chatId },
  ],
  response: { matchingFields: ["type", "chatId"], read: readPage },
});

/** Fetches the files of one chat or, without `chatId`, of all chats. */
export const getModifiedFiles = defineRequest({
  uncallKey: "UNCALL_KEY_GET_MODIFIED_FILES",
  delegate: "onGetModifiedFilesReturn",
  missingParams: "Missing modified files params",
  errorMessages: {
    send: "Cannot send get modified files data, get modified files fail",
    invalidResponse: "Cannot detect modified files list, get modified files fail",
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
  response: {
    isPaged: true,
    // The response itself does not identify the chat, so the chat of its first file is compared with the request.
    matches: ({ type, chatId }, { list }) => {
      const [file] = list;
      if (!chatId || !file) return true;
      const { chatType, group, senderId, receiverId } = file;
      const partners = type === chatConstants.CHAT_TYPE_GROUP ? [group] : [senderId, receiverId];
      return isSameOrMissing(type, chatType) && partners.some((partner) => isSameOrMissing(chatId, partner));
    },
    read: ({ done, list }, ownId, sentBody) => ({
      done,
      list: list.map((file) => fileMessageOf(file, ownId, sentBody)),
    }),
  },
});

export const getPaidCallLogs = defineRequest({
  uncallKey: "UNCALL_KEY_GET_PAID_CALL_LOGS",
  delegate: "onGetPaidCallLogsReturn",
  errorMessages: {
    send: "Cannot send get paid call logs data, get paid call logs fail",
    invalidResponse: "Cannot detect paid call logs list, get paid call logs fail",
    rejected: "Server response with error, get paid call logs fail",
  },
  rules: {},
  packet: () => [serviceTypes.PAID_CALL_LOGS_GET, {}],
  response: {
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    read: ({ data }) => ({ done: listConstants.GET_LIST_DONE, list: data.map(paidCallLogOf) }),
  },
});

/** Fetches users by their ids or by the names with which they log in. */
export const getUsersInformation = defineRequest({
  uncallKey: "UNCALL_KEY_GET_USERS_INFORMATION",
  delegate: "onGetUsersInformationReturn",
  missingParams: "Missing users information params",
  errorMessages: {
    send: "Cannot send get users information data, get users information fail",
    invalidResponse: "Cannot detect users information list, get users information fail",
    rejected: "Server response with error, get users information fail",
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
  response: {
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    matchingFields: ["purpose"],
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

export const getStickersList = defineRequest({
  uncallKey: "UNCALL_KEY_GET_STICKERS_LIST",
  delegate: "onGetStickersListReturn",
  missingParams: "Missing stickers list params",
  errorMessages: {
    send: "Cannot send get stickers list data, get stickers list fail",
    invalidResponse: "Cannot detect stickers list, get stickers fail",
  },
  rules: { isDefault: flag },
  packet: ({ isDefault }) => [
    serviceTypes.STICKER_GET_LIST,
    {
      default: isDefault ? stickerConstants.STICKER_TYPE_DEFAULT : stickerConstants.STICKER_TYPE_NOT_DEFAULT,
    },
  ],
  response: {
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

import { conversationOf, fileMessageOf, listedMessage } from "../chatMessages";
import { errorCodes } from "../constants/errorCodes";
import { serviceTypes } from "../constants/serviceTypes";
import type { Body } from "../protocol";
import type { ChatMessagePage } from "../records/chat";
import { request } from "./operation";
import { chatType, notZero, optional } from "./rules";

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
    repeats: ["page"],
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
  packet: ({ chatType, chatId }) => [
    serviceTypes.CONVERSATION_DELETE,
    { chatId, type: chatType, lastTimeCreated: Date.now() },
  ],
  answer: {
    success: errorCodes.DELETE_CONVERSATION_SUCCESS_FROM_SERVER,
    repeats: ["type", "chatId"],
    read: ({ type, chatId }) => ({ chatType: type, chatId }),
  },
});

const readPage = ({ type, chatId, done, page, list }: Body): ChatMessagePage => ({
  chatType: type,
  chatId,
  done,
  page,
  list: list.map((entry) => listedMessage(type, chatId, entry)),
});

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
  answer: { repeats: ["type", "chatId", "page"], read: readPage },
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
  answer: { repeats: ["type", "chatId", "page"], read: readPage },
});

/** The files of one chat or, without one, of all. */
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
    // The answer does not say which chat was asked for, but its files do.
    isFor: ({ type, chatId }, { list }, me) => {
      const [file] = list;
      if (!chatId || !file) return true;
      const found = fileMessageOf(file, me);
      return found.chatType === type && found.chatId === chatId;
    },
    read: ({ done, list }, me) => ({ done, list: list.map((file) => fileMessageOf(file, me)) }),
  },
});

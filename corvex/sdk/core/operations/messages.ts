import type { CorvexValidator } from "../CorvexValidator";
import { chatConstants } from "../constants/chatConstants";
import { errorCodes } from "../constants/errorCodes";
import { serviceTypes } from "../constants/serviceTypes";
import { groupKinds } from "../messageKinds";
import type { ChatFile, ChatLocation, ChatMessage, ChatSticker } from "../records/chat";
import { request } from "./operation";
import {
  applied,
  chatType,
  notZero,
  number,
  oneOf,
  optional,
  prefixed,
  record,
  text,
  unchecked,
  webAddress,
} from "./rules";

const { CHAT_TYPE_USER, MESSAGE_STATUS_DELIVERED, MESSAGE_STATUS_SEEN, MESSAGE_STATUS_CANCELLED } =
  chatConstants;

interface Content {
  text?: string;
  sticker?: ChatSticker;
  file?: ChatFile;
  location?: ChatLocation;
}

const fileTypes = Object.entries(chatConstants)
  .filter(([name]) => name.startsWith("MESSAGE_FILE_TYPE_"))
  .map(([, type]) => type);

const stickerRules = { "sticker name": text, "sticker catId": number, "sticker url": webAddress };
const fileRules = {
  "file name": text,
  "file length": number,
  "file type": oneOf(...fileTypes),
  "file url": webAddress,
  width: optional(notZero),
  height: optional(notZero),
  duration: optional(notZero),
};
const locationRules = { "location address": text, "location longitude": number, "location latitude": number };

function contentFailure({ text, sticker, file, location }: Content, validator: CorvexValidator): string {
  if (!text && !sticker && !file && !location) return "text or sticker or file or location is required";
  return validator.check([
    ...(sticker ? applied(stickerRules, prefixed("sticker", sticker)) : []),
    ...(file ? applied(fileRules, { ...file, ...prefixed("file", file) }) : []),
    ...(location ? applied(locationRules, prefixed("location", location)) : []),
  ]);
}

interface WrittenContent {
  /** The service that takes such a message to a user. */
  service: number;
  /** What it is in groups, where the service does not tell. */
  kind?: object;
  fields: object;
  part: Pick<ChatMessage, "type"> & Content;
}

/** Only the first part is sent. */
function writeContent({ text, sticker, file, location }: Content): WrittenContent {
  if (text) {
    const part = { type: chatConstants.MESSAGE_TYPE_TEXT, text };
    return { service: serviceTypes.MESSAGE_NEW_WITH_USER_TYPE_TEXT, fields: { msg: text }, part };
  }
  if (sticker) {
    const { name, catId, url, width, height } = sticker;
    return {
      service: serviceTypes.MESSAGE_WITH_USER_TYPE_STICKER,
      kind: { type: groupKinds.sticker },
      fields: { imgName: name, catId, url, width, height },
      part: { type: chatConstants.MESSAGE_TYPE_STICKER, sticker: { name, catId, url, width, height } },
    };
  }
  if (file) {
    const { name, length, type, url, width, height, duration } = file;
    return {
      service: serviceTypes.MESSAGE_WITH_USER_TYPE_FILE,
      fields: { fileName: name, fileLength: length, type, url, width, height, duration },
      part: {
        type: chatConstants.MESSAGE_TYPE_FILE,
        file: { name, length, type, url, width, height, duration },
      },
    };
  }
  const { address, longitude, latitude } = location as ChatLocation;
  return {
    service: serviceTypes.MESSAGE_WITH_USER_TYPE_LOCATION,
    kind: { type: groupKinds.location },
    fields: { addr: address, long: longitude, lat: latitude },
    part: { type: chatConstants.MESSAGE_TYPE_LOCATION, location: { address, longitude, latitude } },
  };
}

/** Succeeds with the message as it stands here as soon as it is handed to the connection. */
export const newMessage = request({
  uncallKey: "UNCALL_KEY_NEW_MESSAGE",
  delegate: "onNewMessageReturn",
  missing: "Missing new message params",
  failures: {
    send: "Cannot send new message data, new message fail",
  },
  rules: {
    chatType,
    chatId: notZero,
    text: optional(text),
    sticker: optional(record<ChatSticker>()),
    file: optional(record<ChatFile>()),
    location: optional(record<ChatLocation>()),
    msgId: unchecked<number>(),
  },
  check: contentFailure,
  packet: ({ chatType, chatId, msgId: givenId, ...content }, { me, newId, now }) => {
    const freshId = newId();
    const msgId = typeof givenId === "number" && givenId ? givenId : freshId;
    const { service, kind, fields, part } = writeContent(content);
    const created = now();
    const { type, ...parts } = part;
    const result: ChatMessage = {
      chatType,
      chatId,
      senderId: me?.userId ?? 0,
      receiverId: chatId,
      msgId,
      type,
      status: chatConstants.MESSAGE_STATUS_SENDING,
      deleted: chatConstants.MESSAGE_DELETED_FALSE,
      created,
      modified: created,
      ...parts,
    };
    if (chatType !== CHAT_TYPE_USER) {
      const body = { ...kind, msgId, group: chatId, ...fields };
      return [serviceTypes.MESSAGE_NEW_WITH_GROUP, body, { result }];
    }
    const isText = service === serviceTypes.MESSAGE_NEW_WITH_USER_TYPE_TEXT;
    const isPlace = service === serviceTypes.MESSAGE_WITH_USER_TYPE_LOCATION;
    const ids = isText ? { msgId, to: chatId } : { id: msgId, to: chatId };
    return [service, { ...(isPlace && kind), ...ids, ...fields }, { result }];
  },
});

const messageRules = { chatType, chatId: notZero, messageSenderId: notZero };

/** Reports a message as delivered or seen, or withdraws it. */
export const changeMessageStatus = request({
  uncallKey: "UNCALL_KEY_CHANGE_MESSAGE_STATUS",
  delegate: "onChangeMessageStatusReturn",
  missing: "Missing send change message status params",
  failures: {
    send: "Cannot send change message status data, send change message status fail",
    answer: "Cannot detect message status changed",
    refused: ({ messageStatus }) =>
      `Server response with error, change message to ${messageStatus === MESSAGE_STATUS_SEEN ? "seen" : "cancelled"} fail`,
  },
  rules: {
    ...messageRules,
    messageStatus: oneOf(MESSAGE_STATUS_DELIVERED, MESSAGE_STATUS_SEEN, MESSAGE_STATUS_CANCELLED),
    msgId: notZero,
  },
  packet: ({ chatType, chatId, messageSenderId, messageStatus, msgId }) => {
    const isUserChat = chatType === CHAT_TYPE_USER;
    if (messageStatus === MESSAGE_STATUS_DELIVERED) {
      // Nobody answers these.
      const done = { result: null };
      return isUserChat
        ? [serviceTypes.MESSAGE_STATUS_CHANGE_DELIVERED_WITH_USER, { to: chatId, msgId }, done]
        : [
            serviceTypes.MESSAGE_STATUS_CHANGE_DELIVERED_WITH_GROUP,
            { group: chatId, msgId, msgSender: messageSenderId },
            done,
          ];
    }
    if (messageStatus === MESSAGE_STATUS_SEEN) {
      const body = { type: chatType, chatId, senderId: messageSenderId, msgId };
      return [serviceTypes.MESSAGE_STATUS_CHANGE_SEEN, body];
    }
    const chat = { type: chatType, chatId };
    return isUserChat
      ? [serviceTypes.MESSAGE_STATUS_CHANGE_CANCELLED_WITH_USER, { ...chat, to: chatId, id: msgId }]
      : [serviceTypes.MESSAGE_STATUS_CHANGE_CANCELLED_WITH_GROUP, { ...chat, group: chatId, msgId }];
  },
  requestKey: (_sent, { messageStatus, msgId }) => `${messageStatus}_${msgId}`,
  answer: {
    success: [errorCodes.CHANGE_STATUS_MESSAGE_SUCCESS_FROM_SERVER, errorCodes.REQUEST_SUCCESS_FROM_SERVER],
    repeats: ["type", "msgId", "id"],
    read: () => null,
  },
});

export const deleteMessage = request({
  uncallKey: "UNCALL_KEY_DELETE_MESSAGE",
  delegate: "onMessageDeleted",
  missing: "Missing send delete message params",
  failures: {
    send: "Cannot send delete message data, send delete message fail",
    answer: "Cannot detect message deleted",
    refused: "Server response with error, delete message fail",
  },
  rules: { ...messageRules, msgId: notZero },
  packet: ({ chatType, chatId, messageSenderId, msgId }) => [
    serviceTypes.MESSAGE_DELETE,
    { type: chatType, chatId, senderId: messageSenderId, msgId },
  ],
  answer: { success: errorCodes.DELETE_MESSAGE_SUCCESS_FROM_SERVER, read: () => null },
});

export const sendTyping = request({
  uncallKey: "UNCALL_KEY_SEND_TYPING",
  delegate: "onSendTypingReturn",
  missing: "Missing send typing params",
  failures: {
    send: "Cannot send typing data, send typing fail",
  },
  rules: { chatType, chatId: notZero },
  packet: ({ chatType, chatId }) =>
    chatType === CHAT_TYPE_USER
      ? [serviceTypes.MESSAGE_TYPING_WITH_USER, { to: chatId }, { result: null }]
      : [serviceTypes.MESSAGE_TYPING_WITH_GROUP, { group: chatId }, { result: null }],
});

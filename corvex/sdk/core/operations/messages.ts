/*
 * Describes the packets for sending, marking, withdrawing and deleting chat messages and for
 * typing signals. The operations are plain objects that `defineRequest` returns unchanged, so
 * nothing is sent here. `packet` turns the checked parameters into a service number and a body,
 * often with different fields for user and group chats. Where it also returns a `result`, the
 * operation succeeds as soon as the packet is sent; the others wait for a response.
 */
import type { CorvexValidator } from "../CorvexValidator";
import { chatConstants } from "../constants/chatConstants";
import { errorCodes } from "../constants/errorCodes";
import { serviceTypes } from "../constants/serviceTypes";
import { allContentKinds, contentKinds, firstContentKind, readContent } from "../contentKinds";
import type { Body } from "../protocol";
import type { ChatMessage, ContentByKind, ContentKind } from "../records/chat";
import { defineRequest } from "./operation";
import { chatType, notZero, oneOf, optional, type Rule, record, text, unchecked, withValues } from "./rules";

const { CHAT_TYPE_USER, MESSAGE_STATUS_DELIVERED, MESSAGE_STATUS_SEEN, MESSAGE_STATUS_CANCELLED } =
  chatConstants;

/**
 * The mapped type demands a rule for each `ContentKind`, so a new kind does not compile until it
 * is added here. The rules are optional because one kind is enough; `findContentError` rejects a
 * message with none.
 */
const contentRules: { [Kind in ContentKind]: Rule<ContentByKind[Kind] | undefined> } = {
  text: optional(text),
  sticker: optional(record()),
  file: optional(record()),
  location: optional(record()),
};

function findContentError(content: Partial<ContentByKind>, validator: CorvexValidator): string {
  const givenKinds = allContentKinds.filter((kind) => content[kind]);
  if (givenKinds.length === 0) return `${allContentKinds.join(" or ")} is required`;
  // `withValues` reads fields by name, so `Object()` wraps a plain text in an object and leaves
  // records as they are. If several kinds are given, all of them are checked, although `packet`
  // sends just one.
  const checks = givenKinds.flatMap((kind) =>
    withValues(contentKinds[kind].rules, Object(content[kind])).map(
      // Error messages contain the kind only for required fields: "sticker url", but "width".
      ({ name, ...check }) => ({ ...check, name: check.required ? `${kind} ${name}` : name }),
    ),
  );
  return validator.check(checks);
}

/** Sends a message. Succeeds with the created message at once, before the server has accepted it. */
export const newMessage = defineRequest({
  uncallKey: "UNCALL_KEY_NEW_MESSAGE",
  delegate: "onNewMessageReturn",
  missingParams: "Missing new message params",
  errorMessages: {
    send: "Cannot send new message data, new message fail",
  },
  rules: {
    chatType,
    chatId: notZero,
    ...contentRules,
    msgId: unchecked<number>(),
  },
  check: findContentError,
  // The rest pattern leaves only the content kinds in `content`. A new parameter that is not
  // content must be picked out here too, or `firstContentKind` would receive it.
  packet: ({ chatType, chatId, msgId: givenId, ...content }, { user, newId, now }) => {
    const newMessageId = newId();
    // The rules do not check `msgId`, so it is tested here: 42 is kept, while "42", 0 and NaN give
    // way to the new id.
    const msgId = typeof givenId === "number" && givenId ? givenId : newMessageId;
    const created = now();
    const kind = firstContentKind(content);
    const { service, writeHeader, groupType, write } = contentKinds[kind];
    // The compiler cannot pair the writer with its content type, hence `as never`. The pairing
    // holds because both are looked up by the same `kind`.
    const fields = write(content[kind] as never);
    // The result is read back from the fields of the packet, so a change in `write` also shows in
    // the message that the caller gets.
    const { type, ...parts } = readContent(kind, fields as Body);
    const result: ChatMessage = {
      chatType,
      chatId,
      senderId: user?.userId ?? 0,
      receiverId: chatId,
      msgId,
      type,
      status: chatConstants.MESSAGE_STATUS_SENDING,
      deleted: chatConstants.MESSAGE_DELETED_FALSE,
      created,
      modified: created,
      ...parts,
    };
    if (chatType === CHAT_TYPE_USER) {
      // A kind can name the id and recipient fields itself. Otherwise message 7 to user 5 starts
      // with `{ id: 7, to: 5 }`, followed by the content fields.
      const ids = writeHeader?.(msgId, chatId) ?? { id: msgId, to: chatId };
      return [service, { ...ids, ...fields }, { result }];
    }
    // Group messages share one service number, so `type` is added for kinds that have a
    // `groupType`. `fields` comes last and wins if it has a field of the same name.
    const body = { ...(groupType && { type: groupType }), msgId, group: chatId, ...fields };
    return [serviceTypes.MESSAGE_NEW_WITH_GROUP, body, { result }];
  },
});

const messageRules = { chatType, chatId: notZero, messageSenderId: notZero };

/** Reports a message as delivered or seen, or withdraws it. */
export const changeMessageStatus = defineRequest({
  uncallKey: "UNCALL_KEY_CHANGE_MESSAGE_STATUS",
  delegate: "onChangeMessageStatusReturn",
  missingParams: "Missing send change message status params",
  errorMessages: {
    send: "Cannot send change message status data, send change message status fail",
    invalidResponse: "Cannot detect message status changed",
    // Two words are enough: a delivered status does not wait for a response, so it cannot be
    // rejected.
    rejected: ({ messageStatus }) =>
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
      // The server does not respond to these packets.
      const done = { result: null };
      // Only the group packet names the message's sender, although the rules require
      // `messageSenderId` for both chat types.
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
    // The message id is called `id` in user chats and `msgId` in groups; `matchingFields` names
    // both.
    return isUserChat
      ? [serviceTypes.MESSAGE_STATUS_CHANGE_CANCELLED_WITH_USER, { ...chat, to: chatId, id: msgId }]
      : [serviceTypes.MESSAGE_STATUS_CHANGE_CANCELLED_WITH_GROUP, { ...chat, group: chatId, msgId }];
  },
  // The status is part of the key so that marking a message as seen and withdrawing it stay
  // distinct: status 2 for message 15 gives "2_15".
  requestKey: (_sent, { messageStatus, msgId }) => `${messageStatus}_${msgId}`,
  response: {
    success: [errorCodes.CHANGE_STATUS_MESSAGE_SUCCESS_FROM_SERVER, errorCodes.REQUEST_SUCCESS_FROM_SERVER],
    matchingFields: ["type", "msgId", "id"],
    read: () => null,
  },
});

/**
 * One service number serves both chat types, with `type` telling them apart. The result code
 * decides about success, and the result itself is null.
 */
export const deleteMessage = defineRequest({
  uncallKey: "UNCALL_KEY_DELETE_MESSAGE",
  delegate: "onMessageDeleted",
  missingParams: "Missing send delete message params",
  errorMessages: {
    send: "Cannot send delete message data, send delete message fail",
    invalidResponse: "Cannot detect message deleted",
    rejected: "Server response with error, delete message fail",
  },
  rules: { ...messageRules, msgId: notZero },
  packet: ({ chatType, chatId, messageSenderId, msgId }) => [
    serviceTypes.MESSAGE_DELETE,
    { type: chatType, chatId, senderId: messageSenderId, msgId },
  ],
  response: { success: errorCodes.DELETE_MESSAGE_SUCCESS_FROM_SERVER, read: () => null },
});

/**
 * No response is described, so success means that the packet was sent, not that anybody received
 * it.
 */
export const sendTyping = defineRequest({
  uncallKey: "UNCALL_KEY_SEND_TYPING",
  delegate: "onSendTypingReturn",
  missingParams: "Missing send typing params",
  errorMessages: {
    send: "Cannot send typing data, send typing fail",
  },
  rules: { chatType, chatId: notZero },
  packet: ({ chatType, chatId }) =>
    chatType === CHAT_TYPE_USER
      ? [serviceTypes.MESSAGE_TYPING_WITH_USER, { to: chatId }, { result: null }]
      : [serviceTypes.MESSAGE_TYPING_WITH_GROUP, { group: chatId }, { result: null }],
});

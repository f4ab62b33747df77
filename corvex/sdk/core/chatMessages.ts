import { chatConstants } from "./constants/chatConstants";
import { serviceTypes } from "./constants/serviceTypes";
import type { Body } from "./protocol";
import type { ChatConversation, ChatMessage, ChatMessageParts, LastChatMessage } from "./records/chat";

/** Stand in groups where a file has its type: the service does not tell there what a message is. */
export const groupKinds = { sticker: 3, location: 4 } as const;

type Part<Parts> = Parts & { type: number };
type ReadPart = (body: Body) => Part<ChatMessageParts> | null;

const readText: ReadPart = ({ msg }) =>
  typeof msg === "string" ? { type: chatConstants.MESSAGE_TYPE_TEXT, text: msg } : null;

const readSticker: ReadPart = ({ imgName, catId, url, width, height }) =>
  imgName
    ? { type: chatConstants.MESSAGE_TYPE_STICKER, sticker: { name: imgName, catId, url, width, height } }
    : null;

const readFile: ReadPart = ({ fileName, fileLength, type, url, width, height, duration }) =>
  fileName
    ? {
        type: chatConstants.MESSAGE_TYPE_FILE,
        file: { name: fileName, length: fileLength, type, url, width, height, duration },
      }
    : null;

const readLocation: ReadPart = ({ addr, long, lat }) =>
  typeof addr === "string"
    ? {
        type: chatConstants.MESSAGE_TYPE_LOCATION,
        location: { address: addr, longitude: long, latitude: lat },
      }
    : null;

/** Messages in groups do not name their kind; their first field with a value tells it. */
const readContent: ReadPart = (body) =>
  (body.msg && readText(body)) ||
  readSticker(body) ||
  readFile(body) ||
  (body.addr && readLocation(body)) ||
  null;

const readers: Record<number, ReadPart> = {
  [serviceTypes.MESSAGE_SERVER_WITH_USER_TYPE_TEXT]: readText,
  [serviceTypes.MESSAGE_HAS_NEW_WITH_USER_TYPE_TEXT]: readText,
  [serviceTypes.MESSAGE_WITH_USER_TYPE_STICKER]: readSticker,
  [serviceTypes.MESSAGE_WITH_USER_TYPE_FILE]: readFile,
  [serviceTypes.MESSAGE_WITH_USER_TYPE_LOCATION]: readLocation,
  [serviceTypes.MESSAGE_HAS_NEW_WITH_GROUP]: readContent,
  [serviceTypes.MESSAGE_FROM_ME_WITH_USER]: readContent,
  [serviceTypes.MESSAGE_FROM_ME_WITH_USER_JSON]: readContent,
  [serviceTypes.MESSAGE_FROM_ME_WITH_GROUP]: readContent,

  [serviceTypes.ON_GROUP_CREATED]: ({ group, typeGroup, type, admin, name, members, created }) => ({
    type: chatConstants.MESSAGE_TYPE_GROUP_CREATED,
    // In lists, `type` is the type of a file.
    createdGroup: {
      type: typeGroup ?? type,
      groupId: group,
      adminId: admin,
      name,
      memberIds: members,
      created,
    },
  }),
  [serviceTypes.ON_GROUP_INVITED]: ({ group, invited }) => ({
    type: chatConstants.MESSAGE_TYPE_GROUP_INVITED,
    invited: { groupId: group, inviteIds: invited },
  }),
  [serviceTypes.ON_GROUP_LEFT]: ({ group, leaveUser, newAdmin }) => ({
    type: chatConstants.MESSAGE_TYPE_GROUP_LEFT,
    left: { groupId: group, leaveId: leaveUser, newAdminId: newAdmin },
  }),
  [serviceTypes.ON_GROUP_RENAMED]: ({ group, name }) => ({
    type: chatConstants.MESSAGE_TYPE_GROUP_RENAMED,
    renamed: { groupId: group, newName: name },
  }),
  [serviceTypes.ON_GROUP_ADMIN_CHANGED]: ({ group, newAdmin }) => ({
    type: chatConstants.MESSAGE_TYPE_GROUP_ADMIN_CHANGED,
    adminChanged: { groupId: group, newAdminId: newAdmin },
  }),
  [serviceTypes.GROUP_JOIN_PUBLIC]: ({ group, from }) => ({
    type: chatConstants.MESSAGE_TYPE_GROUP_PUBLIC_JOINED,
    joined: { groupId: group, joinId: from },
  }),
};

const unknownPart = { type: 0 };

type Ids = Pick<ChatMessage, "chatType" | "chatId" | "senderId" | "receiverId" | "msgId">;

/** A message that has just come over the connection; null when there is nothing in it. */
export function newMessageOf(service: number, ids: Ids, time: number, body: Body): ChatMessage | null {
  const part = readers[service]?.(body);
  if (!part) return null;
  const { MESSAGE_STATUS_SENT, MESSAGE_DELETED_FALSE } = chatConstants;
  const { type, ...parts } = part;
  return {
    ...ids,
    type,
    status: MESSAGE_STATUS_SENT,
    deleted: MESSAGE_DELETED_FALSE,
    created: time,
    modified: time,
    ...parts,
  };
}

/** An entry of a list of messages. One that cannot be understood stays in the list, with type 0. */
export function listedMessage(
  chatType: number,
  chatId: number,
  entry: Body,
  service = entry.serviceType,
): ChatMessage {
  const { senderId, receiverId, msgId, status, deleted, created, modified } = entry;
  const { type, ...parts } = readers[service]?.(entry) ?? unknownPart;
  return {
    chatType,
    chatId,
    senderId,
    receiverId,
    msgId,
    type,
    status,
    deleted,
    created,
    modified,
    ...parts,
  };
}

/** An entry of a list of files, which says who wrote to whom but not in which chat. */
export function fileMessageOf(entry: Body, me: number): ChatMessage {
  const { chatType, group, senderId, receiverId } = entry;
  const partner = senderId === me ? receiverId : senderId;
  const chatId = chatType === chatConstants.CHAT_TYPE_GROUP ? group : partner;
  return listedMessage(chatType, chatId, entry, serviceTypes.MESSAGE_WITH_USER_TYPE_FILE);
}

/** Conversations tell less of their last message than lists of messages do, and under other names. */
function lastPart(chatId: number, message: Body): Part<Omit<LastChatMessage, keyof ChatMessage | "type">> {
  const { serviceType, msg, msgType, invitedMembers, newGroupName, name, sender } = message;
  const { MESSAGE_TYPE_STICKER, MESSAGE_TYPE_FILE, MESSAGE_TYPE_LOCATION } = chatConstants;
  const sticker = { type: MESSAGE_TYPE_STICKER, sticker: {} };
  const location = { type: MESSAGE_TYPE_LOCATION, location: {} };
  const file = { type: MESSAGE_TYPE_FILE, file: { type: msgType } };
  switch (serviceType) {
    case serviceTypes.MESSAGE_WITH_USER_TYPE_STICKER:
      return sticker;
    case serviceTypes.MESSAGE_WITH_USER_TYPE_LOCATION:
      return location;
    case serviceTypes.MESSAGE_WITH_USER_TYPE_FILE:
      return file;
    case serviceTypes.MESSAGE_HAS_NEW_WITH_GROUP:
      return (
        (msg && readText(message)) ||
        (msgType === groupKinds.sticker ? sticker : msgType === groupKinds.location ? location : file)
      );
  }
  const entry = {
    ...message,
    group: chatId,
    invited: invitedMembers,
    name: newGroupName ?? name,
    from: sender,
  };
  return readers[serviceType]?.(entry) ?? unknownPart;
}

export function conversationOf({
  type: chatType,
  chatId,
  modified,
  unread,
  lastMsg,
}: Body): ChatConversation {
  const { sender, msgId, status, created } = lastMsg;
  const { type, ...parts } = lastPart(chatId, lastMsg);
  return {
    chatType,
    chatId,
    modified,
    unread,
    deleted: chatConstants.CONVERSATION_DELETED_FALSE,
    lastMessage: {
      chatType,
      chatId,
      senderId: sender,
      receiverId: chatId,
      msgId,
      type,
      status,
      deleted: chatConstants.MESSAGE_DELETED_FALSE,
      created,
      modified,
      ...parts,
    },
  };
}

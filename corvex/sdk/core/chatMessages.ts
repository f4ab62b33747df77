import { chatConstants } from "./constants/chatConstants";
import { serviceTypes } from "./constants/serviceTypes";
import { type GetOwnId, type MessageKind, messageKinds } from "./messageKinds";
import type { Body } from "./protocol";
import type { ChatConversation, ChatMessage } from "./records/chat";

const unknownContent = { type: 0 };

/** Reads a message from a packet. Returns null if the packet contains none. */
export function newMessageOf(
  { read, incoming }: MessageKind,
  body: Body,
  getOwnId: GetOwnId,
): ChatMessage | null {
  const header = incoming?.readHeader(body, getOwnId);
  // Adds `from`, because it is missing in the response to this user's own request to join a group.
  const content = header && read({ ...body, from: header.senderId });
  if (!content) return null;
  const { created, ...ids } = header;
  const { type, ...parts } = content;
  return {
    ...ids,
    type,
    status: chatConstants.MESSAGE_STATUS_SENT,
    deleted: chatConstants.MESSAGE_DELETED_FALSE,
    created,
    modified: created,
    ...parts,
  };
}

/** Reads an entry of a message list. Entries of an unknown kind are kept with type 0. */
export function readListedMessage(
  chatType: number,
  chatId: number,
  entry: Body,
  service = entry.serviceType,
): ChatMessage {
  const { senderId, receiverId, msgId, status, deleted, created, modified } = entry;
  const { type, ...parts } = messageKinds[service]?.read(entry) ?? unknownContent;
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

/** Reads an entry of a file list. If the request was for all chats, the chat is derived from the entry. */
export function fileMessageOf(entry: Body, ownId: number, sentBody: Partial<Body>): ChatMessage {
  const { chatType, group, senderId, receiverId } = entry;
  const partner = senderId === ownId ? receiverId : senderId;
  const chatId = chatType === chatConstants.CHAT_TYPE_GROUP ? group : partner;
  const { MESSAGE_WITH_USER_TYPE_FILE } = serviceTypes;
  return readListedMessage(
    sentBody.type ?? chatType,
    sentBody.chatId ?? chatId,
    entry,
    MESSAGE_WITH_USER_TYPE_FILE,
  );
}

/** Reads the content of a conversation's last message, whose fields have other names than in message lists. */
function readLastContent(chatId: number, message: Body) {
  const { serviceType, invitedMembers, newGroupName, name, sender } = message;
  const kind = messageKinds[serviceType];
  const entry = {
    ...message,
    group: chatId,
    invited: invitedMembers,
    name: newGroupName ?? name,
    from: sender,
  };
  return kind?.readLast?.(message) ?? kind?.read(entry) ?? unknownContent;
}

export function conversationOf({
  type: chatType,
  chatId,
  modified,
  unread,
  lastMsg,
}: Body): ChatConversation {
  // If the conversation is empty, its last message has type 0 and no content.
  const message = lastMsg ?? ({ sender: 0, created: modified } as Body);
  const { sender, msgId, status, created } = message;
  const { type, ...parts } = readLastContent(chatId, message);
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

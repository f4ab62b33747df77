import { chatConstants } from "../../core/constants/chatConstants";
import { contentKindOf } from "../../core/contentKinds";
import type { ChatMessage, ChatMessageStatusChange } from "../../core/records/chat";

/** A message of mine that could not be sent. Only this device knows of it. */
export const MESSAGE_STATUS_FAILED = -1;

export interface ChatKey {
  chatType: number;
  chatId: number;
}

type MessageIdentity = Pick<ChatMessage, "chatType" | "chatId" | "senderId" | "msgId">;

export const chatKeyOf = ({ chatType, chatId }: ChatKey) => `${chatType}_${chatId}`;

export const isOfChat = (record: ChatKey, { chatType, chatId }: ChatKey) =>
  record.chatType === chatType && record.chatId === chatId;

/** Two authors may choose the same `msgId`. */
export const messageKeyOf = ({ senderId, msgId, ...chat }: MessageIdentity) =>
  `${chatKeyOf(chat)}_${senderId}_${msgId}`;

type Moment = Pick<ChatMessage, "created" | "msgId">;

export const newestFirst = (one: Moment, other: Moment) =>
  other.created - one.created || other.msgId - one.msgId;

const DAY = 24 * 60 * 60 * 1000;

/** Up to when lists are asked for: a device whose clock is behind misses nothing. */
export const wellAhead = () => Date.now() + DAY;

const { MESSAGE_STATUS_SENT } = chatConstants;

/** Reports may overtake each other, but what has been accepted never goes back. */
export const laterStatus = (known: number, reported: number) =>
  known < MESSAGE_STATUS_SENT && reported < MESSAGE_STATUS_SENT ? reported : Math.max(known, reported);

/** Tells of the group itself; nobody wrote it. */
export const isGroupEvent = (message: Pick<ChatMessage, "type">) =>
  message.type !== 0 && !contentKindOf(message);

/** Reports of sent, delivered and seen are about messages of mine; a withdrawal is about one of its own sender. */
export const isAbout = (change: ChatMessageStatusChange, message: MessageIdentity, myId: number) =>
  isOfChat(change, message) &&
  change.msgId === message.msgId &&
  message.senderId ===
    (change.messageStatus === chatConstants.MESSAGE_STATUS_CANCELLED ? change.senderId : myId);

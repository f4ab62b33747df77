import { chatConstants } from "../../core/constants/chatConstants";
import { contentKindOf } from "../../core/contentKinds";
import type { ChatMessage, ChatMessageStatusChange } from "../../core/records/chat";

/** The status of an own message that could not be sent. It exists only on this device. */
export const MESSAGE_STATUS_FAILED = -1;

export interface ChatKey {
  chatType: number;
  chatId: number;
}

type MessageIdentity = Pick<ChatMessage, "chatType" | "chatId" | "senderId" | "msgId">;

export const chatKeyOf = ({ chatType, chatId }: ChatKey) => `${chatType}_${chatId}`;

export const isOfChat = (record: ChatKey, { chatType, chatId }: ChatKey) =>
  record.chatType === chatType && record.chatId === chatId;

/** Returns a unique key. It contains the sender, because two senders can choose the same `msgId`. */
export const messageKeyOf = ({ senderId, msgId, ...chat }: MessageIdentity) =>
  `${chatKeyOf(chat)}_${senderId}_${msgId}`;

type SortableMessage = Pick<ChatMessage, "created" | "msgId">;

export const newestFirst = (one: SortableMessage, other: SortableMessage) =>
  other.created - one.created || other.msgId - one.msgId;

const DAY_MS = 24 * 60 * 60 * 1000;

/**
 * Returns the `lastCreated` value for the first page of a list. It is a day in the future, so that the newest messages
 * are included even if the device's clock is slow.
 */
export const getFirstPageCursor = () => Date.now() + DAY_MS;

const { MESSAGE_STATUS_SENT } = chatConstants;

/** Status reports can arrive in the wrong order. Once a message has been sent, its status never goes back. */
export const mergeStatus = (currentStatus: number, reportedStatus: number) =>
  currentStatus < MESSAGE_STATUS_SENT && reportedStatus < MESSAGE_STATUS_SENT
    ? reportedStatus
    : Math.max(currentStatus, reportedStatus);

/** Whether the message reports a change of the group, such as a new member or name. */
export const isGroupEvent = (message: Pick<ChatMessage, "type">) =>
  message.type !== 0 && !contentKindOf(message);

/**
 * Whether a status change is about this message. The change does not contain the author of the message, but the status
 * shows who it is: only the user's own messages are reported as sent, delivered or seen, and a message can be cancelled
 * only by its author.
 */
export const isStatusChangeOf = (change: ChatMessageStatusChange, message: MessageIdentity, myId: number) =>
  isOfChat(change, message) &&
  change.msgId === message.msgId &&
  message.senderId ===
    (change.messageStatus === chatConstants.MESSAGE_STATUS_CANCELLED ? change.senderId : myId);

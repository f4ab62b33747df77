/*
 * Translates packets from the server into the values that delegates receive. The table `events`
 * gives, for a service number, the name of the delegate and a function that reads its value from
 * the packet; calling the delegate is left to the user of the table. The entries for new messages
 * are derived from `messageKinds`, and the others are written out. Some service numbers are shared
 * by events and responses, so their readers check the result code `r` first. Nothing is stored
 * here, and the user's own id is requested when a packet is read.
 */
import type { DelegateResults } from "./CorvexDelegates";
import { newMessageOf } from "./chatMessages";
import { chatConstants } from "./constants/chatConstants";
import type { DelegateName } from "./constants/delegateConstants";
import { errorCodes } from "./constants/errorCodes";
import { serviceTypes } from "./constants/serviceTypes";
import { type GetOwnId, messageKinds } from "./messageKinds";
import { paidCallLogOf } from "./paidCallLogs";
import type { Body } from "./protocol";
import type { ChatMessageStatusChange } from "./records/chat";

const { CHAT_TYPE_USER, CHAT_TYPE_GROUP } = chatConstants;
const { MESSAGE_STATUS_SENT, MESSAGE_STATUS_DELIVERED, MESSAGE_STATUS_SEEN, MESSAGE_STATUS_CANCELLED } =
  chatConstants;

/** Returns null if the packet contains no event, for example because it is a response. */
type ReadEvent<Result> = (body: Body, getOwnId: GetOwnId) => Result | null;

/**
 * With the default for `Name`, this is the general form in which the table holds events of
 * different delegates.
 */
interface CorvexEvent<Name extends DelegateName = DelegateName> {
  delegate: Name;
  read: ReadEvent<DelegateResults[Name]>;
}

/**
 * Makes the compiler check that `read` returns what this delegate expects. The cast then drops the
 * specific name, so that all events fit into one table.
 */
const defineEvent = <Name extends DelegateName>(delegate: Name, read: ReadEvent<DelegateResults[Name]>) =>
  ({ delegate, read }) as CorvexEvent;

/** Only responses to requests of this client have a result code. */
const isResponse = ({ r }: Body) => r !== undefined;

/**
 * Two codes count as success. With any other code, the acknowledgements below report nothing.
 */
const isAccepted = ({ r }: Body) =>
  r === errorCodes.CHANGE_STATUS_MESSAGE_SUCCESS_FROM_SERVER || r === errorCodes.REQUEST_SUCCESS_FROM_SERVER;

type ChangeIds = Pick<ChatMessageStatusChange, "senderId" | "msgId">;

/**
 * `chatId` and `receiverId` are separate here, because a chat between two users has the id of the
 * partner, who need not be the receiver.
 */
const createUserStatusChange = (
  messageStatus: number,
  ids: ChangeIds & Pick<ChatMessageStatusChange, "chatId" | "receiverId">,
): ChatMessageStatusChange => ({ chatType: CHAT_TYPE_USER, ...ids, messageStatus });

/**
 * In groups, the group is both chat and receiver: for group 7, `chatId` and `receiverId` are 7.
 * The type of `ids` has neither field, so callers cannot set them differently.
 */
const createGroupStatusChange = (
  messageStatus: number,
  group: number,
  ids: ChangeIds,
): ChatMessageStatusChange => ({
  chatType: CHAT_TYPE_GROUP,
  chatId: group,
  receiverId: group,
  ...ids,
  messageStatus,
});

const defineStatusEvent = (read: ReadEvent<ChatMessageStatusChange>) =>
  defineEvent("onMessageStatusChanged", read);

/**
 * Kinds without `incoming` yield an empty list, which `flatMap` drops. The keys are strings here,
 * but a lookup by number finds them, because property keys are converted to strings. In `events`
 * these entries come first, so an entry written out there replaces a derived one with the same
 * service number.
 */
const messageEvents = Object.fromEntries(
  Object.entries(messageKinds).flatMap(([service, kind]) =>
    kind?.incoming
      ? [
          [
            service,
            defineEvent(kind.incoming.delegate, (body, getOwnId) => newMessageOf(kind, body, getOwnId)),
          ],
        ]
      : [],
  ),
);

/**
 * The packets that the server sends without a request, by service number. `CorvexCalls` handles the packets about
 * calls, except call logs.
 */
export const events: Partial<Record<number, CorvexEvent>> = {
  ...messageEvents,

  // The server's acknowledgement of a new message from this user. If it rejects the message, no status is reported.
  [serviceTypes.MESSAGE_NEW_WITH_USER_TYPE_TEXT]: defineStatusEvent((body, getOwnId) => {
    const ids = { chatId: body.from, senderId: getOwnId(), receiverId: getOwnId(), msgId: body.msgId };
    return isAccepted(body) ? createUserStatusChange(MESSAGE_STATUS_SENT, ids) : null;
  }),
  [serviceTypes.MESSAGE_NEW_WITH_GROUP]: defineStatusEvent((body, getOwnId) => {
    const { group, msgId } = body;
    return isAccepted(body)
      ? createGroupStatusChange(MESSAGE_STATUS_SENT, group, { senderId: getOwnId(), msgId })
      : null;
  }),
  [serviceTypes.MESSAGE_STATUS_CHANGE_DELIVERED_WITH_USER]: defineStatusEvent(({ from, msgId }, getOwnId) =>
    createUserStatusChange(MESSAGE_STATUS_DELIVERED, {
      chatId: from,
      senderId: from,
      receiverId: getOwnId(),
      msgId,
    }),
  ),
  [serviceTypes.MESSAGE_STATUS_CHANGE_DELIVERED_WITH_GROUP]: defineStatusEvent(({ group, from, msgId }) =>
    createGroupStatusChange(MESSAGE_STATUS_DELIVERED, group, { senderId: from, msgId }),
  ),
  [serviceTypes.MESSAGE_STATUS_CHANGE_SEEN]: defineStatusEvent((body) => {
    const { type, chatId, from, senderId, msgId } = body;
    // The response to this client's own request arrives under the same service number and must not
    // be reported as a change.
    if (isResponse(body)) return null;
    // `type` is the type of the chat. In a group, `chatId` is the group and `from` the member:
    // group 7 and member 3 give chat 7, receiver 7 and sender 3.
    if (type === CHAT_TYPE_GROUP)
      return createGroupStatusChange(MESSAGE_STATUS_SEEN, chatId, { senderId: from, msgId });
    // Packets with an unknown chat type are ignored instead of being taken for user chats.
    if (type !== CHAT_TYPE_USER) return null;
    // In user chats the packet's `chatId` is not used. With `from` 5 and `senderId` 9, the result
    // has chat 5, sender 5 and receiver 9.
    return createUserStatusChange(MESSAGE_STATUS_SEEN, {
      chatId: from,
      senderId: from,
      receiverId: senderId,
      msgId,
    });
  }),
  [serviceTypes.MESSAGE_STATUS_CHANGE_CANCELLED_WITH_USER]: defineStatusEvent((body) => {
    // This packet has the message's id in `id`, unlike the one for groups, which has it in
    // `msgId`. The receiver is in the packet too, so the own id is not needed.
    const ids = { chatId: body.from, senderId: body.from, receiverId: body.to, msgId: body.id };
    return isResponse(body) ? null : createUserStatusChange(MESSAGE_STATUS_CANCELLED, ids);
  }),
  [serviceTypes.MESSAGE_STATUS_CHANGE_CANCELLED_WITH_GROUP]: defineStatusEvent((body) => {
    const { group, from, msgId } = body;
    // As with users, a result code marks a response, which yields no event.
    return isResponse(body)
      ? null
      : createGroupStatusChange(MESSAGE_STATUS_CANCELLED, group, { senderId: from, msgId });
  }),

  [serviceTypes.MESSAGE_TYPING_WITH_USER]: defineEvent("onTyping", ({ from }, getOwnId) => ({
    chatType: CHAT_TYPE_USER,
    chatId: from,
    senderId: from,
    receiverId: getOwnId(),
  })),
  [serviceTypes.MESSAGE_TYPING_WITH_GROUP]: defineEvent("onTyping", ({ group, from }) => ({
    chatType: CHAT_TYPE_GROUP,
    chatId: group,
    senderId: from,
    receiverId: group,
  })),

  [serviceTypes.PAID_CALL_LOG_RETURN]: defineEvent("onPaidCallLogReturn", ({ data }) =>
    data ? paidCallLogOf(data) : null,
  ),
};

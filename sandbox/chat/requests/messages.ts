/*
 * Handles sending, receipts, cancelling, deleting and typing notices. New messages go through
 * `sendMessage`, which stores and distributes them, while the other requests find a stored message
 * and change it in place. Receipts travel back to the author, cancellations go to the other
 * participants, and a deletion affects only the user who asks for it. Typing notices are passed on
 * without being stored.
 */
import type { ChatServer } from "../ChatServer";
import { type Body, chatTypes, results, services, statuses } from "../protocol";
import type { Chat } from "../world/ChatWorld";
import { sendMessage } from "./post";
import { type ChatRequest, groupChat, type RequestHandlers, userChat } from "./request";

/**
 * Identifies a message from the reader's point of view. In a chat between two users, `target` is
 * therefore the other user, which for a received message is also the `sender`.
 */
interface ReceiptTarget {
  target: Chat;
  sender: number;
  msgId: number;
}

/** Stores a delivery or read receipt and sends it to the author. Returns false if there is no such message. */
export function addReceipt(
  chat: ChatServer,
  reader: number,
  { target, sender, msgId }: ReceiptTarget,
  status: number,
): boolean {
  const message = chat.world.findMessage(target, reader, sender, msgId);
  // Receipts for one's own or for cancelled messages change nothing, but still count as found.
  if (!message || sender === reader || message.status === statuses.cancelled) {
    return Boolean(message);
  }
  const isGroup = target.type === chatTypes.group;
  // Must be determined before the message is updated below. Reading is tracked per reader, so the
  // author hears once from each of them. Delivery is tracked per message: once one group member
  // has confirmed it, a confirmation from a second member is not passed on.
  const isNewStatus = status === statuses.seen ? !message.seenBy.has(reader) : message.status < status;
  // The status never goes down, even if receipts arrive in the wrong order.
  message.status = Math.max(message.status, status);
  if (status === statuses.seen) {
    message.seenBy.add(reader);
  }
  if (!isNewStatus) {
    return true;
  }
  if (status === statuses.delivered) {
    const service = isGroup ? services.deliveredInGroup : services.deliveredToUser;
    chat.sendToUser(sender, service, { ...(isGroup && { group: target.id }), from: reader, msgId });
  } else {
    // The author gets the group's id for a group, but their own id as `senderId` for a chat
    // between two users.
    const chatFields = isGroup ? { chatId: target.id } : { senderId: sender };
    chat.sendToUser(sender, services.seen, { type: target.type, from: reader, ...chatFields, msgId });
  }
  return true;
}

/** Cancels a message for all participants. Only its author can do that. */
function cancelMessage({ chat, me, session, service }: ChatRequest, target: Chat, msgId: number) {
  // `me` is passed as the reader and as the sender, so a message by someone else is not found and
  // the request is rejected.
  const message = chat.world.findMessage(target, me, me, msgId);
  const isGroup = target.type === chatTypes.group;
  session.send(service, {
    r: message ? results.done : results.rejected,
    ...(isGroup ? { msgId } : { id: msgId }),
  });
  // Cancelling twice is answered with `done` both times, but the others are notified only once.
  if (!message || message.status === statuses.cancelled) {
    return;
  }
  message.status = statuses.cancelled;
  message.modified = Date.now();
  const packet: Body = isGroup
    ? { group: target.id, from: me, msgId }
    : { from: me, to: target.id, id: msgId };
  // The author is skipped, and the requesting session already has its response.
  for (const userId of chat.world.getReceivers(target, me)) {
    if (userId !== me) {
      chat.sendToUser(userId, service, packet);
    }
  }
}

/** Stickers, files and locations to a user get no response. The author only receives the delivery receipt. */
const postWithoutResponse = ({ chat, session, me, body }: ChatRequest) =>
  sendMessage(chat, { chat: userChat(body.to), sender: me, body, msgId: Number(body.id), from: session });

export const messageRequests: RequestHandlers = {
  [services.sendTextToUser]: ({ chat, session, me, service, body }) => {
    const msgId = Number(body.msgId);
    const message = sendMessage(chat, { chat: userChat(body.to), sender: me, body, msgId, from: session });
    // `sendMessage` also returns a message that was stored before, so a client that repeats a
    // request gets `accepted` again.
    session.send(service, { r: message ? results.accepted : results.rejected, from: body.to, msgId });
  },
  [services.sticker]: postWithoutResponse,
  [services.file]: postWithoutResponse,
  [services.location]: postWithoutResponse,
  [services.sendToGroup]: ({ chat, session, me, service, body }) => {
    const msgId = Number(body.msgId);
    const message = sendMessage(chat, {
      chat: groupChat(body.group),
      sender: me,
      body,
      msgId,
      from: session,
    });
    session.send(service, { r: message ? results.accepted : results.rejected, group: body.group, msgId });
  },
  [services.deliveredToUser]: (request) => {
    const { to, msgId } = request.body;
    // `to` is the author of the received message, so it identifies both the chat and the sender.
    const message = { target: userChat(to), sender: Number(to), msgId: Number(msgId) };
    addReceipt(request.chat, request.me, message, statuses.delivered);
  },
  [services.deliveredInGroup]: (request) => {
    const { group, msgSender, msgId } = request.body;
    const message = { target: groupChat(group), sender: Number(msgSender), msgId: Number(msgId) };
    addReceipt(request.chat, request.me, message, statuses.delivered);
  },
  [services.seen]: (request) => {
    const { type, chatId, senderId, msgId } = request.body;
    const target = { type: Number(type), id: Number(chatId) };
    const message = { target, sender: Number(senderId), msgId: Number(msgId) };
    const messageExists = addReceipt(request.chat, request.me, message, statuses.seen);
    // Unlike delivery receipts, read receipts are answered. A repeated one gets `done` too,
    // because only a missing message is rejected.
    request.session.send(services.seen, { r: messageExists ? results.done : results.rejected, type, msgId });
  },
  // The id of the message is called `id` here, but `msgId` for groups. The response keeps the same
  // difference.
  [services.cancelledWithUser]: (request) =>
    cancelMessage(request, userChat(request.body.chatId), Number(request.body.id)),
  [services.cancelledInGroup]: (request) =>
    cancelMessage(request, groupChat(request.body.chatId), Number(request.body.msgId)),
  [services.deleteMessage]: ({ chat, session, me, service, body }) => {
    const target = { type: Number(body.type), id: Number(body.chatId) };
    const message = chat.world.findMessage(target, me, Number(body.senderId), Number(body.msgId));
    // Only marks the message for this user. The other participants are not informed and keep it.
    message?.deletedFor.add(me);
    session.send(service, { r: message ? results.done : results.rejected });
  },
  [services.typingToUser]: ({ chat, me, body }) =>
    chat.sendToUser(Number(body.to), services.typingToUser, { from: me }),
  [services.typingToGroup]: ({ chat, me, body }) => {
    const group = chat.world.groups.get(Number(body.group));
    // If the sender is not a member, the loop has nothing to go through, and the notice is dropped
    // without a response.
    for (const member of chat.world.isMember(group, me) ? group.members : []) {
      if (member !== me) {
        chat.sendToUser(member, services.typingToGroup, { group: group?.id, from: me });
      }
    }
  },
};

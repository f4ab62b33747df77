/*
 * Answers requests for lists of chats, messages and files, and provides the paging that other
 * handlers share. Messages come from `getHistory`, are filtered for the request, cut into pages
 * and converted to the fields that clients expect. There are two ways of paging: the client asks
 * for one page by number, or the server sends all pages as consecutive packets. In both, `done` =
 * 1 marks the last page.
 */
import { type Body, chatTypes, fileTypes, services, statuses } from "../protocol";
import type { Chat, ChatMessage, ChatWorld } from "../world/ChatWorld";
import type { ChatRequest, RequestHandlers } from "./request";

/**
 * Applies to both ways of paging.
 */
const pageSize = 20;

/**
 * Pages count from 1, and a missing, invalid or negative number means page 1. With 45 rows, page 2
 * holds rows 21 to 40 and has `done` = 0, and page 3 holds the last 5 and has `done` = 1. A page
 * after the end is empty and also has `done` = 1.
 */
function getPage<T>(rows: readonly T[], page: unknown): { done: number; page: number; list: T[] } {
  const pageNumber = Math.max(1, Number(page) || 1);
  return {
    done: rows.length > pageNumber * pageSize ? 0 : 1,
    page: pageNumber,
    list: rows.slice((pageNumber - 1) * pageSize, pageNumber * pageSize),
  };
}

/** Splits rows into pages, for responses that consist of several packets. */
export function splitIntoPages<T>(rows: readonly T[]): { done: number; list: T[] }[] {
  // No rows still make one empty page. Otherwise callers that loop over the pages would send
  // nothing, and the client would never see `done` = 1.
  const count = Math.max(1, Math.ceil(rows.length / pageSize));
  return Array.from({ length: count }, (_, index) => getPage(rows, index + 1));
}

/**
 * `status` and `deleted` depend on the user who asks, so entries cannot be shared between users.
 * The content is spread last, so a content field with the name of a fixed field replaces it.
 */
function toListEntry(world: ChatWorld, message: ChatMessage, me: number): Body {
  const { service, sender, receiver, msgId, created, modified, deletedFor, content } = message;
  return {
    serviceType: service,
    senderId: sender,
    receiverId: receiver,
    msgId,
    created,
    modified,
    status: world.statusFor(message, me),
    deleted: deletedFor.has(me) ? 1 : 0,
    // Cancelled messages are sent without their content.
    ...(message.status === statuses.cancelled ? {} : content),
  };
}

/**
 * Returns the `msgType` of a chat's last message, for the list of chats. For files, this is the file type. But in
 * groups, 3 and 4 mean a sticker and a location, not a video and a spreadsheet. So these two become `fileTypes.other`.
 */
function getLastMessageType({ content, chatType }: ChatMessage): number | undefined {
  if (chatType === chatTypes.group && content.imgName) return 3;
  if (chatType === chatTypes.group && content.addr) return 4;
  // Only files have a `fileName`. For texts and group events, the result is undefined.
  const type = content.fileName ? Number(content.type) : undefined;
  const isAmbiguous = chatType === chatTypes.group && (type === 3 || type === 4);
  return isAmbiguous ? fileTypes.other : type;
}

/**
 * Expects the messages with the newest first, because the first one becomes `lastMsg`. All of them
 * are needed, not just the newest, to count the unread ones.
 */
function toConversation(world: ChatWorld, chat: Chat, messages: ChatMessage[], me: number): Body {
  const [lastMessage] = messages;
  const { admin, name, invited, leaveUser, newAdmin, msg } = lastMessage?.content ?? {};
  return {
    type: chat.type,
    chatId: chat.id,
    modified: lastMessage?.created,
    unread: messages.filter((message) => world.isUnread(message, me)).length,
    lastMsg: lastMessage && {
      sender: lastMessage.sender,
      msgId: lastMessage.msgId,
      status: world.statusFor(lastMessage, me),
      created: lastMessage.created,
      serviceType: lastMessage.service,
      msg,
      msgType: getLastMessageType(lastMessage),
      admin,
      ...(lastMessage.service === services.groupRenamed ? { newGroupName: name } : { name }),
      invitedMembers: invited,
      leaveUser,
      newAdmin,
    },
  };
}

/**
 * Expects messages that are already filtered, because `done` is calculated from their number.
 * `type` and `chatId` are returned as the client sent them.
 */
function sendMessagePage({ chat, session, me, service, body }: ChatRequest, messages: ChatMessage[]) {
  const { list, ...rest } = getPage(messages, body.page);
  const entries = list.map((message) => toListEntry(chat.world, message, me));
  session.send(service, { type: body.type, chatId: body.chatId, ...rest, list: entries });
}

const chatOf = ({ type, chatId }: Body): Chat => ({ type: Number(type), id: Number(chatId) });

export const listRequests: RequestHandlers = {
  [services.conversations]: ({ chat: { world }, session, me, service, body }) => {
    // A chat is listed only if its newest message is not later than `lastCreated`. If that field
    // is missing, the comparison is with NaN, which is false, so the list is empty. Sorting must
    // precede paging, or the newest chats could end up on a later page.
    const conversations = world
      .chatsOf(me)
      .map((chat) => ({ chat, messages: world.getHistory(chat, me) }))
      .filter(({ messages }) => messages[0] && messages[0].created <= Number(body.lastCreated))
      .sort((a, b) => (b.messages[0]?.created ?? 0) - (a.messages[0]?.created ?? 0));
    const { list, ...rest } = getPage(conversations, body.page);
    const entries = list.map(({ chat, messages }) => toConversation(world, chat, messages, me));
    session.send(service, { ...rest, list: entries });
  },
  [services.deleteConversation]: ({ chat, session, me, service, body }) => {
    // The history is cleared for this user, up to the time that the client sends.
    chat.world.clearHistory(chatOf(body), me, Number(body.lastTimeCreated));
    session.send(service, { r: 0, type: body.type, chatId: body.chatId });
  },
  [services.unreadMessages]: (request) => {
    const { world } = request.chat;
    const messages = world.getHistory(chatOf(request.body), request.me);
    sendMessagePage(
      request,
      messages.filter((message) => world.isUnread(message, request.me)),
    );
  },
  // Returns read and unread messages. If it returned only the read ones, the pages would shift whenever the user reads
  // a message.
  [services.messages]: (request) => {
    const messages = request.chat.world.getHistory(chatOf(request.body), request.me);
    sendMessagePage(
      request,
      messages.filter(({ created }) => created <= Number(request.body.lastCreated)),
    );
  },
  [services.files]: ({ chat: { world }, session, me, service, body }) => {
    // Without a `chatId`, the files of all the user's chats are collected.
    const chats = body.chatId ? [chatOf(body)] : world.chatsOf(me);
    // Each history is ordered by itself, so the merged list must be sorted again. Cancelled files
    // are left out, because `toListEntry` would return them without a file name.
    const files = chats
      .flatMap((chat) => world.getHistory(chat, me))
      .filter(
        ({ content, created, status }) =>
          content.fileName && status !== statuses.cancelled && created <= Number(body.lastCreated),
      )
      .sort((a, b) => b.created - a.created);
    for (const { done, list } of splitIntoPages(files)) {
      const entries = list.map((message) => {
        // `chatType` takes the place of `serviceType` here. The group id is added only for groups,
        // since spreading false adds nothing.
        const { serviceType, ...fields } = toListEntry(world, message, me);
        const isGroup = message.chatType === chatTypes.group;
        return { chatType: message.chatType, ...(isGroup && { group: message.receiver }), ...fields };
      });
      session.send(service, { done, list: entries });
    }
  },
};

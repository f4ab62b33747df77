import type { ChatServer } from "../ChatServer";
import { type Body, chatTypes, services } from "../protocol";
import type { Session } from "../Session";
import type { Chat, ChatMessage } from "../world/ChatWorld";

/** The fields of each kind of message. The key is a field that only this kind has, which identifies it. */
const messageKinds: Record<string, { service: number; fields: string[] }> = {
  msg: { service: services.userText, fields: ["msg"] },
  imgName: { service: services.sticker, fields: ["imgName", "catId", "url", "width", "height"] },
  fileName: {
    service: services.file,
    fields: ["fileName", "fileLength", "type", "url", "width", "height", "duration"],
  },
  addr: { service: services.location, fields: ["addr", "long", "lat"] },
};

/** Returns the kind and the content of the message in a packet, or null if there is none. */
export function parseContent(body: Body): { service: number; content: Body } | null {
  const kind = Object.entries(messageKinds).find(([field]) => body[field])?.[1];
  return (
    (kind && {
      service: kind.service,
      content: Object.fromEntries(kind.fields.map((field) => [field, body[field]])),
    }) ??
    null
  );
}

/** Sends a new message to the other participants and to the author's other devices. */
function sendToParticipants(chat: ChatServer, message: ChatMessage, from?: Session) {
  const { sender, receiver, service, msgId, created, content } = message;
  if (message.chatType === chatTypes.group) {
    const body = { group: receiver, from: sender, msgId, created, ...content };
    for (const member of chat.world.groups.get(receiver)?.members ?? []) {
      if (member === sender) {
        chat.sendToUser(member, services.ownGroupMessage, body, from);
      } else {
        chat.sendToUser(member, services.groupMessage, body);
      }
    }
  } else if (service === services.userText) {
    chat.sendToUser(receiver, services.textFromUser, { from: sender, msgId, time: created, ...content });
    chat.sendToUser(sender, services.ownText, { to: receiver, msgId, time: created, ...content }, from);
  } else {
    const body = { id: msgId, from: sender, to: receiver, created, ...content };
    chat.sendToUser(receiver, service, body);
    chat.sendToUser(sender, services.ownMessage, body, from);
  }
}

interface NewMessage {
  chat: Chat;
  sender: number;
  body: Body;
  msgId?: number;
  /** The device that sent the message, and therefore does not receive it. */
  from?: Session;
}

/**
 * Stores and sends a message. A message that was already stored is not sent again. Returns null if the message is empty
 * or the sender cannot write in this chat.
 */
export function sendMessage(
  server: ChatServer,
  { chat, sender, body, msgId, from }: NewMessage,
): ChatMessage | null {
  const { world } = server;
  const parsed = parseContent(body);
  const isGroup = chat.type === chatTypes.group;
  const isAllowed = isGroup
    ? world.isMember(world.groups.get(chat.id), sender)
    : world.findPerson(chat.id) && chat.id !== sender;
  if (!parsed || !isAllowed) {
    return null;
  }
  const { message, isNew } = world.addMessage({
    chatType: chat.type,
    service: isGroup ? services.groupMessage : parsed.service,
    sender,
    receiver: chat.id,
    content: parsed.content,
    created: Date.now(),
    msgId,
  });
  if (isNew) {
    sendToParticipants(server, message, from);
    server.colleagues.handleMessage(message);
  }
  return message;
}

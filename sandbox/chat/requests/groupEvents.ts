import type { ChatServer } from "../ChatServer";
import { type Body, chatTypes } from "../protocol";
import type { Session } from "../Session";
import type { ChatGroup } from "../world/ChatWorld";

export interface GroupEvent {
  service: number;
  /** The user who caused the event. */
  sender: number;
  content: Body;
  msgId?: number;
  /** Users who receive the event in addition to the members. */
  others?: number[];
  /** The device that caused the event, if it receives a response instead of the event. */
  except?: Session;
}

/** Stores a group event and sends it to the members. */
export function publishGroupEvent(
  chat: ChatServer,
  group: ChatGroup,
  { service, sender, content, msgId, others = [], except }: GroupEvent,
): { msgId: number; created: number } {
  const { message } = chat.world.addMessage({
    chatType: chatTypes.group,
    service,
    sender,
    receiver: group.id,
    content: { group: group.id, from: sender, ...content },
    created: Date.now(),
    msgId,
  });
  const storedFields = { msgId: message.msgId, created: message.created };
  // The group's type is stored as `typeGroup`, because `type` is the file type in stored messages. In the packet for
  // clients, it must be called `type`.
  const { typeGroup, ...event } = message.content;
  const packet = { ...event, ...(typeGroup !== undefined && { type: typeGroup }), ...storedFields };
  for (const userId of new Set([...group.members, ...others])) {
    chat.sendToUser(userId, service, packet, except);
  }
  return storedFields;
}

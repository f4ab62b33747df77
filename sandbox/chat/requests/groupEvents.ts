import type { ChatServer } from "../ChatServer";
import { type Body, chatTypes } from "../protocol";
import type { Session } from "../Session";
import type { ChatGroup } from "../world/ChatWorld";

export interface GroupEvent {
  service: number;
  /** The member who has caused it. */
  sender: number;
  content: Body;
  msgId?: number;
  /** Who hears of it too, besides the members. */
  others?: number[];
  /** The device that has caused it and needs no news of it. */
  except?: Session;
}

/** Keeps what happened in a group and tells everybody whom it concerns. */
export function tellGroup(
  chat: ChatServer,
  group: ChatGroup,
  { service, sender, content, msgId, others = [], except }: GroupEvent,
): { msgId: number; created: number } {
  const { message } = chat.world.add({
    chatType: chatTypes.group,
    service,
    sender,
    receiver: group.id,
    content: { group: group.id, from: sender, ...content },
    created: Date.now(),
    msgId,
  });
  const kept = { msgId: message.msgId, created: message.created };
  // In lists a group's type has another name, since files have a type too.
  const { typeGroup, ...event } = message.content;
  const packet = { ...event, ...(typeGroup !== undefined && { type: typeGroup }), ...kept };
  for (const userId of new Set([...group.members, ...others])) {
    chat.tell(userId, service, packet, except);
  }
  return kept;
}

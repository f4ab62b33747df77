import type { ChatMessage } from "../../core/records/chat";
import { isGroupEvent } from "../model/messages";

const dayOf = (time: number) => {
  const date = new Date(time);
  return time && !Number.isNaN(date.getTime()) ? date.toDateString() : null;
};

/** Whether the time stands above a message: it is the oldest one, or the first of its day. */
export function shouldRenderTimeMark(messages: readonly ChatMessage[], index: number): boolean {
  const [message, older] = [messages[index], messages[index + 1]];
  if (!message || !older) return true;
  const [day, dayBefore] = [dayOf(message.created), dayOf(older.created)];
  return day !== null && dayBefore !== null && day !== dayBefore;
}

/** Whether a message names its author: the first of those that somebody writes one after another does. */
export function shouldRenderSender(
  messages: readonly ChatMessage[],
  index: number,
  myId: number | undefined,
): boolean {
  const [message, older] = [messages[index], messages[index + 1]];
  if (!message || isGroupEvent(message)) return false;
  if (!older || isGroupEvent(older)) return true;
  return message.senderId !== myId && message.senderId !== older.senderId;
}

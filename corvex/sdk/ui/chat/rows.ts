import type { ChatMessage } from "../../core/records/chat";
import { isGroupEvent } from "../model/messages";

/** Midnight of a moment's day; NaN when there is no such moment. */
const dayOf = (time: number) => (time ? new Date(time).setHours(0, 0, 0, 0) : Number.NaN);

/** Whether the time stands above a message: it is the oldest one, or the first of its day. */
export function shouldRenderTimeMark(messages: readonly ChatMessage[], index: number): boolean {
  const [message, older] = [messages[index], messages[index + 1]];
  if (!message || !older) return true;
  const [day, dayBefore] = [dayOf(message.created), dayOf(older.created)];
  return !Number.isNaN(day) && !Number.isNaN(dayBefore) && day !== dayBefore;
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

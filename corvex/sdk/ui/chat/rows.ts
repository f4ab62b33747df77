import type { ChatMessage } from "../../core/records/chat";
import { isGroupEvent } from "../model/messages";

/** The start of the day of a timestamp. NaN if the timestamp is missing. */
const startOfDay = (time: number) => (time ? new Date(time).setHours(0, 0, 0, 0) : Number.NaN);

/** Whether to show the time above a message: above the oldest message, and above the first message of each day. */
export function shouldRenderTimeMark(messages: readonly ChatMessage[], index: number): boolean {
  const [message, older] = [messages[index], messages[index + 1]];
  if (!message || !older) return true;
  const [day, dayBefore] = [startOfDay(message.created), startOfDay(older.created)];
  return !Number.isNaN(day) && !Number.isNaN(dayBefore) && day !== dayBefore;
}

/**
 * Whether to show the author above a message from another user: above the first of consecutive messages by the same
 * author.
 */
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

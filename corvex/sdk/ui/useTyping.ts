import { useEffect, useRef, useState } from "react";
import { type ChatKey, isOfChat } from "./model/messages";
import { useCorvexEvent } from "./useCorvexSdk";

/** A user counts as typing for this long after each typing event. */
const TYPING_TIMEOUT_MS = 5000;

/** The ids of the users who are typing in a chat, in the order in which they started. */
export function useTyping(chat: ChatKey): readonly number[] {
  const [senders, setSenders] = useState<readonly number[]>([]);
  const timersRef = useRef(new Map<number, ReturnType<typeof setTimeout>>());

  useEffect(() => {
    const timers = timersRef.current;
    return () => {
      for (const timer of timers.values()) clearTimeout(timer);
    };
  }, []);

  useCorvexEvent("EVENT_NAME_ON_TYPING", (typingEvent) => {
    if (!isOfChat(typingEvent, chat)) return;
    const { senderId } = typingEvent;
    const withoutSender = (ids: readonly number[]) => ids.filter((id) => id !== senderId);
    clearTimeout(timersRef.current.get(senderId));
    timersRef.current.set(
      senderId,
      setTimeout(() => setSenders(withoutSender), TYPING_TIMEOUT_MS),
    );
    setSenders((ids) => (ids.includes(senderId) ? ids : [...ids, senderId]));
  });
  return senders;
}

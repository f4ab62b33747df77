import { useEffect, useRef, useState } from "react";
import { type ChatKey, isOfChat } from "./model/messages";
import { useCorvexEvent } from "./useCorvexSdk";

/** A user counts as typing for this long after each typing event. */
const TIME_TO_STOP = 5000;

/** The ids of the users who are typing in a chat, in the order in which they started. */
export function useTyping(chat: ChatKey): readonly number[] {
  const [senders, setSenders] = useState<readonly number[]>([]);
  const clears = useRef(new Map<number, ReturnType<typeof setTimeout>>());

  useEffect(() => {
    const timers = clears.current;
    return () => {
      for (const timer of timers.values()) clearTimeout(timer);
    };
  }, []);

  useCorvexEvent("EVENT_NAME_ON_TYPING", (notice) => {
    if (!isOfChat(notice, chat)) return;
    const { senderId } = notice;
    const without = (ids: readonly number[]) => ids.filter((id) => id !== senderId);
    clearTimeout(clears.current.get(senderId));
    clears.current.set(
      senderId,
      setTimeout(() => setSenders(without), TIME_TO_STOP),
    );
    setSenders((ids) => (ids.includes(senderId) ? ids : [...ids, senderId]));
  });
  return senders;
}

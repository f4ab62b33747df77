import { useSyncExternalStore } from "react";

function everySecond(onTick: () => void) {
  const timer = setInterval(onTick, 1000);
  return () => clearInterval(timer);
}

/** A text that follows the time, such as "5 minutes ago"; it is drawn again only when it has become another one. */
export const useClockText = (read: () => string): string => useSyncExternalStore(everySecond, read);

import { useSyncExternalStore } from "react";

function runEverySecond(onTick: () => void) {
  const timer = setInterval(onTick, 1000);
  return () => clearInterval(timer);
}

/** A text that depends on the current time, such as "5 minutes ago". Re-renders only when the text changes. */
export const useClockText = (read: () => string): string => useSyncExternalStore(runEverySecond, read);

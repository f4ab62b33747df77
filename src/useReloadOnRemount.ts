import { reloadAppAsync } from "expo";
import { useEffect, useState } from "react";

let wasMounted = false;

/**
 * Reloads the application if it is mounted a second time, because the connections of the first mount are still open.
 * This happens on Android, which may destroy the application's window but keep its code running: when the agent swipes
 * the application away during a call, or changes the text size. Returns whether to render the application.
 */
export function useReloadOnRemount(): boolean {
  const [isFirstMount] = useState(() => !wasMounted);
  useEffect(() => {
    wasMounted = true;
    if (!isFirstMount) void reloadAppAsync();
  }, [isFirstMount]);
  return isFirstMount;
}

import { reloadAppAsync } from "expo";
import { useEffect, useState } from "react";

let wasShown = false;

/**
 * Android may close the application's screen and keep its code running: when the agent swipes it away during a
 * call, or changes the size of texts. What was connected then still is, so the next screen starts all code anew.
 * Answers whether to draw.
 */
export function useFreshStart(): boolean {
  const [isFresh] = useState(() => !wasShown);
  useEffect(() => {
    wasShown = true;
    if (!isFresh) void reloadAppAsync();
  }, [isFresh]);
  return isFresh;
}

import { useEffect, useEffectEvent } from "react";
import { AppState } from "react-native";

/** Runs whenever the application comes back to the foreground. */
export function useForeground(handler: () => void) {
  const onForeground = useEffectEvent(handler);
  useEffect(() => {
    const subscription = AppState.addEventListener("change", (state) => {
      if (state === "active") onForeground();
    });
    return () => subscription.remove();
  }, []);
}

import { useEffect, useEffectEvent } from "react";
import { AppState } from "react-native";

/** Runs the handler whenever the application returns to the foreground. */
export function useForeground(handler: () => void) {
  const onForeground = useEffectEvent(handler);
  useEffect(() => {
    const subscription = AppState.addEventListener("change", (state) => {
      if (state === "active") onForeground();
    });
    return () => subscription.remove();
  }, []);
}

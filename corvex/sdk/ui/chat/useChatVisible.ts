import { useSnapshot } from "kit/hooks/useSnapshot";
import { useSyncExternalStore } from "react";
import { AppState } from "react-native";
import type { ChatKey } from "../model/messages";
import { useCorvexSdk } from "../useCorvexSdk";

const subscribe = (listener: () => void) => {
  const subscription = AppState.addEventListener("change", listener);
  return () => subscription.remove();
};
const isActive = () => AppState.currentState === "active";

/** Whether a chat is the top screen while the application is in the foreground. */
export function useChatVisible(chat: ChatKey): boolean {
  const sdk = useCorvexSdk();
  const isShown = useSnapshot(sdk, () => sdk.isChatShown(chat));
  return useSyncExternalStore(subscribe, isActive, isActive) && isShown;
}

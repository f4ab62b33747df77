import { useCorvexEvent, useCorvexSdk } from "../useCorvexSdk";

/**
 * Only one message of the chat is heard or looked at.
 *
 * @param onOther runs when another message takes its place
 * @returns tells the others that this one does
 */
export function useMediaNotice(messageKey: string, onOther?: () => void): () => void {
  const { EventEmitter } = useCorvexSdk();
  useCorvexEvent("EVENT_NAME_ON_MESSAGE_MEDIA_PLAYED", (key) => {
    if (key !== messageKey) onOther?.();
  });
  return () => EventEmitter.emit("EVENT_NAME_ON_MESSAGE_MEDIA_PLAYED", { error: null, result: messageKey });
}

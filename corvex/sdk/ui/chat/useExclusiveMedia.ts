import { useCorvexEvent, useCorvexSdk } from "../useCorvexSdk";

/**
 * Keeps the media of a chat from playing at the same time: those of its messages and the voice recorder.
 *
 * @param onOther called when another one starts
 * @returns a function to call at the start, which stops the others
 */
export function useExclusiveMedia(messageKey: string, onOther?: () => void): () => void {
  const { EventEmitter } = useCorvexSdk();
  useCorvexEvent("EVENT_NAME_ON_MESSAGE_MEDIA_PLAYED", (key) => {
    if (key !== messageKey) onOther?.();
  });
  return () => EventEmitter.emit("EVENT_NAME_ON_MESSAGE_MEDIA_PLAYED", { error: null, result: messageKey });
}

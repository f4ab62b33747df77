import { useCorvexEvent, useCorvexSdk } from "../useCorvexSdk";

/**
 * Lets only one of the players and the voice recorder of a chat run at a time.
 *
 * @param messageKey identifies the caller
 * @param onOtherStarted called when another one starts
 * @returns a function that stops the others. Call it before playing, recording or opening something.
 */
export function useExclusiveMedia(messageKey: string, onOtherStarted?: () => void): () => void {
  const { EventEmitter } = useCorvexSdk();
  useCorvexEvent("EVENT_NAME_ON_MESSAGE_MEDIA_PLAYED", (key) => {
    if (key !== messageKey) onOtherStarted?.();
  });
  return () => EventEmitter.emit("EVENT_NAME_ON_MESSAGE_MEDIA_PLAYED", { error: null, result: messageKey });
}

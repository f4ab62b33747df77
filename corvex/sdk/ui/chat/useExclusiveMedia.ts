import { useCorvexEvent, useCorvexSdk } from "../useCorvexSdk";

/**
 * Pauses the players of a chat when another player or the voice recorder starts, or when a picture or map opens.
 *
 * @param messageKey the key of the message that the component shows, or the id of the voice recorder
 * @param onOtherStarted called when another component has called the returned function
 * @returns a function that pauses all other players. Call it before playing, recording or opening something.
 */
export function useExclusiveMedia(messageKey: string, onOtherStarted?: () => void): () => void {
  const { EventEmitter } = useCorvexSdk();
  useCorvexEvent("EVENT_NAME_ON_MESSAGE_MEDIA_PLAYED", (key) => {
    if (key !== messageKey) onOtherStarted?.();
  });
  return () => EventEmitter.emit("EVENT_NAME_ON_MESSAGE_MEDIA_PLAYED", { error: null, result: messageKey });
}

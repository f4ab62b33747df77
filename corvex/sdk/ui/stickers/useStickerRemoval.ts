/*
 * Removes a downloaded pack from the device once the user confirms, and shows an error if that
 * fails.
 */
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import { useCorvexSdk } from "../useCorvexSdk";
import { useAlerts } from "../widgets/useAlerts";
import { stickerStore } from "./stickerStore";

/** Returns a function that removes a downloaded pack after a confirmation. */
export function useStickerRemoval(question: CorvexTextKey, errorText: CorvexTextKey) {
  const { EventEmitter } = useCorvexSdk();
  const { showError, confirm } = useAlerts();

  const remove = async (catId: number) => {
    try {
      await stickerStore.remove(String(catId));
      // Emitted only after the folder is gone, because `useDownloadedPackIds` reads the folders
      // again on this event.
      EventEmitter.emit("EVENT_NAME_ON_STICKER_PACKET_DOWNLOAD_STATUS_CHANGED", {
        error: null,
        result: { catId, downloaded: false },
      });
    } catch {
      showError(errorText);
    }
  };
  return (catId: number) => confirm(question, () => remove(catId));
}

import type { CorvexTextKey } from "../languages/CorvexLanguage";
import { useCorvexSdk } from "../useCorvexSdk";
import { useAlerts } from "../widgets/useAlerts";
import { stickerPictures } from "./stickerPictures";

/** Returns a function that removes a downloaded pack after a confirmation. */
export function useStickerRemoval(question: CorvexTextKey, failure: CorvexTextKey) {
  const { EventEmitter } = useCorvexSdk();
  const { tellError, confirm } = useAlerts();

  const remove = async (catId: number) => {
    try {
      await stickerPictures.remove(String(catId));
      EventEmitter.emit("EVENT_NAME_ON_STICKER_PACKET_DOWNLOAD_STATUS_CHANGED", {
        error: null,
        result: { catId, downloaded: false },
      });
    } catch {
      tellError(failure);
    }
  };
  return (catId: number) => confirm(question, () => remove(catId));
}

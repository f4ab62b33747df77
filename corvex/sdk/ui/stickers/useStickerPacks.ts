import { useEffect, useState } from "react";
import type { StickerPacket } from "../../core/records/users";
import { useCorvexEvent, useCorvexSdk, useReload } from "../useCorvexSdk";
import { stickerPictures } from "./stickerPictures";

/** The packs that the service offers, in its order; null until it has answered. */
export function useOfferedPacks(): readonly StickerPacket[] | null {
  const { CorvexCore } = useCorvexSdk();
  const [packs, setPacks] = useState<readonly StickerPacket[] | null>(null);
  useReload(() => {
    if (!CorvexCore.slaveSocketConnected) return;
    // Without an answer the list stays as it is.
    CorvexCore.getStickersList({ isDefault: true }).then(
      ({ list }) => setPacks(list),
      () => {},
    );
  });
  return packs;
}

/** The `catId` of every pack on this device. */
export function useDownloadedPacks(): readonly number[] {
  const [downloaded, setDownloaded] = useState<readonly number[]>([]);
  const load = () => {
    stickerPictures.folders().then(
      (folders) => setDownloaded(folders.map(Number)),
      () => {},
    );
  };
  useEffect(load, []);
  useCorvexEvent("EVENT_NAME_ON_STICKER_PACKET_DOWNLOAD_STATUS_CHANGED", load);
  return downloaded;
}

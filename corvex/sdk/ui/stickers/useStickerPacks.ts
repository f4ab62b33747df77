import { useEffect, useState } from "react";
import type { StickerPacket } from "../../core/records/users";
import { useCorvexEvent, useCorvexSdk, useReload } from "../useCorvexSdk";
import { stickerStore } from "./stickerStore";

/** The packs that the server offers, in the server's order. null until they are loaded. */
export function useOfferedPacks(): readonly StickerPacket[] | null {
  const { CorvexCore } = useCorvexSdk();
  const [packs, setPacks] = useState<readonly StickerPacket[] | null>(null);
  useReload(() => {
    if (!CorvexCore.slaveSocketConnected) return;
    // If the request fails, the previous list is kept.
    CorvexCore.getStickersList({ isDefault: true }).then(
      ({ list }) => setPacks(list),
      () => {},
    );
  });
  return packs;
}

/** The `catId` of every pack on this device. */
export function useDownloadedPackIds(): readonly number[] {
  const [packIds, setPackIds] = useState<readonly number[]>([]);
  const load = () => {
    stickerStore.folders().then(
      (folders) => setPackIds(folders.map(Number)),
      () => {},
    );
  };
  useEffect(load, []);
  useCorvexEvent("EVENT_NAME_ON_STICKER_PACKET_DOWNLOAD_STATUS_CHANGED", load);
  return packIds;
}

/*
 * Turns a pack's download address into pictures saved in stickerStore and publishes the progress
 * on the way. A start runs its stages in order: fetch the archive, unpack the pictures, save them
 * under the pack id. The first two report to the snapshot's running map, from which the pack is
 * dropped at the end whatever the outcome. An abort controller per pack lets stop end the first
 * stage only.
 */
import { fetch } from "expo/fetch";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { wait } from "kit/sdk/timeout";
import type { StickerPacket } from "../../core/records/users";
import { readStickerArchive } from "./readStickerArchive";
import { stickerStore } from "./stickerStore";

export interface StickerDownload {
  /** Both fields are fractions from 0 to 1. */
  downloaded: number;
  /**
   * Stays 0 until downloaded has reached 1.
   */
  extracted: number;
}

type DownloadOutcome = "done" | "stopped" | "not downloaded" | "not extracted";

const MAX_ARCHIVE_BYTES = 50_000_000;

async function download(url: string, signal: AbortSignal, onProgress: (fraction: number) => void) {
  const response = await fetch(url, { signal });
  const reader = response.body?.getReader();
  if (!response.ok || !reader) throw new Error("The archive is not available");
  // A missing header gives 0, and the reported fraction then stays 0 during the download.
  const length = Number(response.headers.get("Content-Length"));
  const chunks: Uint8Array[] = [];
  let received = 0;
  for (let { done, value } = await reader.read(); !done; { done, value } = await reader.read()) {
    if (!value) continue;
    chunks.push(value);
    received += value.length;
    // Counts the bytes that arrive, so the limit applies even if the header is absent or wrong.
    if (received > MAX_ARCHIVE_BYTES) throw new Error("The archive is too large");
    onProgress(length ? Math.min(1, received / length) : 0);
  }
  const archive = new Uint8Array(received);
  let offset = 0;
  for (const chunk of chunks) {
    archive.set(chunk, offset);
    offset += chunk.length;
  }
  return archive;
}

/** Downloads and unpacks sticker packs. Downloads continue when the user leaves the screen. */
class StickerDownloads extends SnapshotSource<{ running: ReadonlyMap<number, StickerDownload> }> {
  private readonly abortControllers = new Map<number, AbortController>();

  constructor() {
    super({ running: new Map() });
  }

  async start({ catId, urls }: StickerPacket): Promise<DownloadOutcome> {
    const abortController = new AbortController();
    this.abortControllers.set(catId, abortController);
    this.setProgress(catId, { downloaded: 0, extracted: 0 });
    try {
      // An abort and a failure both end up as null here. Only the signal tells them apart, so it
      // has to be checked first.
      const archive = await download(urls.download, abortController.signal, (fraction) =>
        this.setProgress(catId, { downloaded: fraction, extracted: 0 }),
      ).catch(() => null);
      if (abortController.signal.aborted) return "stopped";
      if (!archive) return "not downloaded";
      // From here on, `stop` has no effect: unpacking cannot be stopped.
      this.abortControllers.delete(catId);
      await this.extract(catId, archive);
      return "done";
    } catch {
      return "not extracted";
    } finally {
      this.abortControllers.delete(catId);
      // Changes a copy, so that the map in the previous snapshot stays as it was and other packs
      // keep their entries.
      const running = new Map(this.snapshot.running);
      running.delete(catId);
      this.change({ running });
    }
  }

  stop(catId: number): void {
    this.abortControllers.get(catId)?.abort();
  }

  private async extract(catId: number, archive: Uint8Array): Promise<void> {
    this.setProgress(catId, { downloaded: 1, extracted: 0 });
    const pictures = readStickerArchive(archive, String(catId));
    const unpackedPictures = new Map<string, Uint8Array>();
    for (const { name, unpack } of pictures) {
      unpackedPictures.set(name, unpack());
      // After 3 of 12 pictures the fraction is 0.25.
      this.setProgress(catId, { downloaded: 1, extracted: unpackedPictures.size / pictures.length });
      // Lets the screen update between two pictures.
      await wait(0);
    }
    // Saving waits until all pictures are unpacked, so an archive with a damaged picture fails
    // before anything of it is stored.
    await stickerStore.save(String(catId), unpackedPictures);
  }

  private setProgress(catId: number, progress: StickerDownload): void {
    this.change({ running: new Map(this.snapshot.running).set(catId, progress) });
  }
}

export const stickerDownloads = new StickerDownloads();

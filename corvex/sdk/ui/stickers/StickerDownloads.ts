import { fetch } from "expo/fetch";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { wait } from "kit/sdk/timeLimit";
import type { StickerPacket } from "../../core/records/users";
import { picturesIn } from "./picturesIn";
import { stickerPictures } from "./stickerPictures";

export interface StickerDownload {
  /** Both fields are fractions from 0 to 1. */
  downloaded: number;
  extracted: number;
}

type DownloadOutcome = "done" | "stopped" | "not downloaded" | "not extracted";

const largestArchive = 50_000_000;

async function download(url: string, signal: AbortSignal, onProgress: (share: number) => void) {
  const response = await fetch(url, { signal });
  const reader = response.body?.getReader();
  if (!response.ok || !reader) throw new Error("The archive is not available");
  const length = Number(response.headers.get("Content-Length"));
  const pieces: Uint8Array[] = [];
  let received = 0;
  for (let { done, value } = await reader.read(); !done; { done, value } = await reader.read()) {
    if (!value) continue;
    pieces.push(value);
    received += value.length;
    if (received > largestArchive) throw new Error("The archive is too large");
    onProgress(length ? Math.min(1, received / length) : 0);
  }
  const archive = new Uint8Array(received);
  let position = 0;
  for (const piece of pieces) {
    archive.set(piece, position);
    position += piece.length;
  }
  return archive;
}

/** Downloads and unpacks sticker packs. Downloads continue when the user leaves the screen. */
class StickerDownloads extends SnapshotSource<{ running: ReadonlyMap<number, StickerDownload> }> {
  private readonly limits = new Map<number, AbortController>();

  constructor() {
    super({ running: new Map() });
  }

  async start({ catId, urls }: StickerPacket): Promise<DownloadOutcome> {
    const limit = new AbortController();
    this.limits.set(catId, limit);
    this.report(catId, { downloaded: 0, extracted: 0 });
    try {
      const archive = await download(urls.download, limit.signal, (share) =>
        this.report(catId, { downloaded: share, extracted: 0 }),
      ).catch(() => null);
      if (limit.signal.aborted) return "stopped";
      if (!archive) return "not downloaded";
      // Unpacking cannot be stopped.
      this.limits.delete(catId);
      await this.extract(catId, archive);
      return "done";
    } catch {
      return "not extracted";
    } finally {
      this.limits.delete(catId);
      const running = new Map(this.snapshot.running);
      running.delete(catId);
      this.change({ running });
    }
  }

  stop(catId: number): void {
    this.limits.get(catId)?.abort();
  }

  private async extract(catId: number, archive: Uint8Array): Promise<void> {
    this.report(catId, { downloaded: 1, extracted: 0 });
    const pictures = picturesIn(archive, String(catId));
    const unpacked = new Map<string, Uint8Array>();
    for (const { name, unpack } of pictures) {
      unpacked.set(name, unpack());
      this.report(catId, { downloaded: 1, extracted: unpacked.size / pictures.length });
      // Lets the screen update between two pictures.
      await wait(0);
    }
    await stickerPictures.save(String(catId), unpacked);
  }

  private report(catId: number, progress: StickerDownload): void {
    this.change({ running: new Map(this.snapshot.running).set(catId, progress) });
  }
}

export const stickerDownloads = new StickerDownloads();

import { createStore, del, get, keys, set } from "idb-keyval";
import type { PictureStore, StoredPicture } from "./pictureStoreTypes";

/** Stores each folder as one entry of an IndexedDB database, so that it is saved completely or not at all. */
export function createPictureStore(name: string): PictureStore {
  const store = createStore(name, "folders");
  /** The loaded folders. Their blob URLs are created only once, because each URL keeps its blob in memory. */
  const shown = new Map<string, StoredPicture[]>();

  const forget = (folder: string) => {
    for (const { uri } of shown.get(folder) ?? []) URL.revokeObjectURL(uri);
    shown.delete(folder);
  };

  return {
    folders: () => keys<string>(store),

    async pictures(folder) {
      const known = shown.get(folder);
      if (known) return known;
      const contents = await get<Map<string, Uint8Array<ArrayBuffer>>>(folder, store);
      if (!contents) throw new Error(`There is no folder ${folder}`);
      const pictures = [...contents]
        .sort(([one], [other]) => (one < other ? -1 : 1))
        .map(([picture, content]) => ({ name: picture, uri: URL.createObjectURL(new Blob([content])) }));
      shown.set(folder, pictures);
      return pictures;
    },

    async save(folder, pictures) {
      await set(folder, pictures, store);
      forget(folder);
    },

    async remove(folder) {
      await del(folder, store);
      forget(folder);
    },
  };
}

import { createStore, del, get, keys, set } from "idb-keyval";
import type { PictureStore, StoredPicture } from "./pictureStoreTypes";

/** Stores each folder as one entry of an IndexedDB database, so that it is saved completely or not at all. */
export function createPictureStore(name: string): PictureStore {
  const store = createStore(name, "folders");
  /** The loaded folders. Their blob URLs are created only once, because each URL keeps its blob in memory. */
  const loadedFolders = new Map<string, StoredPicture[]>();

  const revokeUrls = (folder: string) => {
    for (const { uri } of loadedFolders.get(folder) ?? []) URL.revokeObjectURL(uri);
    loadedFolders.delete(folder);
  };

  return {
    folders: () => keys<string>(store),

    async pictures(folder) {
      const loadedPictures = loadedFolders.get(folder);
      if (loadedPictures) return loadedPictures;
      const contents = await get<Map<string, Uint8Array<ArrayBuffer>>>(folder, store);
      if (!contents) throw new Error(`There is no folder ${folder}`);
      const pictures = [...contents]
        .sort(([one], [other]) => (one < other ? -1 : 1))
        .map(([picture, content]) => ({ name: picture, uri: URL.createObjectURL(new Blob([content])) }));
      loadedFolders.set(folder, pictures);
      return pictures;
    },

    async save(folder, pictures) {
      await set(folder, pictures, store);
      revokeUrls(folder);
    },

    async remove(folder) {
      await del(folder, store);
      revokeUrls(folder);
    },
  };
}

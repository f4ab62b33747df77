/*
 * Keeps each folder of pictures as a directory on the phone. A save writes into a directory with
 * the unfinished prefix and renames it once all pictures are written; folders hides names with
 * that prefix.
 */
import { Directory, File, Paths } from "expo-file-system";
import type { PictureStore } from "./pictureStoreTypes";

/** Prefix for the names of folders that are not saved completely yet. */
const UNFINISHED_PREFIX = "new-";

/**
 * Compares as text, so 10.png comes before 2.png. Names within a directory are unique, so equality
 * needs no case.
 */
const byName = (one: { name: string }, other: { name: string }) => (one.name < other.name ? -1 : 1);

/** @param name the name of the parent folder, in the application's document directory */
export function createPictureStore(name: string): PictureStore {
  const root = () => new Directory(Paths.document, name);

  const removeDirectory = (folder: string) => {
    const directory = new Directory(root(), folder);
    if (directory.exists) directory.delete();
  };

  return {
    async folders() {
      if (!root().exists) return [];
      const names = root()
        .list()
        .map((entry) => entry.name);
      return names.filter((folder) => !folder.startsWith(UNFINISHED_PREFIX));
    },

    async pictures(folder) {
      return new Directory(root(), folder)
        .list()
        .map(({ name: picture, uri }) => ({ name: picture, uri }))
        .sort(byName);
    },

    async save(folder, pictures) {
      const unfinishedFolder = `${UNFINISHED_PREFIX}${folder}`;
      // A save that was interrupted may have left this directory, and create would throw if it
      // exists.
      removeDirectory(unfinishedFolder);
      const directory = new Directory(root(), unfinishedFolder);
      directory.create({ intermediates: true });
      try {
        for (const [picture, content] of pictures) new File(directory, picture).write(content);
        // The previous folder stays until all writes have succeeded, and must be gone before the
        // rename takes its name.
        removeDirectory(folder);
        directory.rename(folder);
      } catch (error) {
        removeDirectory(unfinishedFolder);
        throw error;
      }
    },

    async remove(folder) {
      removeDirectory(folder);
    },
  };
}

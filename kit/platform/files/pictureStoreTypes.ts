export interface StoredPicture {
  name: string;
  /** The URL to show the picture. Must not be stored, because it changes with updates of the application. */
  uri: string;
}

/** Folders of pictures that the agent has downloaded. */
export interface PictureStore {
  folders(): Promise<string[]>;
  /** Resolves with the pictures of a folder, sorted by name. */
  pictures(folder: string): Promise<StoredPicture[]>;
  /**
   * Saves a folder and replaces an existing one of the same name. If the promise rejects, none of the pictures is
   * saved.
   */
  save(folder: string, pictures: ReadonlyMap<string, Uint8Array>): Promise<void>;
  remove(folder: string): Promise<void>;
}

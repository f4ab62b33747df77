export interface StoredPicture {
  name: string;
  /** Where it can be shown from; never to be kept, since it changes with updates of the application. */
  uri: string;
}

/** Folders of pictures that the agent has downloaded. */
export interface PictureStore {
  folders(): Promise<string[]>;
  /** The pictures of a folder by their names. */
  pictures(folder: string): Promise<StoredPicture[]>;
  /** Keeps all pictures or, when it rejects, none of them; a folder of that name is replaced. */
  save(folder: string, pictures: ReadonlyMap<string, Uint8Array>): Promise<void>;
  remove(folder: string): Promise<void>;
}

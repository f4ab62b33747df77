import type { PickedFile } from "./pickedFile";

/** Keeps a PNG picture, given as Base64 text, as a file in a folder of the application's own. */
export type SavePicture = (content: string, folder: string, name: string) => Promise<PickedFile>;

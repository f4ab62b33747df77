import type { PickedFile } from "./pickedFile";

/** Saves a PNG picture, given as Base64, as a file in a folder of the application's document directory. */
export type SavePicture = (content: string, folder: string, name: string) => Promise<PickedFile>;

import type { PickedFile, PickedPicture, PictureSize } from "./pickedFile";

export type PictureSource = "camera" | "gallery";

/** Opens the camera or the gallery for one picture, scaled down to fit `bounds`. Resolves with null if cancelled. */
export type PickPicture = (source: PictureSource, bounds: PictureSize) => Promise<PickedPicture | null>;

/** Opens the gallery for several pictures, in the order of selection. Resolves with an empty list if cancelled. */
export type PickPictures = (bounds: PictureSize) => Promise<PickedPicture[]>;

/** Opens the gallery for one video, which is not scaled down. Resolves with null if cancelled. */
export type PickVideo = () => Promise<PickedFile | null>;

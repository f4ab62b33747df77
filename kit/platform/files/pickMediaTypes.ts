import type { PickedFile, PickedPicture, PictureSize } from "./pickedFile";

export type PictureSource = "camera" | "gallery";

/** Lets the agent take or choose one picture, scaled down into `bounds`; null when the agent thinks better of it. */
export type PickPicture = (source: PictureSource, bounds: PictureSize) => Promise<PickedPicture | null>;

/** Lets the agent choose pictures from the gallery, in the order of choosing; none when the agent leaves it. */
export type PickPictures = (bounds: PictureSize) => Promise<PickedPicture[]>;

/** Lets the agent choose one video as it is; null when the agent thinks better of it. */
export type PickVideo = () => Promise<PickedFile | null>;

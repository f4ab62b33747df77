import { loadPictureSize } from "kit/platform/files/loadPictureSize";
import type { PictureSize } from "kit/platform/files/pickedFile";
import type { FeedPicture } from "../core/records";

const unknownSize = { width: 0, height: 0 };

export const isMeasured = ({ width, height }: FeedPicture) => width !== undefined && height !== undefined;

/** Adds the missing sizes to the pictures. Width and height are 0 if a picture cannot be loaded. */
export const addMissingSizes = (pictures: FeedPicture[]): Promise<FeedPicture[]> =>
  Promise.all(
    pictures.map(async (picture) =>
      isMeasured(picture)
        ? picture
        : { ...picture, ...((await loadPictureSize(picture.url)) ?? unknownSize) },
    ),
  );

/**
 * The size of a picture on the screen. A single picture is `side` wide, pictures in a row are `side` high. A picture of
 * unknown size is shown as a square.
 */
export function pictureFrame(
  { width, height }: Partial<PictureSize>,
  side: number,
  isSingle: boolean,
): PictureSize {
  if (!width || !height) return { width: side, height: side };
  return isSingle
    ? { width: side, height: (side * height) / width }
    : { width: (side * width) / height, height: side };
}

import type { PictureSize } from "kit/platform/files/pickedFile";
import { pictureSize } from "kit/platform/files/pictureSize";
import type { FeedPicture } from "../core/records";

const unknown = { width: 0, height: 0 };

export const isMeasured = ({ width, height }: FeedPicture) => width !== undefined && height !== undefined;

/** The pictures with their sizes, which are 0 for those that cannot be read. */
export const measure = (pictures: FeedPicture[]): Promise<FeedPicture[]> =>
  Promise.all(
    pictures.map(async (picture) =>
      isMeasured(picture) ? picture : { ...picture, ...((await pictureSize(picture.url)) ?? unknown) },
    ),
  );

/**
 * A picture's place on a screen that has room for `side`. One that stands alone is as wide, those in a row are
 * as high; what has no size is square.
 */
export function pictureFrame(
  { width, height }: Partial<PictureSize>,
  side: number,
  isAlone: boolean,
): PictureSize {
  if (!width || !height) return { width: side, height: side };
  return isAlone
    ? { width: side, height: (side * height) / width }
    : { width: (side * width) / height, height: side };
}

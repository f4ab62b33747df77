/** A file that the agent chose or recorded. */
export interface PickedFile {
  uri: string;
  mimeType: string;
  /** The file name with its extension, under which the server stores the upload. */
  name: string;
  /** In bytes. */
  size: number;
}

export interface PictureSize {
  width: number;
  height: number;
}

/** A picture with its width and height in pixels. */
export interface PickedPicture extends PickedFile, PictureSize {}

/** Returns the size of a picture scaled down to fit `bounds`, with its aspect ratio, or null if it fits already. */
export function scaleDown({ width, height }: PictureSize, bounds: PictureSize): PictureSize | null {
  const scale = Math.min(bounds.width / width, bounds.height / height);
  if (!(scale < 1)) return null;
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}

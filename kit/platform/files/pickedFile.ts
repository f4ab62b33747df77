/** A file that the agent chose or recorded. */
export interface PickedFile {
  uri: string;
  mimeType: string;
  /** With its extension, as the upload server files it. */
  name: string;
  /** In bytes. */
  size: number;
}

export interface PictureSize {
  width: number;
  height: number;
}

/** With its size in pixels. */
export interface PickedPicture extends PickedFile, PictureSize {}

/** The size of a picture scaled down into `bounds` with its shape kept, or null when it fits as it is. */
export function scaleDown({ width, height }: PictureSize, bounds: PictureSize): PictureSize | null {
  const scale = Math.min(bounds.width / width, bounds.height / height);
  if (!(scale < 1)) return null;
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}

import type { SavePicture } from "./savePictureTypes";

/** Browsers have no folders: the picture stays in memory until the page is closed or reloaded. */
export const savePicture: SavePicture = async (content, _folder, name) => {
  const bytes = Uint8Array.from(atob(content), (character) => character.charCodeAt(0));
  const picture = new Blob([bytes], { type: "image/png" });
  return { uri: URL.createObjectURL(picture), mimeType: picture.type, name, size: picture.size };
};

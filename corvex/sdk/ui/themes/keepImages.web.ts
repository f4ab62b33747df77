import type { KeepImages } from "./keepImagesTypes";

/** Milliseconds in which the first screens load what they show themselves. */
const firstScreens = 2000;

const kept = new Map<string, HTMLImageElement>();

export const keepImages: KeepImages = (images) => {
  if (kept.size > 0) return;
  for (const { uri } of Object.values(images) as { uri: string }[]) kept.set(uri, new Image());
  setTimeout(() => {
    for (const [uri, image] of kept) image.src = uri;
  }, firstScreens);
};

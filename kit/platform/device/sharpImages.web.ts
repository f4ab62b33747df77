const scale = Math.min(3, Math.ceil(window.devicePixelRatio));
const suffix = scale > 1 ? `@${scale}x` : "";

/** Browsers are handed the smallest size of each picture; the larger ones lie beside it. */
export function sharpImages<Images extends object>(images: Images): Images {
  for (const image of Object.values(images) as { uri: string }[]) {
    image.uri = image.uri.replace(/\.\w+$/, (ending) => suffix + ending);
  }
  return images;
}

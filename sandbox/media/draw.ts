/*
 * Turns SVG drawings into PNG files. Both the cached pictures and the thumbnails go through
 * `drawPng`, which sets the width and lets the height follow from the proportions of the drawing.
 */
import { join } from "node:path";
import { Resvg } from "@resvg/resvg-js";

const fonts = join(__dirname, "../../src/static/fonts");
const fontFiles = ["Medium", "Bold", "ExtraBold"].map((weight) => join(fonts, `Manrope-${weight}.ttf`));

/**
 * Without system fonts, text looks the same on every computer.
 */
export const fontOptions = { fontFiles, loadSystemFonts: false, defaultFontFamily: "Manrope" };

const MAX_CACHED_PICTURES = 1000;
const pictureCache = new Map<string, Buffer>();

export function drawPng(drawing: string, width: number): Buffer {
  const options = {
    fitTo: { mode: "width", value: width },
    font: fontOptions,
  } as const;
  return Buffer.from(new Resvg(drawing, options).render().asPng());
}

/** Renders a picture and caches it, because most screens request the same ones. */
export function drawCachedPng(drawing: string, width: number): Buffer {
  const key = `${width} ${drawing}`;
  const picture = pictureCache.get(key) ?? drawPng(drawing, width);
  pictureCache.set(key, picture);
  // A Map keeps the order of insertion, and setting an existing key does not move it. The first
  // key is therefore the picture that was added first, even if it was requested recently. Adding
  // picture 1001 removes it.
  const [oldest] = pictureCache.keys();
  if (pictureCache.size > MAX_CACHED_PICTURES && oldest) {
    pictureCache.delete(oldest);
  }
  return picture;
}

/** Crops an uploaded photo to a square, like the real thumbnail server. */
export function drawThumbnail(photo: Buffer, type: string, size: number): Buffer {
  const href = `data:${type};base64,${photo.toString("base64")}`;
  const image = `<image href="${href}" width="${size}" height="${size}" preserveAspectRatio="xMidYMid slice"/>`;
  return drawPng(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}">${image}</svg>`,
    size,
  );
}

import { readFileSync } from "node:fs";
import encode, { init } from "@jsquash/jpeg/encode.js";
import { Resvg } from "@resvg/resvg-js";

const encoder = require.resolve("@jsquash/jpeg/codec/enc/mozjpeg_enc.wasm");
let ready: Promise<unknown> | undefined;

/** Renders an SVG. Uses only the given fonts and no system fonts, so that the result is the same on every computer. */
const draw = (vector: string, density: number, fontFiles: string[] = []) =>
  new Resvg(vector, {
    fitTo: { mode: "zoom", value: density },
    font: { loadSystemFonts: false, fontFiles },
  }).render();

export const renderPng = (vector: string, density: number, fontFiles?: string[]): Uint8Array =>
  draw(vector, density, fontFiles).asPng();

/** Renders a JPEG without chroma subsampling, because that blurs red and yellow edges on black. */
export async function renderJpeg(vector: string, density: number): Promise<Uint8Array> {
  ready ??= WebAssembly.compile(readFileSync(encoder)).then(init);
  await ready;
  const { width, height, pixels } = draw(vector, density);
  const image = { width, height, data: new Uint8ClampedArray(pixels), colorSpace: "srgb" } as ImageData;
  return new Uint8Array(await encode(image, { quality: 78, auto_subsample: false, chroma_subsample: 1 }));
}

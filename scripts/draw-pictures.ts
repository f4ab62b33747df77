/**
 * Renders the vector drawings as images in each pixel density, and docs/pictures.png as an overview.
 *
 * The width and height of a drawing are its size in points. The introduction pictures of the login become JPEG files,
 * all others PNG.
 *
 * Usage: npm run pictures
 */
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { join, parse } from "node:path";
import { drawSheet, type SheetPicture } from "./pictures/drawSheet";
import { renderJpeg, renderPng } from "./pictures/renderPicture";

const root = join(__dirname, "..");
const collections = {
  Application: "src/static",
  "Feed SDK": "src/libs/tessel/sdk/static",
  "Chat SDK": "corvex/sdk/static",
};
const densities = [1, 2, 3];

async function drawCollection(collection: string): Promise<SheetPicture[]> {
  const sources = join(root, collection, "vectors/classic");
  const target = join(root, collection, "images/classic");
  mkdirSync(target, { recursive: true });
  const staleFiles = new Set(readdirSync(target));
  const pictures: SheetPicture[] = [];

  for (const source of readdirSync(sources).sort()) {
    const { name } = parse(source);
    const vector = readFileSync(join(sources, source), "utf8");
    const isIntroduction = name.startsWith("introduction_");
    for (const density of densities) {
      const file = `${name}${density === 1 ? "" : `@${density}x`}.${isIntroduction ? "jpg" : "png"}`;
      const data = isIntroduction ? await renderJpeg(vector, density) : renderPng(vector, density);
      writeFileSync(join(target, file), data);
      staleFiles.delete(file);
    }
    pictures.push({ name, vector });
  }
  for (const file of staleFiles) rmSync(join(target, file));
  return pictures;
}

/** Renders the icons of the application itself, such as the launcher icon, each in a single size. */
function drawAppIcons() {
  const sources = join(root, "src/static/vectors/app");
  const target = join(root, "src/static/images/app");
  mkdirSync(target, { recursive: true });
  for (const source of readdirSync(sources)) {
    const vector = readFileSync(join(sources, source), "utf8");
    writeFileSync(join(target, `${parse(source).name}.png`), renderPng(vector, 1));
  }
}

async function main() {
  drawAppIcons();
  const sections: Record<string, SheetPicture[]> = {};
  for (const [title, collection] of Object.entries(collections)) {
    sections[title] = await drawCollection(collection);
  }
  const font = join(root, "src/static/fonts/Manrope-Medium.ttf");
  writeFileSync(join(root, "docs/pictures.png"), drawSheet(sections, font));
}

main();

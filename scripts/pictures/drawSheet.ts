/*
 * Lays out SVG pictures in titled sections and renders them as one PNG. A running y coordinate
 * moves down the sheet: each section adds its title, then rows of large tiles, then rows of small
 * ones. Each picture is first rendered to a PNG of its own and embedded as a data URL, and the
 * final y becomes the height of the sheet.
 */
import { renderPng } from "./renderPicture";

export type SheetPicture = { name: string; vector: string };

const sheetWidth = 1000;
const margin = 20;
const density = 2;
const smallTile = { width: 137, height: 88 };
const largeTile = { width: 240, height: 312 };
const captionHeight = 24;

function parseSize(vector: string) {
  // The opening tag must have whole-number width and height next to each other in this order.
  // Otherwise both sizes become NaN.
  const [, width, height] = /^<svg[^>]* width="(\d+)" height="(\d+)"/.exec(vector) ?? [];
  return { width: Number(width), height: Number(height) };
}

const isLarge = ({ vector }: SheetPicture) => parseSize(vector).height > 250;

function drawTile(picture: SheetPicture, x: number, y: number) {
  const tile = isLarge(picture) ? largeTile : smallTile;
  const pictureArea = { width: tile.width - 8, height: tile.height - captionHeight - 8 };
  const size = parseSize(picture.vector);
  // Shrinks a picture to fit but never enlarges it. A small tile leaves 129 × 56 for the picture,
  // so one of 100 × 112 gets the scale 0.5 and is drawn at 50 × 56.
  const scale = Math.min(1, pictureArea.width / size.width, pictureArea.height / size.height);
  const width = size.width * scale;
  const height = size.height * scale;
  const isWhite = /^<svg[^>]* fill="#FFF"/.test(picture.vector);
  const backgroundColor = isLarge(picture) ? "none" : isWhite ? "#333" : "#FFF";
  const image = Buffer.from(renderPng(picture.vector, density)).toString("base64");
  return `<rect x="${x + 4}" y="${y + 4}" width="${pictureArea.width}" height="${pictureArea.height}" rx="8" fill="${backgroundColor}"/>
<image x="${x + (tile.width - width) / 2}" y="${y + 4 + (pictureArea.height - height) / 2}" width="${width}" height="${height}" href="data:image/png;base64,${image}"/>
<text x="${x + tile.width / 2}" y="${y + tile.height - 8}" font-size="11" text-anchor="middle">${picture.name}</text>`;
}

/** Renders an overview of all pictures with their names as a PNG. White pictures get a dark background. */
export function drawSheet(sections: Record<string, SheetPicture[]>, fontFile: string): Uint8Array {
  const parts: string[] = [];
  let y = margin;
  for (const [title, pictures] of Object.entries(sections)) {
    parts.push(`<text x="${margin + 4}" y="${y + 18}" font-size="17">${title}</text>`);
    y += 30;
    for (const tile of [largeTile, smallTile]) {
      const columns = Math.floor((sheetWidth - 2 * margin) / tile.width);
      const pictureGroup = pictures.filter((picture) => isLarge(picture) === (tile === largeTile));
      pictureGroup.forEach((picture, index) => {
        const row = Math.floor(index / columns);
        parts.push(drawTile(picture, margin + (index % columns) * tile.width, y + row * tile.height));
      });
      // Seven small tiles fit in a row, so nine pictures take two rows and add 176. An empty group
      // adds nothing.
      y += Math.ceil(pictureGroup.length / columns) * tile.height;
    }
    y += margin;
  }
  const sheet = `<svg xmlns="http://www.w3.org/2000/svg" width="${sheetWidth}" height="${y}" font-family="Manrope"><rect width="100%" height="100%" fill="#F7F7F7"/>${parts.join("\n")}</svg>`;
  // System fonts are not loaded, so the font file has to provide the Manrope family that the sheet
  // names.
  return renderPng(sheet, density, [fontFile]);
}

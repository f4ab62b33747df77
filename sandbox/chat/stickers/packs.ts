import { strToU8, zipSync } from "fflate";
import { drawCachedPng, drawPng } from "../../media/draw";
import type { Body } from "../protocol";
import { type Animal, animalMoods, drawAnimal } from "./animals";
import { svg } from "./badge";
import { drawKestrel, kestrelMoods } from "./kestrel";

interface StickerPack {
  /** The id in sticker messages, and the name of the pack's folder on this server and on devices. */
  catId: number;
  /** The id in the list of packs. Like in the real service, it differs from `catId` for some packs. */
  listedId: number;
  name: string;
  /** Whether the pack is in the list of default packs. The other packs are in a second list. */
  isDefault: boolean;
  drawings: string[];
}

const drawAnimals = (animal: Animal, count: number) =>
  animalMoods.slice(0, count).map((mood) => drawAnimal(animal, mood));

/** The id of the pack that is built into every client. Its stickers can only be downloaded one by one. */
const BUILT_IN_ID = 1;

const packs: StickerPack[] = [
  { catId: BUILT_IN_ID, listedId: 0, name: "Cắt", isDefault: false, drawings: kestrelMoods.map(drawKestrel) },
  { catId: 2, listedId: 12, name: "Mèo Mướp", isDefault: true, drawings: drawAnimals("cat", 16) },
  { catId: 3, listedId: 13, name: "Ếch Ộp", isDefault: true, drawings: drawAnimals("frog", 12) },
  { catId: 21, listedId: 21, name: "Gấu Trúc", isDefault: true, drawings: drawAnimals("panda", 16) },
  {
    catId: 22,
    listedId: 22,
    name: "Cắt mẹ và cắt con",
    isDefault: false,
    drawings: kestrelMoods.filter(({ isFemale }) => isFemale).map(drawKestrel),
  },
];

const width = 240;
const height = 226;
const getFileName = (index: number) => `${String(index + 1).padStart(3, "0")}.png`;

/** Draws the cover of a pack, with its first six stickers. */
function drawCover(drawings: string[]): string {
  const images = drawings.slice(0, 6).map((drawing, index) => {
    const href = `data:image/png;base64,${drawPng(drawing, 180).toString("base64")}`;
    const [x, y] = [15 + (index % 3) * 195, 20 + Math.floor(index / 3) * 185];
    return `<image x="${x}" y="${y}" width="180" height="170" href="${href}"/>`;
  });
  return svg("0 0 600 400", `<rect width="600" height="400" rx="24" fill="#FFEFB3"/>${images.join("")}`);
}

/**
 * Returns a PNG file of a pack: a sticker ("001.png", "002.png" and so on), the pack's icon ("icon.png") or its cover
 * ("cover.png").
 */
export function drawStickerFile(catId: number, name: string): Buffer | undefined {
  const drawings = packs.find((pack) => pack.catId === catId)?.drawings ?? [];
  if (name === "cover.png" && drawings.length) {
    return drawCachedPng(drawCover(drawings), 600);
  }
  const drawing =
    name === "icon.png" ? drawings[0] : drawings.find((_, index) => getFileName(index) === name);
  return drawing === undefined ? undefined : drawCachedPng(drawing, name === "icon.png" ? 96 : width);
}

/** Returns a ZIP file with all stickers of a pack, in a folder named by the pack's id. */
export function createStickerArchive(catId: number): Buffer | undefined {
  const pack = packs.find((candidate) => candidate.catId === catId && catId !== BUILT_IN_ID);
  const pictures = pack?.drawings.map((drawing, index): [string, Buffer] => [
    `${catId}/${getFileName(index)}`,
    drawCachedPng(drawing, width),
  ]);
  const files = pictures && Object.fromEntries([[`${catId}/`, strToU8("")], ...pictures]);
  return files && Buffer.from(zipSync(files, { level: 0, mtime: "2024-01-01" }));
}

/** Returns the list of default packs or the list of additional packs. Neither contains the built-in pack. */
export const listPacks = (isDefault: boolean): Body[] =>
  packs
    .filter((pack) => pack.isDefault === isDefault && pack.catId !== BUILT_IN_ID)
    .map(({ catId, listedId, name }) => ({
      id: listedId,
      name,
      full_cover: `sandbox://sticker/${catId}/cover.png`,
      mini_cover: `sandbox://sticker/${catId}/icon.png`,
      url: `sandbox://sticker/archives/stickers-${catId}.zip`,
    }));

/** The body of a packet that sends a sticker. */
export function createStickerMessage(catId: number, number: number): Body {
  const imgName = getFileName(number - 1);
  return { imgName, catId, url: `sandbox://sticker/${catId}/${imgName}`, width, height };
}

import { strToU8, zipSync } from "fflate";
import { drawPng, drawPngOnce } from "../../media/draw";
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
  /** Whether the list of default packs contains it. The others are in a second list. */
  isDefault: boolean;
  drawings: string[];
}

const animals = (animal: Animal, count: number) =>
  animalMoods.slice(0, count).map((mood) => drawAnimal(animal, mood));

/** The pack that is built into every client. Clients download only single stickers of it. */
const builtIn = 1;

const packs: StickerPack[] = [
  { catId: builtIn, listedId: 0, name: "Cắt", isDefault: false, drawings: kestrelMoods.map(drawKestrel) },
  { catId: 2, listedId: 12, name: "Mèo Mướp", isDefault: true, drawings: animals("cat", 16) },
  { catId: 3, listedId: 13, name: "Ếch Ộp", isDefault: true, drawings: animals("frog", 12) },
  { catId: 21, listedId: 21, name: "Gấu Trúc", isDefault: true, drawings: animals("panda", 16) },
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
const nameOf = (index: number) => `${String(index + 1).padStart(3, "0")}.png`;

/** Draws the cover of a pack, with its first six stickers. */
function cover(drawings: string[]): string {
  const shown = drawings.slice(0, 6).map((drawing, index) => {
    const href = `data:image/png;base64,${drawPng(drawing, 180).toString("base64")}`;
    const [x, y] = [15 + (index % 3) * 195, 20 + Math.floor(index / 3) * 185];
    return `<image x="${x}" y="${y}" width="180" height="170" href="${href}"/>`;
  });
  return svg("0 0 600 400", `<rect width="600" height="400" rx="24" fill="#FFEFB3"/>${shown.join("")}`);
}

/** Returns a PNG file of a pack by name: "001.png" and so on are stickers, the others "icon.png" and "cover.png". */
export function stickerPicture(catId: number, name: string): Buffer | undefined {
  const drawings = packs.find((pack) => pack.catId === catId)?.drawings ?? [];
  if (name === "cover.png" && drawings.length) {
    return drawPngOnce(cover(drawings), 600);
  }
  const drawing = name === "icon.png" ? drawings[0] : drawings.find((_, index) => nameOf(index) === name);
  return drawing === undefined ? undefined : drawPngOnce(drawing, name === "icon.png" ? 96 : width);
}

/** Returns a ZIP file with all stickers of a pack, in a folder named by the pack's id. */
export function stickerArchive(catId: number): Buffer | undefined {
  const pack = packs.find((candidate) => candidate.catId === catId && catId !== builtIn);
  const pictures = pack?.drawings.map((drawing, index): [string, Buffer] => [
    `${catId}/${nameOf(index)}`,
    drawPngOnce(drawing, width),
  ]);
  const files = pictures && Object.fromEntries([[`${catId}/`, strToU8("")], ...pictures]);
  return files && Buffer.from(zipSync(files, { level: 0, mtime: "2024-01-01" }));
}

/** The list of default packs or of the others, as the service sends it. */
export const listedPacks = (isDefault: boolean): Body[] =>
  packs
    .filter((pack) => pack.isDefault === isDefault && pack.catId !== builtIn)
    .map(({ catId, listedId, name }) => ({
      id: listedId,
      name,
      full_cover: `sandbox://sticker/${catId}/cover.png`,
      mini_cover: `sandbox://sticker/${catId}/icon.png`,
      url: `sandbox://sticker/archives/stickers-${catId}.zip`,
    }));

/** The body of a packet that sends a sticker. */
export function stickerMessage(catId: number, number: number): Body {
  const imgName = nameOf(number - 1);
  return { imgName, catId, url: `sandbox://sticker/${catId}/${imgName}`, width, height };
}

import { strToU8, zipSync } from "fflate";
import { drawPng, drawPngOnce } from "../../media/draw";
import type { Body } from "../protocol";
import { type Animal, animalMoods, drawAnimal } from "./animals";
import { svg } from "./badge";
import { drawKestrel, kestrelMoods } from "./kestrel";

interface StickerPack {
  /** Names the pack's folder, on this server as on devices. */
  catId: number;
  /** The service lists some packs under another id than the one that their stickers carry. */
  listedId: number;
  name: string;
  /** Offered to everybody; the others only to those who ask for them. */
  isDefault: boolean;
  drawings: string[];
}

const animals = (animal: Animal, count: number) =>
  animalMoods.slice(0, count).map((mood) => drawAnimal(animal, mood));

/** Every client has this one and asks for its pictures only. */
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

/** Some stickers of a pack beside each other. */
function cover(drawings: string[]): string {
  const shown = drawings.slice(0, 6).map((drawing, index) => {
    const href = `data:image/png;base64,${drawPng(drawing, 180).toString("base64")}`;
    const [x, y] = [15 + (index % 3) * 195, 20 + Math.floor(index / 3) * 185];
    return `<image x="${x}" y="${y}" width="180" height="170" href="${href}"/>`;
  });
  return svg("0 0 600 400", `<rect width="600" height="400" rx="24" fill="#FFEFB3"/>${shown.join("")}`);
}

/** A picture of a pack: "001.png" and so on, "icon.png" or "cover.png". */
export function stickerPicture(catId: number, name: string): Buffer | undefined {
  const drawings = packs.find((pack) => pack.catId === catId)?.drawings ?? [];
  if (name === "cover.png" && drawings.length) {
    return drawPngOnce(cover(drawings), 600);
  }
  const drawing = name === "icon.png" ? drawings[0] : drawings.find((_, index) => nameOf(index) === name);
  return drawing === undefined ? undefined : drawPngOnce(drawing, name === "icon.png" ? 96 : width);
}

/** All stickers of a pack in one folder that bears its id. */
export function stickerArchive(catId: number): Buffer | undefined {
  const pack = packs.find((candidate) => candidate.catId === catId && catId !== builtIn);
  const pictures = pack?.drawings.map((drawing, index): [string, Buffer] => [
    `${catId}/${nameOf(index)}`,
    drawPngOnce(drawing, width),
  ]);
  const files = pictures && Object.fromEntries([[`${catId}/`, strToU8("")], ...pictures]);
  return files && Buffer.from(zipSync(files, { level: 0, mtime: "2024-01-01" }));
}

/** How the service lists its packs. */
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

/** A message with a sticker, in the fields that packets have. */
export function stickerMessage(catId: number, number: number): Body {
  const imgName = nameOf(number - 1);
  return { imgName, catId, url: `sandbox://sticker/${catId}/${imgName}`, width, height };
}

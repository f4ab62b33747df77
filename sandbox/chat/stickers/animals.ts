/*
 * Draws animal stickers as SVG by stacking three layers: a head, a face and an optional badge.
 * Heads and faces are independent, so every animal can show every mood. This works because they
 * share one coordinate system, with the eyes at x = 172 and 256 and the middle of the face at x =
 * 214. Whoever moves a head or an eye must keep these positions in line.
 */
import { type BadgeColour, drawBadge, type IconName, svg } from "./badge";

/**
 * A new mood also needs an entry in `faces`, or the code does not compile.
 */
type Mood = "content" | "happy" | "asleep" | "in love" | "amazed" | "sad" | "angry" | "cheeky";

export type Animal = "cat" | "frog" | "panda";

/**
 * For open strokes such as mouths and closed eyes. Without `fill="none"`, SVG would fill the area
 * between the ends of a curve.
 */
const line = 'fill="none" stroke="#000" stroke-width="10" stroke-linecap="round"';
/**
 * `x` is the vertical axis of the heart, whose tip is at y = 214. It has the signature that
 * `drawBothEyes` expects.
 */
const heart = (x: number) =>
  `<path d="M${x} 214c-20-13-31-24-31-38a17 17 0 0 1 31-8 17 17 0 0 1 31 8c0 14-11 25-31 38Z" fill="#F00"/>`;
/**
 * Draws the same eye twice, 42 to the left and to the right of the middle at x = 214. `cheeky`
 * does without it, because one of its eyes is open and the other one winks.
 */
const drawBothEyes = (draw: (x: number) => string) => draw(172) + draw(256);

/** The eyes and the mouth for each mood. */
const faces: Record<Mood, string> = {
  content: `${drawBothEyes((x) => `<circle cx="${x}" cy="186" r="17"/><circle cx="${x + 6}" cy="179" r="6" fill="#FFF"/>`)}<path d="M196 222a18 14 0 0 0 36 0" ${line}/>`,
  happy: `${drawBothEyes((x) => `<path d="M${x - 18} 192a18 18 0 0 1 36 0" ${line}/>`)}<path d="M188 216h52a26 30 0 0 1-52 0Z" fill="#8C2F1D"/>`,
  asleep: `${drawBothEyes((x) => `<path d="M${x - 18} 182a18 18 0 0 0 36 0" ${line}/>`)}<ellipse cx="214" cy="228" rx="8" ry="10"/>`,
  "in love": `${drawBothEyes(heart)}<path d="M190 222a24 20 0 0 0 48 0" ${line}/>`,
  amazed: `${drawBothEyes((x) => `<circle cx="${x}" cy="184" r="24" fill="#FFF" stroke="#000" stroke-width="6"/><circle cx="${x}" cy="184" r="9"/>`)}<ellipse cx="214" cy="236" rx="13" ry="18" fill="#8C2F1D"/>`,
  sad: `${drawBothEyes((x) => `<circle cx="${x}" cy="188" r="15"/>`)}<path d="M172 212c8 12 12 19 12 25a12 12 0 0 1-24 0c0-6 4-13 12-25Z" fill="#3588E9"/><path d="M196 238a18 15 0 0 1 36 0" ${line}/>`,
  angry: `${drawBothEyes((x) => `<circle cx="${x}" cy="192" r="15"/>`)}<path d="m146 160 46 18M282 160l-46 18" ${line}/><path d="M194 234h40" ${line}/>`,
  cheeky: `<circle cx="172" cy="186" r="17"/><circle cx="178" cy="179" r="6" fill="#FFF"/><path d="M238 190a18 18 0 0 1 36 0" ${line}/><path d="M190 220h48" ${line}/><path d="M206 222h30v14a15 15 0 0 1-30 0Z" fill="#F36A5A"/>`,
};

/**
 * The light areas around the eyes of the frog and the panda belong to the head, so they stay the
 * same in each mood.
 */
const heads: Record<Animal, string> = {
  cat: '<path d="M112 180 116 84l62 40h72l62-40 4 96c0 62-46 100-102 100s-102-38-102-100Z" fill="#F2784B"/><path d="M200 122h28l-14 38Zm-40 6 20-4 4 26Zm108 0-20-4-4 26Z" fill="#B4552D"/><ellipse cx="214" cy="226" rx="52" ry="38" fill="#FFF" opacity=".55"/>',
  frog: '<circle cx="166" cy="152" r="50" fill="#4DB3A2"/><circle cx="262" cy="152" r="50" fill="#4DB3A2"/><ellipse cx="214" cy="216" rx="116" ry="74" fill="#4DB3A2"/><ellipse cx="214" cy="244" rx="80" ry="34" fill="#CDE3D3"/><circle cx="172" cy="186" r="31" fill="#CDE3D3"/><circle cx="256" cy="186" r="31" fill="#CDE3D3"/>',
  panda:
    '<circle cx="138" cy="110" r="34" fill="#333"/><circle cx="290" cy="110" r="34" fill="#333"/><circle cx="214" cy="184" r="97" fill="#FFF" stroke="#B9C0CC" stroke-width="6"/><ellipse cx="170" cy="188" rx="32" ry="38" fill="#B9C0CC" transform="rotate(20 170 188)"/><ellipse cx="258" cy="188" rx="32" ry="38" fill="#B9C0CC" transform="rotate(-20 258 188)"/>',
};

/**
 * One sticker design, without the animal.
 */
interface AnimalMood {
  mood: Mood;
  icon?: IconName;
  /**
   * Has no effect without an `icon`, because then no badge is drawn.
   */
  colour?: BadgeColour;
}

/**
 * The order matters, since later SVG elements cover earlier ones: the face must follow the head,
 * and the badge comes on top.
 */
export const drawAnimal = (animal: Animal, { mood, icon, colour }: AnimalMood) =>
  svg("84 64 276 260", `${heads[animal]}${faces[mood]}${icon ? drawBadge(icon, colour) : ""}`);

/**
 * The first eight entries show each mood once. The others reuse moods with a badge, so it is the
 * combination with the icon that distinguishes a design, not the mood alone.
 */
export const animalMoods: AnimalMood[] = [
  { mood: "content", icon: "hand-waving" },
  { mood: "happy" },
  { mood: "in love" },
  { mood: "sad" },
  { mood: "angry" },
  { mood: "amazed" },
  { mood: "asleep", icon: "moon-stars", colour: "grey" },
  { mood: "cheeky" },
  { mood: "happy", icon: "thumbs-up", colour: "mint" },
  { mood: "content", icon: "coffee", colour: "orange" },
  { mood: "happy", icon: "confetti", colour: "coral" },
  { mood: "cheeky", icon: "ice-cream", colour: "blue" },
  { mood: "asleep", icon: "cookie" },
  { mood: "sad", icon: "cloud-rain", colour: "blue" },
  { mood: "amazed", icon: "phone-call", colour: "green" },
  { mood: "in love", icon: "flower", colour: "teal" },
];

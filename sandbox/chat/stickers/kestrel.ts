/*
 * Draws a kestrel's head with a headset as an SVG string, from a mood that picks one eye and
 * switches optional parts on. The parts are constants in one shared coordinate system, so
 * `drawKestrel` only chooses and joins them, and their order in the string decides what covers
 * what. `packs.ts` numbers the files by position in `kestrelMoods`, so inserting or moving a mood
 * changes which picture an existing file name shows.
 */
import { type BadgeColour, drawBadge, type IconName, svg } from "./badge";

type Eye = "open" | "happy" | "asleep" | "tired" | "angry" | "amazed" | "heart" | "star";

/**
 * An absent flag counts as false. `isFemale` also decides whether a mood goes into the second
 * kestrel pack, so changing it on one mood renumbers the stickers after it there.
 */
interface KestrelMood {
  eye: Eye;
  /** Shown in the lower right corner. */
  icon?: IconName;
  /**
   * Has no effect without `icon`. If absent, the default of `drawBadge` applies, which is yellow.
   */
  colour?: BadgeColour;
  isBeakOpen?: boolean;
  /** Females are orange, males are grey. */
  isFemale?: boolean;
  isCrying?: boolean;
}

const line = 'fill="none" stroke="#000" stroke-width="11" stroke-linecap="round"';

/**
 * The `Record` type makes the compiler demand a drawing for each name in `Eye`. `happy` and
 * `asleep` are the same arc with a different sweep flag: 1 bends it upwards from y 168 to about
 * 148, 0 bends it downwards from 156 to about 176.
 */
const eyes: Record<Eye, string> = {
  open: '<circle cx="250" cy="160" r="27" fill="#F3C200"/><circle cx="250" cy="160" r="20" fill="#000"/><circle cx="257" cy="152" r="7" fill="#FFF"/>',
  happy: `<path d="M226 168a25 25 0 0 1 49 0" ${line}/>`,
  asleep: `<path d="M226 156a25 25 0 0 0 49 0" ${line}/>`,
  tired:
    '<circle cx="250" cy="160" r="27" fill="#F3C200"/><circle cx="250" cy="160" r="20" fill="#000"/><path d="M221 160a29 29 0 0 1 58 0Z" fill="#71808F"/>',
  angry:
    '<circle cx="250" cy="164" r="25" fill="#F3C200"/><circle cx="250" cy="164" r="19" fill="#000"/><path d="M216 128l66 18v-16l-66-18Z" fill="#333"/>',
  amazed:
    '<circle cx="250" cy="158" r="33" fill="#F3C200"/><circle cx="250" cy="158" r="27" fill="#FFF"/><circle cx="250" cy="158" r="12" fill="#000"/>',
  heart:
    '<path d="M251 190c-22-14-34-26-34-41a18 18 0 0 1 34-9 18 18 0 0 1 34 9c0 15-12 27-34 41Z" fill="#FF0000"/>',
  star: '<path d="m251 126 10 22 24 3-18 16 5 24-21-12-21 12 5-24-18-16 24-3Z" fill="#F3C200"/>',
};

/**
 * Starts at x 286, inside the head, which reaches x 298. The head is painted later and hides this
 * root, so no gap shows.
 */
const beak = `<path d="M286 142c40 0 64 30 52 80-10-16-26-20-52-16Z" fill="#333"/><path d="M286 142c20 0 32 5 40 14-6 18-20 28-40 30Z" fill="#E87E04"/>`;
const lowerBeak = '<path d="M284 198c22 4 36 16 34 42-20 0-32-12-38-30Z" fill="#333"/>';
/**
 * Reaches from x 208 to 236 and so overlaps the ear cup, whose right edge is at 178 + 39 = 217. It
 * is painted after the cup to stay in front.
 */
const tear = '<path d="M222 196c10 14 14 22 14 30a14 14 0 0 1-28 0c0-8 4-16 14-30Z" fill="#3588E9"/>';
/**
 * The relative curves add up to the starting point: the last one goes from (212, 276) to (212 -
 * 90, 276 - 66) = (122, 210). Changing a relative number moves the points after it.
 */
const head = "M122 210C110 130 162 84 222 88c42 2 70 28 76 66v42c-4 42-36 78-86 80-50 2-84-22-90-66Z";

export function drawKestrel({ eye, icon, colour, isBeakOpen, isFemale, isCrying }: KestrelMood): string {
  const plumage = isFemale ? "#F2784B" : "#94A0B2";
  const headset = isFemale ? "#3588E9" : "#FF0000";
  // The eye comes after the dark stripe, which starts at y 172 and would cover the lower part of
  // an open eye. The view box ends at x 360 and y 324, just beyond the badge, whose disc reaches
  // 302 + 52 = 354 and 270 + 52 = 322.
  return svg(
    "84 64 276 260",
    `<clipPath id="h"><path d="${head}"/></clipPath>${isBeakOpen ? lowerBeak : ""}${beak}<g clip-path="url(#h)"><path d="M100 60h210v230H100Z" fill="${plumage}"/><path d="M310 178c-40-2-78 12-88 44-6 22-16 40-34 68h122Z" fill="#E3E7EE"/></g><path d="M234 172c-8 36-4 70 10 92 16-14 24-42 22-80Z" fill="#333"/>${eyes[eye]}<path d="M178 200c-18-48-6-88 26-112" fill="none" stroke="#000" stroke-width="18" stroke-linecap="round"/><circle cx="178" cy="208" r="39"/><circle cx="178" cy="208" r="25" fill="${headset}"/>${isCrying ? tear : ""}${icon ? drawBadge(icon, colour) : ""}`,
  );
}

/** The 50 stickers that are built into the application, in the order in which the application lists them. */
export const kestrelMoods: KestrelMood[] = [
  { eye: "open", icon: "hand-waving" },
  { eye: "happy", icon: "thumbs-up" },
  { eye: "heart", icon: "heart", colour: "coral", isFemale: true },
  { eye: "happy", isBeakOpen: true },
  { eye: "star", icon: "trophy" },
  { eye: "open", icon: "coffee", colour: "orange" },
  { eye: "asleep", icon: "moon-stars", colour: "grey", isFemale: true },
  { eye: "tired", isCrying: true },
  { eye: "angry", icon: "lightning" },
  { eye: "amazed", isBeakOpen: true, isFemale: true },
  { eye: "star", icon: "coins", colour: "green" },
  { eye: "open", icon: "phone-call", colour: "blue", isBeakOpen: true },
  { eye: "happy", icon: "confetti", colour: "coral", isFemale: true },
  { eye: "open", icon: "question" },
  { eye: "happy", icon: "check-fat", colour: "mint" },
  { eye: "happy", icon: "cake", colour: "coral" },
  { eye: "tired", icon: "bowl-food", isFemale: true },
  { eye: "asleep", icon: "umbrella", colour: "blue" },
  { eye: "open", icon: "clock", isFemale: true },
  { eye: "happy", icon: "flower", colour: "teal" },
  { eye: "happy", icon: "handshake", colour: "mint", isFemale: true },
  { eye: "open", icon: "megaphone", colour: "orange", isBeakOpen: true },
  { eye: "star", icon: "lightbulb", isFemale: true },
  { eye: "happy", icon: "rocket", colour: "blue", isBeakOpen: true },
  { eye: "amazed", icon: "fire", colour: "coral" },
  { eye: "heart", icon: "gift", colour: "coral" },
  { eye: "happy", icon: "hands-clapping", isBeakOpen: true, isFemale: true },
  { eye: "asleep", icon: "hands-praying", colour: "grey" },
  { eye: "tired", icon: "heart-break", colour: "coral", isCrying: true, isFemale: true },
  { eye: "asleep", icon: "music-notes", colour: "blue", isBeakOpen: true },
  { eye: "open", icon: "moped", colour: "green" },
  { eye: "tired", icon: "cloud-rain", colour: "blue", isFemale: true },
  { eye: "happy", icon: "sun" },
  { eye: "star", icon: "airplane-tilt", colour: "blue" },
  { eye: "asleep", icon: "bed", colour: "grey", isFemale: true },
  { eye: "tired", icon: "battery-low", colour: "coral" },
  { eye: "open", icon: "calendar-check", colour: "green", isFemale: true },
  { eye: "star", icon: "chart-line-up", colour: "mint", isBeakOpen: true },
  { eye: "happy", icon: "money-wavy", colour: "green", isFemale: true },
  { eye: "open", icon: "microphone", colour: "coral", isBeakOpen: true },
  { eye: "asleep", icon: "headphones", colour: "teal", isFemale: true },
  { eye: "angry", icon: "thumbs-down", colour: "grey" },
  { eye: "angry", icon: "x", colour: "coral", isBeakOpen: true, isFemale: true },
  { eye: "tired", icon: "hourglass" },
  { eye: "open", icon: "book-open", colour: "teal", isFemale: true },
  { eye: "star", icon: "graduation-cap", colour: "blue" },
  { eye: "amazed", icon: "alarm", colour: "coral", isBeakOpen: true },
  { eye: "happy", icon: "pizza", isFemale: true },
  { eye: "happy", icon: "balloon", colour: "coral", isBeakOpen: true },
  { eye: "open", icon: "phone-x", colour: "grey", isFemale: true },
];

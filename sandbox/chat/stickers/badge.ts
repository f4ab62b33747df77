/*
 * Builds SVG markup as strings: `drawBadge` puts an icon's path on a coloured disc, and `svg`
 * wraps finished content in a root element.
 */
import icons from "./icons.json";

export type IconName = keyof typeof icons;

const colours = {
  yellow: "#F3C200",
  coral: "#F36A5A",
  orange: "#F2784B",
  grey: "#94A0B2",
  green: "#4CAF50",
  mint: "#26C281",
  teal: "#4DB3A2",
  blue: "#3588E9",
};

export type BadgeColour = keyof typeof colours;

/** The round icon in the lower right corner of a sticker. */
export const drawBadge = (icon: IconName, colour: BadgeColour = "yellow") =>
  `<circle cx="302" cy="270" r="52" fill="${colours[colour]}"/><g transform="translate(268 236) scale(.266)"><path d="${icons[icon]}"/></g>`;

/**
 * Inserts both arguments unescaped, so `content` must already be valid markup.
 */
export const svg = (viewBox: string, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}">${content}</svg>`;

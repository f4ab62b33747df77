import { badgeBackground } from "./tokens";

/** The contrast ratio that WCAG 2 (level AA) requires between text and its background. */
const MIN_CONTRAST = 4.5;

type Rgb = readonly number[];

function parseHex(color: string): Rgb {
  const digits = color.length === 4 ? color.replace(/\w/g, "$&$&") : color;
  return [1, 3, 5].map((start) => Number.parseInt(digits.slice(start, start + 2), 16));
}

function luminanceOf(color: Rgb): number {
  const [red = 0, green = 0, blue = 0] = color.map((value) => {
    const fraction = value / 255;
    return fraction <= 0.04045 ? fraction / 12.92 : ((fraction + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** The contrast ratio of two colours by WCAG 2, from 1 to 21. */
export function contrastOf(one: string, other: string): number {
  const [dark = 0, light = 0] = [one, other]
    .map((color) => luminanceOf(parseHex(color)))
    .sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}

/** The brightest shade of a text colour (#RGB or #RRGGBB) that is readable on white and on a light badge. */
export function onLight(color: `#${string}`): string {
  const rgb = parseHex(color);
  for (let percent = 100; ; percent--) {
    const shade = rgb.map((value) =>
      Math.round((value * percent) / 100)
        .toString(16)
        .padStart(2, "0"),
    );
    const hex = `#${shade.join("").toUpperCase()}`;
    if (contrastOf(hex, badgeBackground) >= MIN_CONTRAST) return hex;
  }
}

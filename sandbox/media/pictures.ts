/** SVG pictures of the sandbox's companies, agents and banners. */
import { coins, marketStall, scenes } from "./scenes";

const red = "#FF0000";
const ink = "#333";
const yellow = "#F3C200";
const orange = "#F2784B";
const green = "#4DB3A2";
const blue = "#3588E9";
const grey = "#94A0B2";
const paper = "#F7F7F7";

/**
 * Sets a viewBox but no width or height, so the drawing has proportions and whoever renders it
 * chooses the size.
 */
const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const logo = (background: string, shapes: string) =>
  svg(96, 96, `<rect width="96" height="96" rx="20" fill="${background}"/>${shapes}`);

/**
 * A fragment without an svg element, so that both a logo and a banner can contain it. The banner
 * recolours it by replacing the text "#FFF", so every white part must keep exactly that spelling.
 */
const cup =
  '<path d="M26 38h38v18a16 16 0 0 1-16 16h-6a16 16 0 0 1-16-16Z" fill="#FFF"/><path d="M64 44h5a8 8 0 0 1 0 16h-6" fill="none" stroke="#FFF" stroke-width="5"/><path d="M38 20v10M50 20v10" stroke="#FFF" stroke-width="4" stroke-linecap="round"/>';
/**
 * Drawn in the same 96 units as the logos. A banner enlarges it by 2.5 and a video slide by 2.7,
 * so a change here shows in both.
 */
const headset = `<path d="M22 54V46a26 26 0 0 1 52 0v8" fill="none" stroke="${ink}" stroke-width="8"/><rect x="14" y="50" width="16" height="26" rx="8" fill="${red}"/><rect x="66" y="50" width="16" height="26" rx="8" fill="${red}"/>`;

/** Draws a banner. Its lower right corner stays free, because the application shows the page dots on it. */
const drawBanner = (background: string, title: string, subtitle: string, drawing: string) =>
  svg(
    1200,
    300,
    `<rect width="1200" height="300" fill="${background}"/><path d="M800 300a200 200 0 0 1 400 0Z" fill="#FFF" opacity="0.35"/><g transform="translate(880 14) scale(2.5)">${drawing}</g><g font-family="Manrope" font-weight="800" fill="#000"><text x="56" y="142" font-size="72">${title}</text><text x="56" y="212" font-size="42" font-weight="500">${subtitle}</text></g>`,
  );

const drawBadge = (shape: string) => svg(96, 96, `<circle cx="48" cy="48" r="46" fill="${yellow}"/>${shape}`);

/**
 * Maps names to complete SVG documents, unlike the fragments in shapes. The scenes are spread
 * first, so an entry below would replace a scene of the same name.
 */
const drawings: Record<string, string> = {
  ...scenes,
  "logo-cloud": logo(
    blue,
    '<path d="M28 64a14 14 0 0 1 1-28 20 20 0 0 1 38 5 12 12 0 0 1 1 23Z" fill="#FFF"/>',
  ),
  "logo-kite": logo(
    orange,
    `<path d="M48 14 74 42 48 70 22 42Z" fill="#FFF"/><path d="M48 14v56M22 42h52" stroke="${orange}" stroke-width="3"/><path d="M48 70c-4 6 6 8 0 14" fill="none" stroke="#FFF" stroke-width="4"/>`,
  ),
  "logo-cup": logo("#7A4B2A", cup),
  "logo-tooth": logo(
    green,
    '<path d="M28 24c8-5 14 2 20 2s12-7 20-2c10 7 4 22 1 32-2 8-4 20-9 20-6 0-4-18-12-18s-6 18-12 18c-5 0-7-12-9-20-3-10-9-25 1-32Z" fill="#FFF"/>',
  ),
  "logo-chair": logo(
    yellow,
    `<path d="M32 20h32v32H32zM28 52h40v9H28zM31 61h7v18h-7zM58 61h7v18h-7z" fill="${ink}"/>`,
  ),
  "logo-hill": logo(
    "#26C281",
    '<path d="M10 74c12-30 26-30 38-8 8-18 24-18 38 8Z" fill="#FFF"/><path d="M34 30a20 20 0 0 1 28 0M41 38a10 10 0 0 1 14 0" fill="none" stroke="#FFF" stroke-width="5" stroke-linecap="round"/>',
  ),
  "banner-coffee": drawBanner(
    "#F0C9A4",
    "Tuần lễ cà phê",
    "Mỗi cuộc gọi tính tiền gấp rưỡi",
    `<g>${cup.replaceAll("#FFF", "#7A4B2A")}</g>`,
  ),
  "banner-headset": drawBanner("#CDE3D3", "Cuộc gọi đầu tiên", "5 mẹo của tư vấn viên lâu năm", headset),
  "banner-invite": drawBanner(
    "#F7DD7A",
    "Rủ bạn bè cùng làm",
    "Cùng học, cùng gọi, cùng vui",
    `<circle cx="34" cy="34" r="13" fill="${ink}"/><path d="M10 78a24 24 0 0 1 48 0Z" fill="${ink}"/><circle cx="66" cy="40" r="11" fill="${red}"/><path d="M46 78a20 20 0 0 1 40 0Z" fill="${red}"/>`,
  ),
  "banner-market": drawBanner("#CDE3D3", "Chợ phiên tháng này", "Nhóm Chim Cắt ghé thăm khách", marketStall),
  "banner-coins": drawBanner("#CDE3D3", "Rút trước 17 giờ", "Tiền về tài khoản trong ngày", coins),
  "badge-first": drawBadge(
    `<path d="M33 28c-5 6-5 16 4 27s20 17 28 12l4-6-11-9-6 4c-5-2-9-7-10-12l5-5-7-13Z" fill="${ink}"/>`,
  ),
  "badge-week": drawBadge(
    `<rect x="26" y="30" width="44" height="38" rx="6" fill="${ink}"/><path d="M26 40h44" stroke="${yellow}" stroke-width="4"/><path d="m38 54 7 7 13-13" fill="none" stroke="#FFF" stroke-width="5"/>`,
  ),
  "badge-star": drawBadge(
    `<path d="m48 20 8 18 20 2-15 13 5 19-18-10-18 10 5-19-15-13 20-2Z" fill="${red}"/>`,
  ),
};

/**
 * The uid picks from each list by remainder, so an agent keeps the same look on every call. Skins
 * and hairs both have three entries and therefore always pair up by position. Changing the length
 * of a list changes the look of existing agents.
 */
const skins = ["#F2BE9A", "#E8AC85", "#F6CDAF"];
const hairs = ["#000", "#2B1B12", ink];
const shirts = ["#FFF", orange, green, blue, yellow];

export const hasLongHair = (uid: number) => uid % 2 === 1;

function avatar(uid: number): string {
  const skin = skins[uid % skins.length];
  const hair = hairs[uid % hairs.length];
  // Long hair has to be drawn before the neck, shirt and face, because later shapes cover earlier
  // ones. The fringe comes last for the same reason: it lies over the forehead.
  const longHair = hasLongHair(uid)
    ? `<path d="M14 72V36C14 20 23 10 37 10s22 10 22 26v36Z" fill="${hair}"/>`
    : "";
  // For uid 1001, the remainder by 3 is 2, which gives the third skin and the third hair colour.
  // The remainder by 5 is 1, which gives the orange shirt, and the odd uid adds long hair.
  const shirt = shirts[uid % shirts.length];
  return svg(
    72,
    72,
    `<rect width="72" height="72" fill="${grey}"/>${longHair}<path d="M30 44h14v14H30z" fill="#D99B76"/><path d="M12 72c1-11 9-16 20-17 3 4 7 4 10 0 11 1 18 6 19 17Z" fill="${shirt}"/><ellipse cx="37" cy="34" rx="13.5" ry="16" fill="${skin}"/><path d="M22 33c0-13 7-19 16-19 8 0 14 6 14 18-9 1-14-3-17-7-3 5-8 8-13 8Z" fill="${hair}"/>`,
  );
}

export function findDrawing(name: string): string | undefined {
  // The uid is still text here, so "avatar-0" counts as a match although the number 0 would be
  // falsy. A name such as "avatar-x" does not match and is looked up among the fixed drawings,
  // where an unknown name gives undefined.
  const uid = name.match(/^avatar-(\d+)$/)?.[1];
  return uid ? avatar(Number(uid)) : drawings[name];
}

export const colours = { red, ink, yellow, orange, green, blue, grey, paper };
export const shapes = { headset, cup };

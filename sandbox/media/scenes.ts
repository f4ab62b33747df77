/** SVG pictures of posts and teams. */

const market =
  '<path fill="#CDE3D3" d="M0 0h350v233H0z"/><circle cx="276" cy="52" r="26" fill="#F7DD7A"/><path fill="#4DB3A2" d="M0 130c60-50 120-50 170-8 40-40 110-44 180-4v115H0Z"/><path fill="#B98A5E" d="M0 176h350v57H0z"/><g><path fill="#F2784B" d="M40 96h120l12 26H28Z"/><path fill="#FFF" d="M64 96h24l2 26H60ZM112 96h24l6 26h-28Z"/><path fill="#7A4B2A" d="M38 122h8v70h-8zM154 122h8v70h-8z"/><path fill="#F0C9A4" d="M30 156h140v36H30z"/><circle cx="60" cy="150" r="10" fill="#FF0000"/><circle cx="80" cy="148" r="12" fill="#F3C200"/><circle cx="104" cy="150" r="10" fill="#4CAF50"/><circle cx="126" cy="149" r="11" fill="#F2784B"/></g><g transform="translate(196 96)"><circle cx="26" cy="24" r="16" fill="#F2BE9A"/><path d="M8 24c0-14 8-20 18-20s18 6 18 20c-12 0-16-4-20-8-4 6-8 8-16 8Z" fill="#333"/><path d="M0 96V70c0-18 10-28 26-28s26 10 26 28v26Z" fill="#3588E9"/></g><g transform="translate(256 104)"><circle cx="26" cy="24" r="16" fill="#E8AC85"/><path d="M8 40V22C8 8 16 2 26 2s18 6 18 20v18h-6V22c-8 0-12-4-14-8-2 6-6 8-10 8v18Z" fill="#2B1B12"/><path d="M0 92V70c0-18 10-28 26-28s26 10 26 28v22Z" fill="#F36A5A"/></g>';

/**
 * The bird is drawn in large coordinates and reduced to a quarter to fit the 90 × 90 square. The
 * eye at (180, 100) lands at (56, 37): 180 × 0.25 + 11 and 100 × 0.25 + 12. Body and beak have an
 * additional inner shift of (-70, -60), so moving them does not move the eye.
 */
const falcon =
  '<path fill="#F3C200" d="M0 0h90v90H0z"/><g transform="translate(11 12) scale(.25)"><g transform="translate(-70 -60)"><path d="M122 210C110 130 162 84 222 88c42 2 70 28 76 66v42c-4 42-36 78-86 80-50 2-84-22-90-66Z" fill="#94A0B2"/><path d="M286 142c40 0 64 30 52 80-10-16-26-20-52-16Z" fill="#333"/><path d="M286 142c20 0 32 5 40 14-6 18-20 28-40 30Z" fill="#E87E04"/></g><circle cx="180" cy="100" r="22" fill="#000"/><circle cx="187" cy="93" r="7" fill="#FFF"/><path d="M108 140c-18-48-6-88 26-112" fill="none" stroke="#000" stroke-width="18" stroke-linecap="round"/><circle cx="108" cy="148" r="39" fill="#000"/><circle cx="108" cy="148" r="25" fill="#F00"/></g>';

/**
 * Uses the units of the 90 × 90 square directly. The background must stay first, or it would cover
 * the bird.
 */
const starling =
  '<path fill="#CDE3D3" d="M0 0h90v90H0z"/><path d="M24 62c-4-28 14-42 32-38 12 3 16 12 15 22-2 18-18 26-47 16Z" fill="#333"/><path d="M70 38l14 4-14 6Z" fill="#F3C200"/><circle cx="60" cy="37" r="4" fill="#FFF"/><path d="M32 56c8 4 18 2 24-6" fill="none" stroke="#94A0B2" stroke-width="5" stroke-linecap="round"/>';

const dove =
  '<path fill="#3588E9" d="M0 0h90v90H0z"/><path d="M18 40c16-2 24 4 30 12 2-16 12-24 22-20l8 4-8 5c0 20-12 30-28 28-10-1-12-10-24-29Z" fill="#FFF"/><circle cx="67" cy="39" r="3" fill="#333"/>';

/**
 * The point (x, y) is the centre of the coin's upper face, and the dark edge reaches 8 units
 * further down. The face is drawn after the edge to cover its flat top. Coins stacked 12 apart, as
 * below, therefore show 4 units of the face beneath.
 */
const drawCoin = (x: number, y: number) =>
  `<path d="M${x - 24} ${y}v8a24 9 0 0 0 48 0v-8Z" fill="#333"/><ellipse cx="${x}" cy="${y}" rx="24" ry="9" fill="#F3C200" stroke="#333" stroke-width="3"/>`;

/** Two stacks of coins. The lower coins are drawn first, so that the upper ones cover them. */
export const coins = [
  drawCoin(36, 52),
  drawCoin(36, 40),
  drawCoin(36, 28),
  drawCoin(66, 62),
  drawCoin(66, 50),
].join("");

const square = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 90 90">${content}</svg>`;

/**
 * The keys are the names under which findDrawing returns these pictures. The market has a viewBox
 * of its own, because it is 350 × 233 units and not square like the team pictures.
 */
export const scenes: Record<string, string> = {
  "feed-market": `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 350 233">${market}</svg>`,
  "team-falcon": square(falcon),
  "team-starling": square(starling),
  "team-dove": square(dove),
};

/** The market stall alone, scaled to the drawing area of a banner. */
export const marketStall = `<g transform="translate(-26 -62) scale(.72)">${market.match(/<g><path fill="#F2784B".*?<\/g>/)?.[0] ?? ""}</g>`;

import { drawCachedPng } from "../../media/draw";
import { createRandom } from "../../world/people";

const TILE_SIZE = 256;
const MAX_ZOOM = 19;
const BLOCKS_PER_SIDE = 4;

const backgroundColour = "#F1EFE9";
const waterColour = "#B5D3E7";
const parkColour = "#CBE2C3";
const houseColour = "#E4DFD5";
const smallRoadColour = "#FFF";
const mainRoadColour = "#F7DD7A";

/**
 * Returns a pseudorandom number between 0 and 1 for a position on the map. Equal arguments give equal numbers, so that
 * roads continue on the neighbouring tiles. `purpose` gives each kind of road and the rivers numbers of their own.
 */
function randomAt(x: number, y: number, purpose: number): number {
  return createRandom((x * 73_856_093) ^ (y * 19_349_663) ^ (purpose * 83_492_791)).between(0, 999) / 1000;
}

/** Where a main road or a river crosses the edge of a tile, as a fraction of the edge's length. */
const getCrossing = (x: number, y: number, purpose: number) => 0.25 + randomAt(x, y, purpose) / 2;

function drawTile(z: number, x: number, y: number): string {
  const shapes: string[] = [];
  const side = TILE_SIZE / BLOCKS_PER_SIDE;
  for (let index = 0; index < BLOCKS_PER_SIDE * BLOCKS_PER_SIDE; index += 1) {
    const [column, row] = [index % BLOCKS_PER_SIDE, Math.floor(index / BLOCKS_PER_SIDE)];
    const random = randomAt(x * BLOCKS_PER_SIDE + column, y * BLOCKS_PER_SIDE + row, z);
    const attributes = `x="${column * side + 5}" y="${row * side + 5}" width="${side - 10}"`;
    if (random < 0.12) {
      shapes.push(`<rect ${attributes} height="${side - 10}" rx="6" fill="${parkColour}"/>`);
    } else if (z > 13) {
      shapes.push(
        `<rect ${attributes} height="${(side - 10) * (0.4 + random / 2)}" rx="2" fill="${houseColour}"/>`,
      );
    }
    const streets = `M${column * side} 0v256M0 ${row * side}h256`;
    shapes.push(`<path d="${streets}" stroke="${smallRoadColour}" stroke-width="6"/>`);
  }
  if (y % 5 === 2) {
    const [from, to] = [getCrossing(x, y, 3) * TILE_SIZE, getCrossing(x + 1, y, 3) * TILE_SIZE];
    const river = `M-9 ${from}C90 ${from} 166 ${to} 265 ${to}`;
    shapes.push(`<path d="${river}" fill="none" stroke="${waterColour}" stroke-width="52"/>`);
  }
  const [west, east] = [getCrossing(x, y, 1) * TILE_SIZE, getCrossing(x + 1, y, 1) * TILE_SIZE];
  const [north, south] = [getCrossing(x, y, 2) * TILE_SIZE, getCrossing(x, y + 1, 2) * TILE_SIZE];
  const roads = `M-9 ${west}C90 ${west} 166 ${east} 265 ${east}M${north} -9C${north} 90 ${south} 166 ${south} 265`;
  shapes.push(
    `<path d="${roads}" fill="none" stroke="#E3C45A" stroke-width="15"/><path d="${roads}" fill="none" stroke="${mainRoadColour}" stroke-width="11"/>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256"><rect width="256" height="256" fill="${backgroundColour}"/>${shapes.join("")}</svg>`;
}

/** Draws a tile of an invented map. Equal numbers always give the same tile. Returns undefined outside the map. */
export function drawMapTile(z: number, x: number, y: number): Buffer | undefined {
  const tilesPerSide = 2 ** z;
  const isOnMap = [z, x, y].every((number) => Number.isInteger(number) && number >= 0);
  if (!isOnMap || z > MAX_ZOOM || x >= tilesPerSide || y >= tilesPerSide) {
    return undefined;
  }
  return drawCachedPng(drawTile(z, x, y), TILE_SIZE);
}

export interface Place {
  latitude: number;
  longitude: number;
}

interface Size {
  width: number;
  height: number;
}

/** The width and the height of a tile, in points. */
const side = 256;

/** The width and the height of the world map at a zoom level, in points. */
const worldSize = (zoom: number) => side * 2 ** zoom;

const pointOf = ({ latitude, longitude }: Place, zoom: number) => {
  const turn = Math.asinh(Math.tan((latitude * Math.PI) / 180)) / Math.PI;
  return { x: ((longitude + 180) / 360) * worldSize(zoom), y: ((1 - turn) / 2) * worldSize(zoom) };
};

/** Received coordinates may have any value. Longitudes beyond 180 degrees are valid: the map repeats there. */
export const isOnMap = ({ latitude, longitude }: Place) =>
  Math.abs(latitude) <= 90 && Math.abs(longitude) <= 360;

/** The distance on the map from one place to another, in points. Negative to the left and upwards. */
export function distance(from: Place, to: Place, zoom: number) {
  const [start, end] = [pointOf(from, zoom), pointOf(to, zoom)];
  return { right: end.x - start.x, down: end.y - start.y };
}

/** Returns the place at the given distance from another one, in points on the map. */
export function moved(place: Place, zoom: number, right: number, down: number): Place {
  const { x, y } = pointOf(place, zoom);
  const size = worldSize(zoom);
  const turn = 1 - (2 * (y + down)) / size;
  return {
    latitude: (Math.atan(Math.sinh(turn * Math.PI)) * 180) / Math.PI,
    longitude: ((x + right) / size) * 360 - 180,
  };
}

/** The tiles that cover a map of the given size, each with its URL and the position of its top left corner. */
export function tilesAround(address: string, center: Place, zoom: number, { width, height }: Size) {
  if (!isOnMap(center)) return [];
  const { x, y } = pointOf(center, zoom);
  const [left, top] = [x - width / 2, y - height / 2];
  const count = 2 ** zoom;
  const tiles: { uri: string; left: number; top: number }[] = [];
  for (let row = Math.floor(top / side); row * side < top + height; row += 1) {
    if (row < 0 || row >= count) continue;
    for (let column = Math.floor(left / side); column * side < left + width; column += 1) {
      const numbers = { z: zoom, x: ((column % count) + count) % count, y: row };
      const uri = address.replace(/\{([zxy])\}/g, (_, name: "z" | "x" | "y") => String(numbers[name]));
      tiles.push({ uri, left: Math.round(column * side - left), top: Math.round(row * side - top) });
    }
  }
  return tiles;
}

export interface Coordinates {
  latitude: number;
  longitude: number;
}

interface Size {
  width: number;
  height: number;
}

/** The width and the height of a tile, in points. */
const TILE_SIZE = 256;

/** The width and the height of the world map at a zoom level, in points. */
const getWorldSize = (zoom: number) => TILE_SIZE * 2 ** zoom;

const pointOf = ({ latitude, longitude }: Coordinates, zoom: number) => {
  const mercatorY = Math.asinh(Math.tan((latitude * Math.PI) / 180)) / Math.PI;
  return { x: ((longitude + 180) / 360) * getWorldSize(zoom), y: ((1 - mercatorY) / 2) * getWorldSize(zoom) };
};

/**
 * Whether the map can show a place: received coordinates may have any value. Longitudes from 180 to 360 degrees are
 * valid, because the map repeats there.
 */
export const isOnMap = ({ latitude, longitude }: Coordinates) =>
  Math.abs(latitude) <= 90 && Math.abs(longitude) <= 360;

/**
 * The distance on the map between two places, in points. `right` is negative if `to` is on the left, `down` if it is
 * above.
 */
export function getDistance(from: Coordinates, to: Coordinates, zoom: number) {
  const [start, end] = [pointOf(from, zoom), pointOf(to, zoom)];
  return { right: end.x - start.x, down: end.y - start.y };
}

/** Returns the place that is `right` and `down` points away from `start` on the map. */
export function moveBy(start: Coordinates, zoom: number, right: number, down: number): Coordinates {
  const { x, y } = pointOf(start, zoom);
  const size = getWorldSize(zoom);
  const mercatorY = 1 - (2 * (y + down)) / size;
  return {
    latitude: (Math.atan(Math.sinh(mercatorY * Math.PI)) * 180) / Math.PI,
    longitude: ((x + right) / size) * 360 - 180,
  };
}

/** The tiles that cover a map of the given size, each with its URL and the position of its top left corner. */
export function tilesAround(urlTemplate: string, center: Coordinates, zoom: number, { width, height }: Size) {
  if (!isOnMap(center)) return [];
  const { x, y } = pointOf(center, zoom);
  const [left, top] = [x - width / 2, y - height / 2];
  const count = 2 ** zoom;
  const tiles: { uri: string; left: number; top: number }[] = [];
  for (let row = Math.floor(top / TILE_SIZE); row * TILE_SIZE < top + height; row += 1) {
    if (row < 0 || row >= count) continue;
    for (let column = Math.floor(left / TILE_SIZE); column * TILE_SIZE < left + width; column += 1) {
      const tileNumbers = { z: zoom, x: ((column % count) + count) % count, y: row };
      const uri = urlTemplate.replace(/\{([zxy])\}/g, (_, name: "z" | "x" | "y") =>
        String(tileNumbers[name]),
      );
      tiles.push({
        uri,
        left: Math.round(column * TILE_SIZE - left),
        top: Math.round(row * TILE_SIZE - top),
      });
    }
  }
  return tiles;
}

/*
 * Checks the tile arithmetic of the map: which tiles cover a view, that a move can be undone, and
 * that impossible coordinates give no tiles.
 */
import { type Coordinates, getDistance, isOnMap, moveBy, tilesAround } from "./mapTiles";

const saigon = { latitude: 10.7769, longitude: 106.7009 };

test("the tiles around the centre cover the whole map", () => {
  const tiles = tilesAround("/{z}/{x}/{y}.png", saigon, 15, { width: 300, height: 200 });
  // The centre of a 300 by 200 view is at (150, 100), so this finds the tile under it.
  const middle = tiles.find(
    ({ left, top }) => left <= 150 && left + 256 > 150 && top <= 100 && top + 256 > 100,
  );
  // The column and the row of the tile that contains this place. They are the same for all map services.
  expect(middle?.uri).toBe("/15/26096/15397.png");
  for (const [x, y] of [
    [0, 0],
    [299, 199],
  ] as const) {
    expect(tiles.some(({ left, top }) => left <= x && left + 256 > x && top <= y && top + 256 > y)).toBe(
      true,
    );
  }
});

test("moving a map and moving it back results in the same centre", () => {
  // Positive values go right and down, so -300 goes up and the latitude grows.
  const there = moveBy(saigon, 15, 400, -300);
  expect(there.longitude).toBeGreaterThan(saigon.longitude);
  expect(there.latitude).toBeGreaterThan(saigon.latitude);
  expect(getDistance(saigon, there, 15).right).toBeCloseTo(400);
  expect(getDistance(saigon, there, 15).down).toBeCloseTo(-300);
  const back = moveBy(there, 15, -400, 300);
  expect(back.latitude).toBeCloseTo(saigon.latitude, 8);
  expect(back.longitude).toBeCloseTo(saigon.longitude, 8);
});

// The first longitude gives tile columns above 2 ** 53, where adding 1 may not change a number, so
// without the range check the column loop could run forever. A missing longitude becomes NaN,
// which fails every comparison.
test.each([
  { latitude: 10.7, longitude: 4.95e13 },
  { latitude: 10.7, longitude: 1000 },
  { latitude: 95, longitude: 106.7 },
  { latitude: 10.7, longitude: Number.POSITIVE_INFINITY },
  { latitude: 10.7 } as Coordinates,
])("%j is not on the map and has no tiles", (place) => {
  expect(isOnMap(place)).toBe(false);
  expect(tilesAround("/{z}/{x}/{y}.png", place, 16, { width: 390, height: 600 })).toEqual([]);
});

/*
 * Checks the URL of directions: the destination goes into `daddr`, and `saddr` is added only if
 * the start is known.
 */
import { getDirectionsUrl } from "./directions";

test("directions start at the user's position if it is known", () => {
  const place = { latitude: 10.5, longitude: 106.7 };
  expect(getDirectionsUrl("https://maps.test/maps", place, null)).toBe(
    "https://maps.test/maps?daddr=10.5,106.7",
  );
  expect(getDirectionsUrl("https://maps.test/maps", place, { latitude: -1, longitude: 0 })).toBe(
    "https://maps.test/maps?daddr=10.5,106.7&saddr=-1,0",
  );
});

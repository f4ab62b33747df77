import { directionsTo } from "./directions";

test("the way to a place begins where the user is, if that is known", () => {
  const place = { latitude: 10.5, longitude: 106.7 };
  expect(directionsTo("https://maps.test/maps", place, null)).toBe("https://maps.test/maps?daddr=10.5,106.7");
  expect(directionsTo("https://maps.test/maps", place, { latitude: -1, longitude: 0 })).toBe(
    "https://maps.test/maps?daddr=10.5,106.7&saddr=-1,0",
  );
});

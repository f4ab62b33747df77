import { generateArc, getFailShare, getShareTexts } from "./callShares";

test.each([
  [{ success: 0, fail: 0 }, null, 0],
  [{ success: 5, fail: 0 }, { success: "100.0%", fail: "0.0%" }, 0],
  [{ success: 0, fail: 5 }, { success: "0.0%", fail: "100.0%" }, 1],
  [{ success: 1, fail: 2 }, { success: "33.3%", fail: "66.7%" }, 2 / 3],
  // Each share is rounded separately, so the sum can differ from 100 %.
  [{ success: 49, fail: 351 }, { success: "12.3%", fail: "87.8%" }, 351 / 400],
  [{ success: 1997, fail: 3 }, { success: "99.9%", fail: "0.2%" }, 3 / 2000],
])("shares of %j", (numbers, texts, share) => {
  expect(getShareTexts(numbers)).toEqual(texts);
  expect(getFailShare(numbers)).toBeCloseTo(share);
});

// The circle has the centre (10, 10) and the radius 10: its top is at (10, 0), its right edge at (20, 10).
test.each([
  ["nothing", 0, 0, ""],
  ["a quarter", 0, 0.25, "M 10 10 L 10.000 0.000 A 10 10 0 0 1 20.000 10.000"],
  ["a half, as a small arc", 0, 0.5, "M 10 10 L 10.000 0.000 A 10 10 0 0 1 10.000 20.000"],
  ["the last three quarters, as a large arc", 0.25, 1, "M 10 10 L 20.000 10.000 A 10 10 0 1 1 10.000 0.000"],
  ["the full circle, with a tiny gap", 0, 1, "M 10 10 L 10.000 0.000 A 10 10 0 1 1 9.999 0.000"],
])("the path of a slice over %s", (_, from, to, path) => {
  expect(generateArc(10, 10, from, to)).toBe(path);
});

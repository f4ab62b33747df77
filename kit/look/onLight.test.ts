/*
 * Checks that `onLight` darkens a colour just enough for a contrast of 4.5, and that `contrastOf`
 * is symmetric. Black already passes at 100 percent, so it is only written in six digits.
 */
import { contrastOf, onLight } from "./onLight";
import { badgeBackground } from "./tokens";

test.each<[`#${string}`, string]>([
  ["#F3C200", "#866B00"],
  ["#CCC", "#6E6E6E"],
  ["#000", "#000000"],
])("%s becomes %s, which is readable on a light badge", (color, expected) => {
  expect(onLight(color)).toBe(expected);
  expect(contrastOf(expected, badgeBackground)).toBeGreaterThanOrEqual(4.5);
});

test("the contrast ratio goes from 1 to 21 and ignores the order", () => {
  expect(contrastOf("#000", "#FFF")).toBeCloseTo(21);
  expect(contrastOf("#FFF", "#000000")).toBeCloseTo(21);
  expect(contrastOf("#777777", "#777777")).toBe(1);
});

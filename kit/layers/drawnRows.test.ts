/*
 * Checks the arithmetic that decides which rows of a long list are rendered and how much empty
 * space stands in for the others. Positions are plain pixel offsets in a list of 10,000 rows of 80
 * pixels, so the expected indexes can be worked out by hand. The later tests change the data under
 * a rendered range and check that the range follows its rows by key.
 */
import { type DrawnRows, followRows, RowSizes, rowsBetween, withWayBack } from "./drawnRows";

const count = 10_000;
const size = 80;
const top: DrawnRows = { first: 0, last: 9, before: 0, after: 0 };
const between = (drawn: DrawnRows, from: number, to: number, sizeOf = (_: number) => size) =>
  rowsBetween(drawn, [from, to], count, sizeOf, size);

// A range covers every row that it touches. From 8000 to 10,000 the search skips 100 rows of 80
// pixels, then adds rows until their end reaches 10,000, which is row 124. Offsets outside the
// list stop at row 0 or row 9999.
test.each([
  ["at the beginning", top, -700, 1400, { first: 0, last: 17, before: 0 }],
  ["further down", top, 8000, 10_000, { first: 100, last: 124, before: 8000 }],
  ["back up", { first: 500, last: 520, before: 40_000, after: 0 }, 8000, 10_000, { first: 100, last: 124 }],
  ["at the end", top, count * size - 1000, count * size + 700, { first: 9987, last: 9999, after: 0 }],
  ["far beyond the end", top, 2 * count * size, 3 * count * size, { last: 9999, after: 0 }],
])("finds the rows to render %s", (_, drawn, from, to, expected) => {
  expect(between(drawn, from, to)).toMatchObject(expected);
});

// Row 50 should have 50 * 80 = 4000 pixels before it. 500 is less than half of that and is
// replaced, while 3000 is kept, so small estimation errors do not move the content.
test("keeps enough space to scroll up to the first row, even if row heights were overestimated", () => {
  const drawn = { first: 50, last: 60, before: 500, after: 0 };
  expect(withWayBack(drawn, size)).toEqual({ ...drawn, before: 4000 });
  expect(withWayBack({ ...drawn, before: 3000 }, size).before).toBe(3000);
});

// The last column is the expected first index. When row 20 alone moves to the front, its shift is
// -20 but those of rows 21 to 30 are 0, so the median leaves the range in place. If no key is
// found again, the shift is 0.
test.each<[string, (rows: number[]) => number[], number]>([
  ["rows were added at the beginning", (rows) => [-3, -2, -1, ...rows], 23],
  ["rows were removed from the beginning", (rows) => rows.slice(5), 15],
  ["a visible row moved to the beginning", (rows) => [20, ...rows.filter((row) => row !== 20)], 20],
  ["rows were added at the end", (rows) => [...rows, 100, 101], 20],
  ["all rows were replaced", (rows) => rows.map((row) => row + 200), 20],
])("the same rows stay rendered after %s", (_, change, first) => {
  const rows = Array.from({ length: 100 }, (_, row) => row);
  const drawn = { first: 20, last: 30, before: 1600, after: 5000 };
  const followed = followRows(drawn, rows, change(rows), String);
  expect(followed).toEqual({ ...drawn, first, last: first + 10 });
});

// No rendered key is left and index 500 is beyond the three rows, so the range restarts at 0 with
// its former length of 21 rows.
test("renders from the first row if a search leaves fewer rows than there were before the rendered ones", () => {
  const drawn = { first: 500, last: 520, before: 40_000, after: 0 };
  const rows = Array.from({ length: 600 }, (_, row) => row);
  expect(followRows(drawn, rows, [1, 2, 3], String)).toEqual({ first: 0, last: 20, before: 0, after: 0 });
});

// The second height of "a" replaces the first: the total is 100 + 80 = 180, and the average of two
// rows is 90.
test("rows that were not measured have the average height", () => {
  const sizes = new RowSizes();
  sizes.set("a", 60);
  sizes.set("b", 80);
  sizes.set("a", 100);
  expect([sizes.of("a"), sizes.of("b"), sizes.of("c")]).toEqual([100, 80, 90]);
});

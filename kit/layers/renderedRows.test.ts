/*
 * Checks how the rendered part of a long list is found while scrolling and found again after the
 * data changes. Rows have a fixed height of 80 pixels, which also serves as the average, so each
 * expected index follows from a division. The tests call the functions directly and render no
 * list.
 */
import {
  findRenderedRows,
  findRowsBetween,
  type RenderedRows,
  RowSizes,
  withEnoughSpaceBefore,
} from "./renderedRows";

const count = 10_000;
const rowHeight = 80;
const top: RenderedRows = { first: 0, last: 9, before: 0, after: 0 };
const findRows = (rendered: RenderedRows, from: number, to: number, sizeOf = (_: number) => rowHeight) =>
  findRowsBetween(rendered, [from, to], count, sizeOf, rowHeight);

// The starting range only decides where the search begins: from row 0 or from row 500, the offsets
// 8000 to 10,000 both give rows 100 to 124. At the end, 799,000 lies within row 9987, which starts
// at 798,960, so that row is included.
test.each([
  ["at the beginning", top, -700, 1400, { first: 0, last: 17, before: 0 }],
  ["further down", top, 8000, 10_000, { first: 100, last: 124, before: 8000 }],
  ["back up", { first: 500, last: 520, before: 40_000, after: 0 }, 8000, 10_000, { first: 100, last: 124 }],
  [
    "at the end",
    top,
    count * rowHeight - 1000,
    count * rowHeight + 700,
    { first: 9987, last: 9999, after: 0 },
  ],
  ["far beyond the end", top, 2 * count * rowHeight, 3 * count * rowHeight, { last: 9999, after: 0 }],
])("finds the rows to render %s", (_, rendered, from, to, expected) => {
  // Compares only the fields that a case lists, so `before` and `after` are checked just where
  // they matter.
  expect(findRows(rendered, from, to)).toMatchObject(expected);
});

// 50 rows of 80 pixels need 4000 pixels. The space is corrected only below half of that, 2000, so
// 500 becomes 4000 and 3000 stays.
test("keeps enough space to scroll up to the first row, even if row heights were overestimated", () => {
  const rendered = { first: 50, last: 60, before: 500, after: 0 };
  expect(withEnoughSpaceBefore(rendered, rowHeight)).toEqual({ ...rendered, before: 4000 });
  expect(withEnoughSpaceBefore({ ...rendered, before: 3000 }, rowHeight).before).toBe(3000);
});

// Three rows added in front shift every key by 3, so the range starts at 23. Rows added at the end
// leave the first and last keys in place, and the range is returned unchanged. With all rows
// replaced there are no shifts to take a median of, and the position is kept.
test.each<[string, (rows: number[]) => number[], number]>([
  ["rows were added at the beginning", (rows) => [-3, -2, -1, ...rows], 23],
  ["rows were removed from the beginning", (rows) => rows.slice(5), 15],
  ["a visible row moved to the beginning", (rows) => [20, ...rows.filter((row) => row !== 20)], 20],
  ["rows were added at the end", (rows) => [...rows, 100, 101], 20],
  ["all rows were replaced", (rows) => rows.map((row) => row + 200), 20],
])("the same rows stay rendered after %s", (_, change, first) => {
  const rows = Array.from({ length: 100 }, (_, row) => row);
  const rendered = { first: 20, last: 30, before: 1600, after: 5000 };
  const found = findRenderedRows(rendered, rows, change(rows), String);
  expect(found).toEqual({ ...rendered, first, last: first + 10 });
});

// The shift falls back to 0, which leaves the start at 500 in a list of three rows. The range then
// starts at 0 and both empty blocks are dropped, since their heights belonged to the former rows.
test("renders from the first row if a search leaves fewer rows than there were before the rendered ones", () => {
  const rendered = { first: 500, last: 520, before: 40_000, after: 0 };
  const rows = Array.from({ length: 600 }, (_, row) => row);
  expect(findRenderedRows(rendered, rows, [1, 2, 3], String)).toEqual({
    first: 0,
    last: 20,
    before: 0,
    after: 0,
  });
});

// Measuring "a" again adds only the difference of 40 to the total, 140 + 40 = 180, so the unknown
// "c" gets 180 / 2 = 90.
test("rows that were not measured have the average height", () => {
  const sizes = new RowSizes();
  sizes.set("a", 60);
  sizes.set("b", 80);
  sizes.set("a", 100);
  expect([sizes.of("a"), sizes.of("b"), sizes.of("c")]).toEqual([100, 80, 90]);
});

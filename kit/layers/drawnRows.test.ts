import { type DrawnRows, RowSizes, rowsBetween } from "./drawnRows";

const count = 10_000;
const size = 80;
const top: DrawnRows = { first: 0, last: 9, before: 0, after: 0 };
const between = (drawn: DrawnRows, from: number, to: number, sizeOf = (_: number) => size) =>
  rowsBetween(drawn, [from, to], count, sizeOf, size);

test.each([
  ["at the beginning", top, -700, 1400, { first: 0, last: 17, before: 0 }],
  ["further down", top, 8000, 10_000, { first: 100, last: 124, before: 8000 }],
  ["back up", { first: 500, last: 520, before: 40_000, after: 0 }, 8000, 10_000, { first: 100, last: 124 }],
  ["at the end", top, count * size - 1000, count * size + 700, { first: 9987, last: 9999, after: 0 }],
  ["far beyond the end", top, 2 * count * size, 3 * count * size, { last: 9999, after: 0 }],
])("finds the rows %s", (_, drawn, from, to, expected) => {
  expect(between(drawn, from, to)).toMatchObject(expected);
});

test("begins at the first row, also where rows were taken for smaller than they are", () => {
  const drawn = { first: 50, last: 60, before: 2000, after: 0 };
  expect(between(drawn, -700, 700)).toMatchObject({ first: 0, before: 0 });
});

test("keeps to the rows that a shorter list has", () => {
  const drawn = { first: 500, last: 520, before: 40_000, after: 0 };
  expect(rowsBetween(drawn, [-700, 1400], 3, () => size, size)).toEqual({
    first: 0,
    last: 2,
    before: 0,
    after: 0,
  });
});

test("takes rows that were never seen for average ones", () => {
  const sizes = new RowSizes();
  sizes.set("a", 60);
  sizes.set("b", 80);
  sizes.set("a", 100);
  expect([sizes.of("a"), sizes.of("b"), sizes.of("c")]).toEqual([100, 80, 90]);
});

/*
 * Checks how calls are assigned to days and how the y-axis is scaled. The day is fixed, so the
 * results do not depend on when the tests run.
 */
import { calculateMaxValue, calculateYAxisValues, getCallsPerDay } from "./callHistory";

// A Tuesday. The seven days up to it begin in the previous month.
const today = new Date(2026, 2, 3, 9, 30);
const getTotals = (summary: { date: string; total: number }[]) =>
  getCallsPerDay(summary, today).map(({ total }) => total);

test("the days run from six days ago to today", () => {
  expect(getCallsPerDay([], today).map(({ weekday }) => weekday)).toEqual([3, 4, 5, 6, 0, 1, 2]);
});

// The window runs from 25 February to 3 March, so 24 February is the first day outside it.
test.each([
  ["no calls at all", [], [0, 0, 0, 0, 0, 0, 0]],
  ["today only", [{ date: "2026-03-03", total: 12 }], [0, 0, 0, 0, 0, 0, 12]],
  [
    "days in any order and form",
    [
      { date: "2026-03-01 00:00:00", total: 4 },
      { date: "2026-02-25", total: 7 },
      { date: new Date(2026, 2, 2).toISOString(), total: 9 },
    ],
    [7, 0, 0, 0, 4, 9, 0],
  ],
  ["a day of an earlier week", [{ date: "2026-02-24", total: 30 }], [0, 0, 0, 0, 0, 0, 0]],
])("the number of calls per day, with %s", (_, summary, expected) => {
  expect(getTotals(summary)).toEqual(expected);
});

// For 100, a quarter more is 125, rounded up to 130. Its fifths, 130, 104, 78, 52 and 26, are each
// rounded up to a ten. For 9, the top is 20 and equal labels are merged.
test.each([
  [0, [10]],
  [8, [10]],
  [9, [20, 10]],
  [30, [40, 30, 20, 10]],
  [48, [60, 50, 40, 30, 20]],
  [100, [130, 110, 80, 60, 30]],
])("for a largest value of %p, the y-axis has the labels %j", (largest, scale) => {
  const maxValue = calculateMaxValue([0, largest, 0]);
  expect(maxValue).toBe(scale[0]);
  expect(calculateYAxisValues(maxValue)).toEqual(scale);
});

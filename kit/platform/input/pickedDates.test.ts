/*
 * Checks that a picked text replaces only its own part of a date, that an unreadable text changes
 * nothing, and that clamping returns the exceeded limit. Dates are built from local parts, just as
 * the functions read them.
 */
import { atMidnight, clampDate, withDate, withTime } from "./pickedDates";

test("a date text names the same day in every time zone", () => {
  // January 31 is a deliberate start: setting the month before the day would overflow February
  // into March. The hour, 23, must survive.
  const picked = withDate(new Date(2027, 0, 31, 23, 30), "2019-02-28");
  expect([picked.getFullYear(), picked.getMonth(), picked.getDate(), picked.getHours()]).toEqual([
    2019, 1, 28, 23,
  ]);
  expect(atMidnight(picked)).toEqual(new Date(2019, 1, 28));
});

test("a time text changes only the time", () => {
  expect(withTime(new Date(2027, 0, 31, 8, 5), "21:30")).toEqual(new Date(2027, 0, 31, 21, 30));
});

test("an invalid text does not change the date", () => {
  const date = new Date(2027, 0, 31, 8, 5);
  expect(withDate(date, "soon")).toEqual(date);
  expect(withTime(date, "soon")).toEqual(date);
});

test.each([
  [2027, 2009],
  [1950, 1977],
  [1999, 1999],
])("with the limits 1977 and 2009, the year %p becomes %p", (year, expectedYear) => {
  // 2027 exceeds 2009 and becomes 2009, 1950 is raised to 1977, and 1999 lies between them and
  // stays.
  const january = (of: number) => new Date(of, 0, 1);
  expect(clampDate(january(year), january(1977), january(2009))).toEqual(january(expectedYear));
});

/*
 * Checks the first and last second of each period, mostly on dates where a week, month or leap
 * year matters.
 */
import { periodBounds, periods } from "./ranking";

/**
 * Date and time without a zone are read as local time, as in periodBounds.
 */
const toDate = (text: string) => new Date(text);
/**
 * The first 24 characters end with the seconds, just before the zone.
 */
const formatSeconds = (seconds: number) => new Date(seconds * 1000).toString().slice(0, 24);

test.each([
  ["TODAY", "2026-03-18T15:20", "Wed Mar 18 2026 00:00:00", "Wed Mar 18 2026 23:59:59"],
  ["YESTERDAY", "2026-03-01T00:00", "Sat Feb 28 2026 00:00:00", "Sat Feb 28 2026 23:59:59"],
  ["THIS_WEEK", "2026-03-18T15:20", "Sun Mar 15 2026 00:00:00", "Sat Mar 21 2026 23:59:59"],
  ["THIS_WEEK", "2026-03-15T00:00", "Sun Mar 15 2026 00:00:00", "Sat Mar 21 2026 23:59:59"],
  ["THIS_MONTH", "2028-02-10T08:00", "Tue Feb 01 2028 00:00:00", "Tue Feb 29 2028 23:59:59"],
])("the period %s at %s", (name, now, first, last) => {
  const period = periods.find((candidate) => candidate.name === name);
  const bounds = period && periodBounds(period, toDate(now));
  expect([bounds?.start_date, bounds?.end_date].map((seconds) => formatSeconds(seconds ?? 0))).toEqual([
    first,
    last,
  ]);
});

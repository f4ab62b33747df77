import type { CallsSummaryItem } from "../../../../api/records/home";
import { DateTimeHelper } from "../../../../helpers/DateTimeHelper";

export interface DayCalls {
  /** 0 is Sunday. */
  weekday: number;
  total: number;
}

const DAY_COUNT = 7;

/**
 * Returns the local day as "YYYY-MM-DD". A date without a time zone is already local and must not be parsed: on
 * phones, `Date` rejects some of these formats and reads others as UTC.
 */
const toLocalDay = (date: string) =>
  /^\d{4}-\d\d-\d\d(?=$| )/.exec(date)?.[0] ?? DateTimeHelper.toDateString(new Date(date));

/** The number of calls on each of the last seven days, up to today. It is 0 for days that the server leaves out. */
export function getCallsPerDay(summary: CallsSummaryItem[], today: Date): DayCalls[] {
  const totals = new Map(summary.map(({ date, total }) => [toLocalDay(date), total]));
  return Array.from({ length: DAY_COUNT }, (_, index) => {
    const day = new Date(today.getFullYear(), today.getMonth(), today.getDate() - (DAY_COUNT - 1 - index));
    return { weekday: day.getDay(), total: totals.get(DateTimeHelper.toDateString(day)) ?? 0 };
  });
}

const roundValueUp = (value: number) => Math.ceil(value / 10) * 10;

/** The top of the y-axis: a multiple of ten, at least 25 % above the largest value. */
export const calculateMaxValue = (values: number[]) => roundValueUp(Math.max(...values) * 1.25) || 10;

/** The labels of the y-axis from the top down, without 0: up to five multiples of ten. */
export const calculateYAxisValues = (maxValue: number) => [
  ...new Set([5, 4, 3, 2, 1].map((step) => roundValueUp((maxValue / 5) * step))),
];

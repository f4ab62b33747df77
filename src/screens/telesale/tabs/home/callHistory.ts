import type { CallsSummaryItem } from "../../../../api/records/home";
import { DateTimeHelper } from "../../../../helpers/DateTimeHelper";

export interface DayCalls {
  /** 0 is Sunday. */
  weekday: number;
  total: number;
}

const days = 7;

/**
 * A date without a zone names a day of the agent's calendar. Phones do not read all such dates, and take
 * some for UTC.
 */
const dayOf = (date: string) =>
  /^\d{4}-\d\d-\d\d(?=$| )/.exec(date)?.[0] ?? DateTimeHelper.toDateString(new Date(date));

/** The calls of each of the last seven days, today last; a day that the server leaves out had none. */
export function lastDays(summary: CallsSummaryItem[], today: Date): DayCalls[] {
  const totals = new Map(summary.map(({ date, total }) => [dayOf(date), total]));
  return Array.from({ length: days }, (_, index) => {
    const day = new Date(today.getFullYear(), today.getMonth(), today.getDate() - (days - 1 - index));
    return { weekday: day.getDay(), total: totals.get(DateTimeHelper.toDateString(day)) ?? 0 };
  });
}

const roundValueUp = (value: number) => Math.ceil(value / 10) * 10;

/** The top of the scale: tens above the largest value, with some air. */
export const calculateMaxValue = (values: number[]) => roundValueUp(Math.max(...values) * 1.25) || 10;

/** The values that the scale names, from the top down: up to five different tens. */
export const calculateYAxisValues = (maxValue: number) => [
  ...new Set([5, 4, 3, 2, 1].map((step) => roundValueUp((maxValue / 5) * step))),
];

import type { CorvexLanguage, CorvexTextKey } from "../languages/CorvexLanguage";

// In seconds.
const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const MONTH = 30 * DAY;
const YEAR = 12 * MONTH;

interface Unit {
  /** The unit is used if the time difference is smaller than this number of seconds. */
  limit: number;
  seconds: number;
  singular: CorvexTextKey;
  plural: CorvexTextKey;
}

const units: readonly Unit[] = [
  { limit: MINUTE, seconds: 1, singular: "FROM_NOW_SECOND_TEXT", plural: "FROM_NOW_SECOND_MANY_TEXT" },
  { limit: HOUR, seconds: MINUTE, singular: "FROM_NOW_MINUTE_TEXT", plural: "FROM_NOW_MINUTE_MANY_TEXT" },
  { limit: DAY, seconds: HOUR, singular: "FROM_NOW_HOUR_TEXT", plural: "FROM_NOW_HOUR_MANY_TEXT" },
  { limit: MONTH, seconds: DAY, singular: "FROM_NOW_DAY_TEXT", plural: "FROM_NOW_DAY_MANY_TEXT" },
  { limit: YEAR, seconds: MONTH, singular: "FROM_NOW_MONTH_TEXT", plural: "FROM_NOW_MONTH_MANY_TEXT" },
  { limit: Infinity, seconds: YEAR, singular: "FROM_NOW_YEAR_TEXT", plural: "FROM_NOW_YEAR_MANY_TEXT" },
];

/** The time relative to `now`, such as "5 minutes ago" or "in 2 days". Both are in milliseconds. */
export function fromNow(time: number, now: number, { getText }: CorvexLanguage): string {
  const isFuture = time > now;
  const differenceSeconds = Math.round(Math.abs(time - now) / 1000);
  const unit = units.find(({ limit }) => differenceSeconds < limit);
  if (!unit) return "";
  const count = Math.round(differenceSeconds / unit.seconds);
  const amount = `${count} ${getText(count > 1 ? unit.plural : unit.singular)}`;
  return isFuture
    ? `${getText("FROM_NOW_FUTURE_TEXT")} ${amount}`
    : `${amount} ${getText("FROM_NOW_PAST_TEXT")}`;
}

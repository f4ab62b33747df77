import { formatDate, inLargestUnit, pad } from "kit/sdk/dates";
import type { TextTable } from "../languages/TextTables";

/** One of a unit, and several. */
const units = {
  SECOND: ["COMMON_FROM_NOW_SECOND_TEXT", "COMMON_FROM_NOW_SECOND_MANY_TEXT"],
  MINUTE: ["COMMON_FROM_NOW_MINUTE_TEXT", "COMMON_FROM_NOW_MINUTE_MANY_TEXT"],
  HOUR: ["COMMON_FROM_NOW_HOUR_TEXT", "COMMON_FROM_NOW_HOUR_MANY_TEXT"],
  DAY: ["COMMON_FROM_NOW_DAY_TEXT", "COMMON_FROM_NOW_DAY_MANY_TEXT"],
  MONTH: ["COMMON_FROM_NOW_MONTH_TEXT", "COMMON_FROM_NOW_MONTH_MANY_TEXT"],
  YEAR: ["COMMON_FROM_NOW_YEAR_TEXT", "COMMON_FROM_NOW_YEAR_MANY_TEXT"],
} as const;

/** Dates and times as texts, in the device's own time. */
export const DateTimeHelper = {
  pad,

  format: formatDate,

  /** A moment in seconds, for a list. One word, so that a narrow line does not part the time from its date. */
  toListText: (seconds: number, texts: TextTable): string =>
    formatDate(new Date(seconds * 1000), texts.DATE_FORMAT_DATE_TIME_NUMBERS).replace(" ", "\u00A0"),

  /** As pickers, appointments and the servers write a day. */
  toDateString: (date: Date): string => formatDate(date, "YYYY-MM-DD"),

  toTimeString: (date: Date): string => formatDate(date, "HH:mm"),

  toDateTimeString: (date: Date): string => formatDate(date, "YYYY/MM/DD HH:mm:ss"),

  /** Minutes and seconds of a call, a recording or a video; an hour is 60 minutes. */
  toClockString: (seconds: number): string =>
    `${pad(Math.floor(seconds / 60))}:${pad(Math.floor(seconds % 60))}`,

  /** "2 hours" */
  toDurationText(seconds: number, texts: TextTable): string {
    const { count, unit } = inLargestUnit(seconds);
    const [one, many] = units[unit];
    return `${count} ${texts[count > 1 ? many : one]}`;
  },

  /** "in 2 hours" or "2 hours ago"; both times in milliseconds. */
  toFromNowText(time: number, now: number, texts: TextTable): string {
    const duration = DateTimeHelper.toDurationText(Math.round(Math.abs(time - now) / 1000), texts);
    return time > now
      ? `${texts.COMMON_FROM_NOW_FUTURE_TEXT} ${duration}`
      : `${duration} ${texts.COMMON_FROM_NOW_PAST_TEXT}`;
  },
};

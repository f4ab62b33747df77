import { formatDate, inLargestUnit, pad } from "kit/sdk/dates";
import type { TextTable } from "../languages/TextTables";

/** The text keys of each unit, in singular and plural. */
const units = {
  SECOND: ["COMMON_FROM_NOW_SECOND_TEXT", "COMMON_FROM_NOW_SECOND_MANY_TEXT"],
  MINUTE: ["COMMON_FROM_NOW_MINUTE_TEXT", "COMMON_FROM_NOW_MINUTE_MANY_TEXT"],
  HOUR: ["COMMON_FROM_NOW_HOUR_TEXT", "COMMON_FROM_NOW_HOUR_MANY_TEXT"],
  DAY: ["COMMON_FROM_NOW_DAY_TEXT", "COMMON_FROM_NOW_DAY_MANY_TEXT"],
  MONTH: ["COMMON_FROM_NOW_MONTH_TEXT", "COMMON_FROM_NOW_MONTH_MANY_TEXT"],
  YEAR: ["COMMON_FROM_NOW_YEAR_TEXT", "COMMON_FROM_NOW_YEAR_MANY_TEXT"],
} as const;

/** Formats dates and times in the device's time zone. */
export const DateTimeHelper = {
  pad,

  format: formatDate,

  /**
   * The date and time of a list item, from seconds since 1970. Uses a non-breaking space, so that narrow lists do not
   * wrap between time and date.
   */
  toListText: (seconds: number, texts: TextTable): string =>
    formatDate(new Date(seconds * 1000), texts.DATE_FORMAT_DATE_TIME_NUMBERS).replace(" ", "\u00A0"),

  /** The date in the format that pickers, appointments and the servers use. */
  toDateString: (date: Date): string => formatDate(date, "YYYY-MM-DD"),

  toTimeString: (date: Date): string => formatDate(date, "HH:mm"),

  toDateTimeString: (date: Date): string => formatDate(date, "YYYY/MM/DD HH:mm:ss"),

  /** The duration of a call, a recording or a video in minutes and seconds. An hour is "60:00". */
  toClockString: (seconds: number): string =>
    `${pad(Math.floor(seconds / 60))}:${pad(Math.floor(seconds % 60))}`,

  /** For example "2 hours". */
  toDurationText(seconds: number, texts: TextTable): string {
    const { count, unit } = inLargestUnit(seconds);
    const [singular, plural] = units[unit];
    return `${count} ${texts[count > 1 ? plural : singular]}`;
  },

  /** For example "in 2 hours" or "2 hours ago". Both times are in milliseconds since 1970. */
  toFromNowText(time: number, now: number, texts: TextTable): string {
    const duration = DateTimeHelper.toDurationText(Math.round(Math.abs(time - now) / 1000), texts);
    return time > now
      ? `${texts.COMMON_FROM_NOW_FUTURE_TEXT} ${duration}`
      : `${duration} ${texts.COMMON_FROM_NOW_PAST_TEXT}`;
  },
};

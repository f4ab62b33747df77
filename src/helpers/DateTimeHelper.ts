import { dateParts, pad, timeParts, toDateString, toTimeString } from "kit/platform/input/pickedDates";

/** Texts in the device's own time: pickers and appointments write dates with "-", lists with "/". */
export const DateTimeHelper = {
  pad,
  /** Writes a date by a pattern of the text tables, made of YYYY, MM, DD, HH and mm. */
  format(date: Date, pattern: string): string {
    const [year, month, day] = dateParts(date);
    const [hours, minutes] = timeParts(date);
    const parts: Record<string, unknown> = { YYYY: year, MM: month, DD: day, HH: hours, mm: minutes };
    return pattern.replace(/YYYY|MM|DD|HH|mm/g, (part) => String(parts[part]));
  },
  toDateString,
  toTimeString,
  toDateTimeString: (date: Date): string =>
    `${dateParts(date).join("/")} ${[...timeParts(date), pad(date.getSeconds())].join(":")}`,
  /** Minutes and seconds of a recording or a video; an hour is 60 minutes. */
  toClockString: (seconds: number): string =>
    `${pad(Math.floor(seconds / 60))}:${pad(Math.floor(seconds % 60))}`,
};

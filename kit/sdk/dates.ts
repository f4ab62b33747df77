export const pad = (value: number): string => (value < 10 ? `0${value}` : `${value}`);

/** Formats a date in the device's time zone. The pattern may contain YYYY, MM, DD, HH, mm and ss. */
export function formatDate(date: Date, pattern: string): string {
  const parts: Record<string, string | number> = {
    YYYY: date.getFullYear(),
    MM: pad(date.getMonth() + 1),
    DD: pad(date.getDate()),
    HH: pad(date.getHours()),
    mm: pad(date.getMinutes()),
    ss: pad(date.getSeconds()),
  };
  return pattern.replace(/YYYY|MM|DD|HH|mm|ss/g, (part) => String(parts[part]));
}

const minute = 60;
const hour = 60 * minute;
const day = 24 * hour;
const month = 30 * day;
const year = 12 * month;

const units = [
  { name: "SECOND", seconds: 1, below: minute },
  { name: "MINUTE", seconds: minute, below: hour },
  { name: "HOUR", seconds: hour, below: day },
  { name: "DAY", seconds: day, below: month },
  { name: "MONTH", seconds: month, below: year },
  { name: "YEAR", seconds: year, below: Number.POSITIVE_INFINITY },
] as const;

/** Rounds a duration to the largest unit that it contains at least once: 5400 seconds are 2 hours. */
export function inLargestUnit(seconds: number) {
  const unit = units.find(({ below }) => seconds < below) ?? units[5];
  return { count: Math.round(seconds / unit.seconds), unit: unit.name };
}

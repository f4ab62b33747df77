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

const secondsPerMinute = 60;
const secondsPerHour = 60 * secondsPerMinute;
const secondsPerDay = 24 * secondsPerHour;
const secondsPerMonth = 30 * secondsPerDay;
const secondsPerYear = 12 * secondsPerMonth;

const units = [
  { name: "SECOND", seconds: 1, below: secondsPerMinute },
  { name: "MINUTE", seconds: secondsPerMinute, below: secondsPerHour },
  { name: "HOUR", seconds: secondsPerHour, below: secondsPerDay },
  { name: "DAY", seconds: secondsPerDay, below: secondsPerMonth },
  { name: "MONTH", seconds: secondsPerMonth, below: secondsPerYear },
  { name: "YEAR", seconds: secondsPerYear, below: Number.POSITIVE_INFINITY },
] as const;

/** Rounds a duration to the largest unit that it contains at least once: 5400 seconds are 2 hours. */
export function inLargestUnit(seconds: number) {
  const unit = units.find(({ below }) => seconds < below) ?? units[5];
  return { count: Math.round(seconds / unit.seconds), unit: unit.name };
}

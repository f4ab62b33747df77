const numbersOf = (text: string, separator: string) => text.split(separator).map(Number);

/** The same time on the calendar day that the text "YYYY-MM-DD" names, in the device's own time zone. */
export function withDate(date: Date, text: string): Date {
  const [year, month, day] = numbersOf(text, "-");
  const picked = new Date(date);
  picked.setFullYear(year ?? Number.NaN, (month ?? Number.NaN) - 1, day);
  return Number.isNaN(picked.getTime()) ? date : picked;
}

/** The same day at the time that the text "HH:MM" names. */
export function withTime(date: Date, text: string): Date {
  const [hours, minutes] = numbersOf(text, ":");
  const picked = new Date(date);
  picked.setHours(hours ?? Number.NaN, minutes);
  return Number.isNaN(picked.getTime()) ? date : picked;
}

export const atMidnight = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate());

/** The date itself, or the nearest one that may be chosen. */
export function withinLimits(date: Date, earliest?: Date, latest?: Date): Date {
  if (earliest && date < earliest) return earliest;
  if (latest && date > latest) return latest;
  return date;
}

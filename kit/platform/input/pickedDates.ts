const parseNumbers = (text: string, separator: string) => text.split(separator).map(Number);

/**
 * Returns `date` with the year, month and day of a text "YYYY-MM-DD", in the time zone of the device. If the text is
 * invalid, returns `date` unchanged.
 */
export function withDate(date: Date, text: string): Date {
  const [year, month, day] = parseNumbers(text, "-");
  const pickedDate = new Date(date);
  pickedDate.setFullYear(year ?? Number.NaN, (month ?? Number.NaN) - 1, day);
  return Number.isNaN(pickedDate.getTime()) ? date : pickedDate;
}

/** Returns `date` with the time of a text "HH:MM". If the text is invalid, returns `date` unchanged. */
export function withTime(date: Date, text: string): Date {
  const [hours, minutes] = parseNumbers(text, ":");
  const pickedDate = new Date(date);
  pickedDate.setHours(hours ?? Number.NaN, minutes);
  return Number.isNaN(pickedDate.getTime()) ? date : pickedDate;
}

export const atMidnight = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate());

/** Clamps the date to the limits. */
export function clampDate(date: Date, earliest?: Date, latest?: Date): Date {
  if (earliest && date < earliest) return earliest;
  if (latest && date > latest) return latest;
  return date;
}

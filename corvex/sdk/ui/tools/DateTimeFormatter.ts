type Time = number | string | Date | null | undefined;

/** Returns null if the time is missing or invalid. */
const toDate = (time: Time) => {
  const date = time ? new Date(time) : null;
  return date && !Number.isNaN(date.getTime()) ? date : null;
};

/** Formats times in the device's time zone, with a 24-hour clock. */
export class DateTimeFormatter {
  readonly pad = (value: number): string => (value < 10 ? `0${value}` : String(value));

  /** The current date and time, for file names. */
  readonly currentDatetimeString = (separator: string): string => {
    const now = new Date();
    const parts = [now.getMonth() + 1, now.getDate(), now.getHours(), now.getMinutes(), now.getSeconds()];
    return [now.getFullYear(), ...parts.map(this.pad)].join(separator);
  };

  /** Returns the hours and minutes, such as "08:05". Empty if the time is missing or invalid. */
  readonly toTimeString = (time: Time): string => {
    const date = toDate(time);
    return date ? [date.getHours(), date.getMinutes()].map(this.pad).join(":") : "";
  };

  /** Returns the date, such as "2019/03/05". Empty if the time is missing or invalid. */
  readonly toDayString = (time: Time): string => {
    const date = toDate(time);
    return date
      ? [date.getFullYear(), this.pad(date.getMonth() + 1), this.pad(date.getDate())].join("/")
      : "";
  };

  /**
   * Formats a time with a pattern: "DD.MM, H:mm" results in "05.03, 8:05". Replaces only the first occurrence of each
   * placeholder, even within a word.
   */
  readonly formatDate = (time: Time, pattern: string): string => {
    const date = toDate(time);
    if (!date) return "";
    const year = String(date.getFullYear());
    const parts = {
      M: date.getMonth() + 1,
      D: date.getDate(),
      H: date.getHours(),
      m: date.getMinutes(),
      s: date.getSeconds(),
    };
    return Object.entries(parts).reduce(
      (text, [placeholder, value]) =>
        text.replace(placeholder + placeholder, this.pad(value)).replace(placeholder, String(value)),
      pattern.replace("YYYY", year).replace("YY", year.slice(-2)).replace("Y", year),
    );
  };
}

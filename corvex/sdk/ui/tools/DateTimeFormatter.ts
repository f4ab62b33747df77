type Time = number | string | Date | null | undefined;

/** The time as a date, or null when it is missing or none. */
const dateOf = (time: Time) => {
  const date = time ? new Date(time) : null;
  return date && !Number.isNaN(date.getTime()) ? date : null;
};

/** Times as texts, in the device's time zone and with 24 hours. */
export class DateTimeFormatter {
  readonly pad = (value: number): string => (value < 10 ? `0${value}` : String(value));

  /** The present moment, for the names of files. */
  readonly currentDatetimeString = (separator: string): string => {
    const now = new Date();
    const parts = [now.getMonth() + 1, now.getDate(), now.getHours(), now.getMinutes(), now.getSeconds()];
    return [now.getFullYear(), ...parts.map(this.pad)].join(separator);
  };

  /** Such as "08:05". */
  readonly toTimeString = (time: Time): string => {
    const date = dateOf(time);
    return date ? [date.getHours(), date.getMinutes()].map(this.pad).join(":") : "";
  };

  /** Such as "2019/03/05". */
  readonly toDayString = (time: Time): string => {
    const date = dateOf(time);
    return date
      ? [date.getFullYear(), this.pad(date.getMonth() + 1), this.pad(date.getDate())].join("/")
      : "";
  };
}

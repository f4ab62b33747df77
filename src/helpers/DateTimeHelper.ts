const pad = (value: number): string => (value < 10 ? `0${value}` : `${value}`);

const dateParts = (date: Date) => [date.getFullYear(), pad(date.getMonth() + 1), pad(date.getDate())];
const timeParts = (date: Date) => [pad(date.getHours()), pad(date.getMinutes())];

/** Texts in the device's own time: pickers and appointments write dates with "-", lists with "/". */
export const DateTimeHelper = {
  pad,
  toDateString: (date: Date): string => dateParts(date).join("-"),
  toTimeString: (date: Date): string => timeParts(date).join(":"),
  toDateTimeString: (date: Date): string =>
    `${dateParts(date).join("/")} ${[...timeParts(date), pad(date.getSeconds())].join(":")}`,
  /** Minutes and seconds of a recording or a video; an hour is 60 minutes. */
  toClockString: (seconds: number): string =>
    `${pad(Math.floor(seconds / 60))}:${pad(Math.floor(seconds % 60))}`,
};

import { DomainConstants } from "../../../constants/DomainConstants";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import type { TextTable } from "../../../languages/TextTables";
import type { CallResultInputs } from "./CallResult";
import type { FormText } from "./useFormTexts";

const minute = 60;
const hour = 60 * minute;
const day = 24 * hour;
const month = 30 * day;
const year = 12 * month;

/** Stands for a date and time of the agent's own in the list of call-again times. */
export const customCallAgain = -1;

const units = [
  { below: minute, seconds: 1, name: "SECOND" },
  { below: hour, seconds: minute, name: "MINUTE" },
  { below: day, seconds: hour, name: "HOUR" },
  { below: month, seconds: day, name: "DAY" },
  { below: year, seconds: month, name: "MONTH" },
  { below: Number.POSITIVE_INFINITY, seconds: year, name: "YEAR" },
] as const;

type ChosenTime = Pick<CallResultInputs, "callAgainSelectedDate" | "callAgainSelectedTime">;

export function getCallAfterTimeString(
  seconds: number,
  { callAgainSelectedDate: date, callAgainSelectedTime: time }: ChosenTime,
  texts: TextTable,
  text: FormText,
): string {
  if (seconds === DomainConstants.JOB_CALL_RESULT_CALL_AGAIN_YES) {
    return text("JOB_RESULT_CALL_AGAIN_UNKNOWN_TEXT");
  }
  if (seconds === customCallAgain) {
    return date && time
      ? `${DateTimeHelper.toDateString(date)} ${DateTimeHelper.toTimeString(time)}`
      : text("JOB_RESULT_CALL_AGAIN_CUSTOM_TEXT");
  }
  const unit = units.find(({ below }) => seconds < below) ?? units[5];
  const count = Math.round(seconds / unit.seconds);
  return `${count} ${texts[`COMMON_FROM_NOW_${unit.name}_${count > 1 ? "MANY_TEXT" : "TEXT"}`]}`;
}

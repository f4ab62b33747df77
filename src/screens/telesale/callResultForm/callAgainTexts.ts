/*
 * Turns a choice of when to call again into the text shown for it. Two values have a special
 * meaning and must be handled before the rest, which are durations in seconds.
 */
import { DomainConstants } from "../../../constants/DomainConstants";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import type { TextTable } from "../../../languages/TextTables";
import type { CallResultInputs } from "./CallResult";
import type { FormTexts } from "./jobCallFormTexts";

/** The value of the option "choose a date and time" in the list of times to call again. */
export const customCallAgain = -1;

type ChosenTime = Pick<CallResultInputs, "callAgainSelectedDate" | "callAgainSelectedTime">;

export function getCallAfterTimeString(
  seconds: number,
  { callAgainSelectedDate: date, callAgainSelectedTime: time }: ChosenTime,
  texts: TextTable,
  text: FormTexts,
): string {
  if (seconds === DomainConstants.JOB_CALL_RESULT_CALL_AGAIN_YES) {
    return text.callAgain.unknown;
  }
  // Both parts are needed: with only a date or only a time chosen, the general text of the option
  // remains.
  if (seconds === customCallAgain) {
    return date && time
      ? `${DateTimeHelper.toDateString(date)} ${DateTimeHelper.toTimeString(time)}`
      : text.callAgain.custom;
  }
  // An ordinary delay, such as the 3600 seconds preselected by `jobCallVariant`.
  return DateTimeHelper.toDurationText(seconds, texts);
}

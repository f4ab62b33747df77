import type { CallCenterCallEntry } from "../../../api/records/callCenter";
import { CallConstants } from "../../../constants/CallConstants";
import type { TextTable } from "../../../languages/TextTables";

const {
  CALL_TYPE_OUTBOUND: outbound,
  CALL_STATUS_SUCCESS: success,
  CALL_STATUS_ANSWERED: answered,
  CALL_STATUS_NOT_ANSWER: notAnswered,
  CALL_STATUS_TIMEOUT: timeout,
  CALL_STATUS_HANGUP: hangup,
  CALL_STATUS_REJECT: reject,
  CALL_STATUS_MISSED: missed,
} = CallConstants;

const isOneOf = (status: string, ...statuses: string[]) => statuses.includes(status);

export const isOutbound = ({ type }: Pick<CallCenterCallEntry, "type">) => type === outbound;

/** The customer's phone number: the called number of an outgoing call, the caller's number of an incoming call. */
export const getCustomerNumber = (call: Pick<CallCenterCallEntry, "type" | "from" | "to">) =>
  isOutbound(call) ? call.to : call.from;

export function getCallIcon(call: Pick<CallCenterCallEntry, "type" | "status">) {
  const { status } = call;
  if (isOutbound(call)) {
    if (isOneOf(status, success, answered)) return "IMAGE_CALL_OUT_GREEN";
    return status === notAnswered ? "IMAGE_CALL_OUT_YELLOW" : "IMAGE_CALL_OUT_RED";
  }
  if (isOneOf(status, success, answered)) return "IMAGE_CALL_IN_GREEN";
  return isOneOf(status, timeout, hangup) ? "IMAGE_CALL_IN_YELLOW" : "IMAGE_CALL_IN_RED";
}

/**
 * How the call ended, which determines the colour of the number. null for all other statuses, for example during the
 * call.
 */
export function getCallOutcome(status: string): "SUCCESS" | "NOT_ANSWER" | "UNSUCCESS" | null {
  if (isOneOf(status, success, answered)) return "SUCCESS";
  if (isOneOf(status, notAnswered, timeout, hangup)) return "NOT_ANSWER";
  return isOneOf(status, reject, missed) ? "UNSUCCESS" : null;
}

/** The outcome as a text, for screen readers. */
export function getOutcomeText(texts: TextTable, status: string): string | undefined {
  switch (getCallOutcome(status)) {
    case "SUCCESS":
      return texts.CALL_CENTER_CALLIN_HISTORY_CALL_STATUS_SUCCESS_TEXT;
    case "NOT_ANSWER":
      return texts.CALL_CENTER_CALLIN_HISTORY_CALL_STATUS_NOT_ANSWER_TEXT;
    case "UNSUCCESS":
      return status === missed
        ? texts.TELESALE_CALL_CALL_CENTER_FILTER_BUTTON_MISS_CALLS_TITLE_TEXT
        : texts.CALL_CENTER_CALLIN_HISTORY_CALL_STATUS_REJECT_TEXT;
    default:
      return undefined;
  }
}

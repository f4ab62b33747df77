import { DomainConstants } from "../../../constants/DomainConstants";
import type { TextTable } from "../../../languages/TextTables";

export interface CallOutcome {
  text: keyof TextTable;
  /** Determines the colour of the text. */
  kind: "SUCCESS" | "UNSUCCESS" | "UNKNOWN";
}

const outcomesByStatus: Readonly<Record<string, CallOutcome>> = {
  [DomainConstants.JOB_CALL_RESULT_STATUS_BUSY]: {
    text: "CALL_CENTER_CALLOUT_HISTORY_CONVERSATION_STATUS_BUSY_TEXT",
    kind: "UNSUCCESS",
  },
  [DomainConstants.JOB_CALL_RESULT_STATUS_CAN_TALK]: {
    text: "CALL_CENTER_CALLOUT_HISTORY_CONVERSATION_STATUS_CAN_TALK_TEXT",
    kind: "SUCCESS",
  },
  [DomainConstants.JOB_CALL_RESULT_STATUS_NO_SIGNAL]: {
    text: "CALL_CENTER_CALLOUT_HISTORY_CONVERSATION_STATUS_NO_SIGNAL_TEXT",
    kind: "UNSUCCESS",
  },
  [DomainConstants.JOB_CALL_RESULT_STATUS_NO_NEED]: {
    text: "CALL_CENTER_CALLOUT_HISTORY_CONVERSATION_STATUS_NO_NEED_TEXT",
    kind: "UNSUCCESS",
  },
  [DomainConstants.JOB_CALL_RESULT_STATUS_REJECT]: {
    text: "CALL_CENTER_CALLOUT_HISTORY_CONVERSATION_STATUS_REJECT_TEXT",
    kind: "UNSUCCESS",
  },
};

/**
 * The result of a call to the contact, as recorded by the agent. If `status` is null, the agent has recorded none, and
 * the result is shown as "Unknown". Returns null if this version of the application does not know the status.
 */
export function getConversationOutcome(status: string | null | undefined): CallOutcome | null {
  if (status === null) {
    return { text: "CALL_CENTER_CALLOUT_HISTORY_CONVERSATION_STATUS_UNKNOWN_TEXT", kind: "UNKNOWN" };
  }
  return outcomesByStatus[status ?? ""] ?? null;
}

/** How a call from the contact ended. */
export function getCallOutcome(status: string | null | undefined): CallOutcome {
  switch (status) {
    case DomainConstants.JOB_CALL_STATUS_SUCCESS:
      return { text: "CALL_CENTER_CALLIN_HISTORY_CALL_STATUS_SUCCESS_TEXT", kind: "SUCCESS" };
    case DomainConstants.JOB_CALL_STATUS_REJECT:
      return { text: "CALL_CENTER_CALLIN_HISTORY_CALL_STATUS_REJECT_TEXT", kind: "UNSUCCESS" };
    case DomainConstants.JOB_CALL_STATUS_NOT_ANSWER:
      return { text: "CALL_CENTER_CALLIN_HISTORY_CALL_STATUS_NOT_ANSWER_TEXT", kind: "UNSUCCESS" };
    case DomainConstants.JOB_CALL_STATUS_CANCEL:
      return { text: "CALL_CENTER_CALLIN_HISTORY_CALL_STATUS_CANCEL_TEXT", kind: "UNKNOWN" };
    default:
      return { text: "CALL_CENTER_CALLIN_HISTORY_CALL_STATUS_UNKNOWN_TEXT", kind: "UNKNOWN" };
  }
}

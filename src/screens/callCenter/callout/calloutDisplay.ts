import type { CallWording } from "../../../common/calls/callWording";
import { CallConstants } from "../../../constants/CallConstants";
import type { CallEnd } from "../../../services/calls/callEnds";
import type { LineCallSnapshot } from "../../../services/calls/lineCallStates";

const stopped = { text: "CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_STOPPED_TEXT", tone: "ended" } as const;
const failed = { text: "CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_ERROR_TEXT", tone: "error" } as const;

export const calloutWording: CallWording = {
  free: "CALL_CENTER_CALLOUT_INFORMATION_START_CALL_BUTTON_TITLE_TEXT",
  connecting: "CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_CONNECTING_TEXT",
  ringing: "CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_RINGING_TEXT",
  ends: {
    refused: { text: "CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_REJECTED_TEXT", tone: "rejected" },
    notAnswered: {
      text: "CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_NOT_ANSWERED_TEXT",
      tone: "notAnswered",
    },
    invalid: failed,
    failed,
    notPlaced: failed,
    cancelled: stopped,
    hungUp: stopped,
    ended: stopped,
  },
};

/** The status to report to the server, by how the call ended. null: calls that were not placed are not reported. */
export const reportedStatuses: Readonly<Record<CallEnd, string | null>> = {
  refused: CallConstants.CALL_STATUS_REJECT,
  notAnswered: CallConstants.CALL_STATUS_NOT_ANSWER,
  invalid: CallConstants.CALL_STATUS_ERROR,
  failed: CallConstants.CALL_STATUS_ERROR,
  notPlaced: null,
  cancelled: CallConstants.CALL_STATUS_TERMINATED,
  hungUp: CallConstants.CALL_STATUS_TERMINATED,
  ended: CallConstants.CALL_STATUS_END,
};

/** Whether there is a call. Also true for two seconds after it, while the screen shows how it ended. */
export const isInCall = ({ state, isEndShown }: LineCallSnapshot) => state !== "free" || isEndShown;

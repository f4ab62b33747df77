import type { CallTone } from "../../../../common/calls/useCallTone";
import { DateTimeHelper } from "../../../../helpers/DateTimeHelper";
import type { TextTable } from "../../../../languages/TextTables";
import type { CallEnd } from "../../../../services/calls/callEnds";
import type { LineCallSnapshot } from "../../../../services/calls/lineCallStates";

/** What the Call button says of an end for a moment, and the tone that goes with it. */
const ends: Record<CallEnd, { text: keyof TextTable; tone: CallTone | null }> = {
  refused: { text: "TELESALE_CALL_RESULT_CALL_STATUS_REJECTED_TEXT", tone: "rejected" },
  notAnswered: { text: "TELESALE_CALL_RESULT_CALL_STATUS_NOT_ANSWERED_TEXT", tone: "notAnswered" },
  invalid: { text: "TELESALE_CALL_RESULT_CALL_STATUS_ERROR_TEXT", tone: "error" },
  failed: { text: "TELESALE_CALL_RESULT_CALL_STATUS_ERROR_TEXT", tone: "error" },
  notPlaced: { text: "TELESALE_CALL_RESULT_CALL_STATUS_ERROR_TEXT", tone: null },
  cancelled: { text: "TELESALE_CALL_RESULT_CALL_STATUS_STOPPED_TEXT", tone: "ended" },
  hungUp: { text: "TELESALE_CALL_RESULT_CALL_STATUS_STOPPED_TEXT", tone: "ended" },
  ended: { text: "TELESALE_CALL_RESULT_CALL_STATUS_STOPPED_TEXT", tone: null },
};

const newEnd = ({ end, endIsNew }: LineCallSnapshot) => (end && endIsNew ? ends[end] : null);

/** What the Call button says: how the call goes, or "Call". */
export function getCallButtonTitleText(texts: TextTable, line: LineCallSnapshot): string {
  const end = newEnd(line);
  if (end) return texts[end.text];
  if (line.state === "free") return texts.TELESALE_CALL_RESULT_CALL_BUTTON_TITLE_TEXT;
  if (line.state === "ringing") return texts.TELESALE_CALL_RESULT_CALL_STATUS_RINGING_TEXT;
  if (line.state === "talking") return DateTimeHelper.toClockString(line.talkTime);
  return texts.TELESALE_CALL_RESULT_CALL_STATUS_CONNECTING_TEXT;
}

/** What a screen reader says as the call goes on: never the running time. Empty while there is nothing to say. */
export function getSpokenState(texts: TextTable, line: LineCallSnapshot): string {
  if (line.state === "talking") return texts.SPOKEN_CONNECTED_TEXT;
  return line.state === "free" && !newEnd(line) ? "" : getCallButtonTitleText(texts, line);
}

export const getAudioSource = (line: LineCallSnapshot): CallTone | null => newEnd(line)?.tone ?? null;

import type { CallTone } from "../../../common/calls/useCallTone";
import { CallConstants } from "../../../constants/CallConstants";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import type { TextTable } from "../../../languages/TextTables";
import type { CallEnd } from "../../../services/calls/callEnds";
import type { LineCallSnapshot } from "../../../services/calls/lineCallStates";

const stopped = "CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_STOPPED_TEXT";
const failed = "CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_ERROR_TEXT";

/** What the call button says of an end for a moment, the tone that goes with it, and what the server is told. */
export const calloutEnds: Readonly<
  Record<CallEnd, { text: keyof TextTable; tone: CallTone; action: string | null }>
> = {
  refused: {
    text: "CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_REJECTED_TEXT",
    tone: "rejected",
    action: CallConstants.CALL_STATUS_REJECT,
  },
  notAnswered: {
    text: "CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_NOT_ANSWERED_TEXT",
    tone: "notAnswered",
    action: CallConstants.CALL_STATUS_NOT_ANSWER,
  },
  invalid: { text: failed, tone: "error", action: CallConstants.CALL_STATUS_ERROR },
  failed: { text: failed, tone: "error", action: CallConstants.CALL_STATUS_ERROR },
  // The server knows nothing of a call that was never placed.
  notPlaced: { text: failed, tone: "error", action: null },
  cancelled: { text: stopped, tone: "ended", action: CallConstants.CALL_STATUS_TERMINATED },
  hungUp: { text: stopped, tone: "ended", action: CallConstants.CALL_STATUS_TERMINATED },
  ended: { text: stopped, tone: "ended", action: CallConstants.CALL_STATUS_END },
};

const newEnd = ({ end, endIsNew }: LineCallSnapshot) => (end && endIsNew ? calloutEnds[end] : null);

/** Also for the moment in which the screen says how the last call ended. */
export const isInCall = ({ state, endIsNew }: LineCallSnapshot) => state !== "free" || endIsNew;

/** What the call button says: how the call goes, or "Call". */
export function getCallButtonTitleText(texts: TextTable, line: LineCallSnapshot): string {
  const end = newEnd(line);
  if (end) return texts[end.text];
  if (line.state === "free") return texts.CALL_CENTER_CALLOUT_INFORMATION_START_CALL_BUTTON_TITLE_TEXT;
  if (line.state === "ringing") return texts.CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_RINGING_TEXT;
  if (line.state === "talking") return DateTimeHelper.toClockString(line.talkTime);
  return texts.CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_CONNECTING_TEXT;
}

/** What a screen reader says as the call goes on: never the running time. Empty while there is nothing to say. */
export function getSpokenState(texts: TextTable, line: LineCallSnapshot): string {
  if (line.state === "talking") return texts.SPOKEN_CONNECTED_TEXT;
  return isInCall(line) ? getCallButtonTitleText(texts, line) : "";
}

export const getAudioSource = (line: LineCallSnapshot): CallTone | null => newEnd(line)?.tone ?? null;

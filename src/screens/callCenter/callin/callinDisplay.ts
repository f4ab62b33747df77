import type { CallTone } from "../../../common/calls/useCallTone";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import type { TextTable } from "../../../languages/TextTables";
import type { CallEnd } from "../../../services/calls/callEnds";
import type { LineCallSnapshot } from "../../../services/calls/lineCallStates";

/** The texts for calls that ended unanswered. All other calls that have ended are shown as "Stopped". */
const endTexts: Partial<Record<CallEnd, keyof TextTable>> = {
  refused: "CALL_CENTER_CALLIN_CALL_STATUS_REJECTED_TEXT",
  cancelled: "CALL_CENTER_CALLIN_CALL_STATUS_RINGING_STOP_TEXT",
  notAnswered: "CALL_CENTER_CALLIN_CALL_STATUS_NOT_ANSWER_TEXT",
};

/** The state of the call for screen readers, without the running time. */
export function getSpokenState(texts: TextTable, { state, end }: LineCallSnapshot): string {
  if (state === "ringing") return texts.CALL_CENTER_CALLIN_CALL_STATUS_RINGING_TEXT;
  if (state === "talking") return texts.CALL_CENTER_CALLIN_CALL_STATUS_ANSWERED_TEXT;
  return end ? texts[endTexts[end] ?? "CALL_CENTER_CALLIN_CALL_STATUS_STOP_TEXT"] : "";
}

export function getCallStatusText(texts: TextTable, line: LineCallSnapshot): string {
  const time = line.state === "talking" ? ` (${DateTimeHelper.toClockString(line.talkTime)})` : "";
  return getSpokenState(texts, line) + time;
}

export function getAudioSource({ state, end, isEndShown }: LineCallSnapshot): CallTone | null {
  if (state === "ringing") return "ringing";
  if (!isEndShown) return null;
  return end === "refused" ? "rejected" : "ended";
}

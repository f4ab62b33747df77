import { DateTimeHelper } from "../../helpers/DateTimeHelper";
import type { TextTable } from "../../languages/TextTables";
import type { CallEnd } from "../../services/calls/callEnds";
import type { LineCallSnapshot } from "../../services/calls/lineCallStates";
import type { CallTone } from "./useCallTone";

/** The text keys with which a screen shows the state of its calls. */
export interface CallWording {
  /** While there is no call. */
  free: keyof TextTable;
  connecting: keyof TextTable;
  ringing: keyof TextTable;
  /** The text and the tone for each way in which a call can end. They are used for two seconds after the call. */
  ends: Readonly<Record<CallEnd, { text: keyof TextTable; tone: CallTone | null }>>;
}

const recentEnd = ({ ends }: CallWording, { end, isEndShown }: LineCallSnapshot) =>
  end && isEndShown ? ends[end] : null;

/** The title of the Call button: the state of the call, or "Call" if there is none. */
export function callTitle(texts: TextTable, wording: CallWording, line: LineCallSnapshot): string {
  const end = recentEnd(wording, line);
  if (end) return texts[end.text];
  if (line.state === "free") return texts[wording.free];
  if (line.state === "ringing") return texts[wording.ringing];
  if (line.state === "talking") return DateTimeHelper.toClockString(line.talkTime);
  return texts[wording.connecting];
}

/** The state of the call for screen readers, without the running time. Empty if there is nothing to announce. */
export function spokenCallState(texts: TextTable, wording: CallWording, line: LineCallSnapshot): string {
  if (line.state === "talking") return texts.SPOKEN_CONNECTED_TEXT;
  return line.state === "free" && !recentEnd(wording, line) ? "" : callTitle(texts, wording, line);
}

export const callTone = (wording: CallWording, line: LineCallSnapshot): CallTone | null =>
  recentEnd(wording, line)?.tone ?? null;

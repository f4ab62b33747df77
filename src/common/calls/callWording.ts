import { DateTimeHelper } from "../../helpers/DateTimeHelper";
import type { TextTable } from "../../languages/TextTables";
import type { CallEnd } from "../../services/calls/callEnds";
import type { LineCallSnapshot } from "../../services/calls/lineCallStates";
import type { CallTone } from "./useCallTone";

/** What a screen says of its calls, by the keys of the texts. */
export interface CallWording {
  /** While there is no call. */
  free: keyof TextTable;
  connecting: keyof TextTable;
  ringing: keyof TextTable;
  /** For a moment, with the tone that goes with it. */
  ends: Readonly<Record<CallEnd, { text: keyof TextTable; tone: CallTone | null }>>;
}

const newEnd = ({ ends }: CallWording, { end, endIsNew }: LineCallSnapshot) =>
  end && endIsNew ? ends[end] : null;

/** What the Call button says: how the call goes, or "Call". */
export function callTitle(texts: TextTable, wording: CallWording, line: LineCallSnapshot): string {
  const end = newEnd(wording, line);
  if (end) return texts[end.text];
  if (line.state === "free") return texts[wording.free];
  if (line.state === "ringing") return texts[wording.ringing];
  if (line.state === "talking") return DateTimeHelper.toClockString(line.talkTime);
  return texts[wording.connecting];
}

/** What a screen reader says as the call goes on: never the running time. Empty while there is nothing to say. */
export function spokenCallState(texts: TextTable, wording: CallWording, line: LineCallSnapshot): string {
  if (line.state === "talking") return texts.SPOKEN_CONNECTED_TEXT;
  return line.state === "free" && !newEnd(wording, line) ? "" : callTitle(texts, wording, line);
}

export const callTone = (wording: CallWording, line: LineCallSnapshot): CallTone | null =>
  newEnd(wording, line)?.tone ?? null;

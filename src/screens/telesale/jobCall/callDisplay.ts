/*
 * Binds the shared call wording to the texts and tones of this screen. One table feeds the button
 * title, the spoken state and the tone, so a change to an entry can affect all three.
 */
import type { Call } from "../../../api/records/call";
import { type CallWording, callTitle, callTone, spokenCallState } from "../../../common/calls/callWording";
import type { CallTone } from "../../../common/calls/useCallTone";
import type { TextTable } from "../../../languages/TextTables";
import type { LineCallSnapshot } from "../../../services/calls/lineCallStates";

/**
 * Ends may share a text and still differ in sound: a call that was hung up has a tone, while one
 * that merely ended shows the same text silently. A null tone means that nothing is played.
 */
const wording: CallWording = {
  free: "TELESALE_JOB_CALL_CALL_BUTTON_TITLE_TEXT",
  connecting: "TELESALE_JOB_CALL_CALL_STATUS_CONNECTING_TEXT",
  ringing: "TELESALE_JOB_CALL_CALL_STATUS_RINGING_TEXT",
  ends: {
    refused: { text: "TELESALE_JOB_CALL_CALL_STATUS_REJECTED_TEXT", tone: "rejected" },
    notAnswered: { text: "TELESALE_JOB_CALL_CALL_STATUS_NOT_ANSWERED_TEXT", tone: "notAnswered" },
    invalid: { text: "TELESALE_JOB_CALL_CALL_STATUS_INVALID_TEXT", tone: null },
    failed: { text: "TELESALE_JOB_CALL_CALL_STATUS_ERROR_TEXT", tone: "error" },
    notPlaced: { text: "TELESALE_JOB_CALL_CALL_STATUS_ERROR_TEXT", tone: null },
    cancelled: { text: "TELESALE_JOB_CALL_CALL_STATUS_STOPPED_TEXT", tone: "ended" },
    hungUp: { text: "TELESALE_JOB_CALL_CALL_STATUS_STOPPED_TEXT", tone: "ended" },
    ended: { text: "TELESALE_JOB_CALL_CALL_STATUS_STOPPED_TEXT", tone: null },
  },
};

const isConnecting = ({ state }: LineCallSnapshot) => state === "preparing" || state === "dialling";

/**
 * The title of the Call button: the state of the call. Until the contact's phone rings, it also contains the call ID
 * from the server.
 */
export function getCallButtonTitleText(
  texts: TextTable,
  line: LineCallSnapshot,
  registeredCall: Call | null,
): string {
  // While connecting, call 987 gives "Connecting... 987". Before registration the ID part is
  // blank, and from ringing onwards it is dropped.
  const title = callTitle(texts, wording, line);
  return isConnecting(line) ? `${title} ${registeredCall?.id ?? ""}` : title;
}

export const getSpokenState = (texts: TextTable, line: LineCallSnapshot): string =>
  spokenCallState(texts, wording, line);

export const getAudioSource = (line: LineCallSnapshot): CallTone | null => callTone(wording, line);

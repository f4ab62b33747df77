/*
 * Checks the button title and the spoken text together for the same line state, using the English
 * texts. Each row overrides only the fields that matter to it.
 */
import { TextTables } from "../../../languages/TextTables";
import { type LineCallSnapshot, noCall } from "../../../services/calls/lineCallStates";
import { getCallButtonTitleText, getSpokenState } from "./callDisplay";

const registeredCall = { id: 987 } as never;

test.each<[Partial<LineCallSnapshot>, string, string]>([
  [{}, "Call", ""],
  [{ state: "dialling" }, "Connecting... 987", "Connecting..."],
  [{ state: "ringing" }, "Ringing...", "Ringing..."],
  [{ state: "talking", talkTime: 65 }, "01:05", "Connected"],
  [{ end: "refused", isEndShown: true }, "Rejected", "Rejected"],
  [{ end: "refused" }, "Call", ""],
])("the call state %j is shown as %j, and announced by screen readers as %j", (state, title, spoken) => {
  // The row's fields win over the idle defaults, so an empty row tests a line without a call.
  const line = { ...noCall, ...state };
  expect(getCallButtonTitleText(TextTables.en, line, registeredCall)).toBe(title);
  expect(getSpokenState(TextTables.en, line)).toBe(spoken);
});

import { isLineFailure, type SipCallResult } from "../../libs/sip/callResults";

/**
 * Everything that ends a call, and how the call has ended then: before anybody has answered, and after that.
 * Whatever happens to a conversation, it was one.
 */
export const callEnds = {
  // The agent has pressed Stop, or has left the screen of the call.
  hungUpHere: { unanswered: "cancelled", answered: "hungUp" },
  // The agent has refused a call that came in.
  refusedHere: { unanswered: "refused", answered: "hungUp" },
  // There was no number to dial, the line would not dial it, or another call had the phone.
  notPlaced: { unanswered: "notPlaced", answered: "ended" },
  // The agent's own line or its server has failed.
  lineFailed: { unanswered: "failed", answered: "ended" },
  // The line reports the rest by these names; a caller who gives up comes as "ringing_stop".
  stopped: { unanswered: "cancelled", answered: "ended" },
  ringing_stop: { unanswered: "cancelled", answered: "ended" },
  busy: { unanswered: "refused", answered: "ended" },
  not_answer: { unanswered: "notAnswered", answered: "ended" },
  invalid: { unanswered: "invalid", answered: "ended" },
} as const;

export type CallEnding = keyof typeof callEnds;

/** `ended`: by the other side, or with the line. `hungUp`: by the agent. Both were conversations. */
export type CallEnd = (typeof callEnds)[CallEnding]["unanswered" | "answered"];

/** What the line's report means for the call, if it ends it. */
export function reportedEnding(report: SipCallResult): CallEnding | null {
  if (isLineFailure(report)) return "lineFailed";
  return report.status in callEnds ? (report.status as CallEnding) : null;
}

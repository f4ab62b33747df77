import { isLineFailure, type SipCallResult } from "../../libs/sip/callResults";

/**
 * For each reason why a call ends: the result if it was unanswered, and the result if it was answered. An answered
 * call never counts as failed, whatever ends it.
 */
export const callEnds = {
  // The agent has pressed Stop or left the call's screen.
  hungUpHere: { unanswered: "cancelled", answered: "hungUp" },
  // The agent has refused an incoming call.
  refusedHere: { unanswered: "refused", answered: "hungUp" },
  // There was no number to dial, dialling failed, or another call had locked the phone.
  notPlaced: { unanswered: "notPlaced", answered: "ended" },
  // The agent's own line or its server has failed.
  lineFailed: { unanswered: "failed", answered: "ended" },
  // The remaining reasons are statuses that the line reports. "ringing_stop" means that the caller has hung up.
  stopped: { unanswered: "cancelled", answered: "ended" },
  ringing_stop: { unanswered: "cancelled", answered: "ended" },
  busy: { unanswered: "refused", answered: "ended" },
  not_answer: { unanswered: "notAnswered", answered: "ended" },
  invalid: { unanswered: "invalid", answered: "ended" },
} as const;

export type CallEndReason = keyof typeof callEnds;

/** An answered call is `hungUp` if the agent has ended it, and `ended` if the other side or the line has. */
export type CallEnd = (typeof callEnds)[CallEndReason]["unanswered" | "answered"];

/** Why the call has ended, according to the line's report; null if the call goes on. */
export function toEndReason(report: SipCallResult): CallEndReason | null {
  if (isLineFailure(report)) return "lineFailed";
  return report.status in callEnds ? (report.status as CallEndReason) : null;
}

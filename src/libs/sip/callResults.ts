import { PjsipConstants, type PjsipInviteState, serverFailures } from "./PjsipConstants";
import { type SipCallStatus, SipConstants, SipDefaults } from "./SipConstants";
import type { SipCall } from "./SipUserAgent";

const { call: statuses } = SipConstants;

/** A call in the results and events of `SipCore`. */
export interface SipCallResult {
  callId: string;
  status: SipCallStatus;
  /** Only when an incoming call starts. */
  remoteNumber?: string | null;
  /** Whole seconds, -1 while not connected. */
  connectDuration: number;
  /** Whole seconds. */
  totalDuration: number;
  /** The system time of the report in seconds. */
  constructionTime: number;
  /** Only when an outgoing call ends that the agent did not hang up. */
  extra?: { _lastReason: string; _lastStatusCode: string };
}

export function callResult(call: SipCall, status: SipCallStatus): SipCallResult {
  const { callId, connectDuration, totalDuration, constructionTime } = call;
  return { callId, status, connectDuration, totalDuration, constructionTime };
}

const outgoingStatuses: Partial<Record<PjsipInviteState, SipCallStatus>> = {
  PJSIP_INV_STATE_CALLING: statuses.CALL_STATUS_CONNECTING,
  PJSIP_INV_STATE_EARLY: statuses.CALL_STATUS_RINGING,
};
const commonStatuses: Partial<Record<PjsipInviteState, SipCallStatus>> = {
  PJSIP_INV_STATE_CONNECTING: statuses.CALL_STATUS_ANSWERED,
  PJSIP_INV_STATE_CONFIRMED: statuses.CALL_STATUS_CONNECTED,
};

export function changedStatus({ state, remoteOfferer }: SipCall): SipCallStatus {
  const outgoing = remoteOfferer ? undefined : outgoingStatuses[state];
  return outgoing ?? commonStatuses[state] ?? statuses.CALL_STATUS_UNKNOWN;
}

export function endStatus(
  { lastStatusCode, remoteOfferer, totalDuration }: SipCall,
  hasRung: boolean,
): SipCallStatus {
  if (lastStatusCode === PjsipConstants.PJSIP_SC_OK) return statuses.CALL_STATUS_STOPPED;
  if (remoteOfferer) return statuses.CALL_STATUS_RINGING_STOP;
  // The phone rang until the server gave up.
  if (lastStatusCode === PjsipConstants.PJSIP_SC_REQUEST_TIMEOUT && hasRung)
    return statuses.CALL_STATUS_NOT_ANSWER;
  if (lastStatusCode !== PjsipConstants.PJSIP_SC_TEMPORARILY_UNAVAILABLE) return statuses.CALL_STATUS_BUSY;
  const isRungOut = totalDuration >= SipDefaults.CALL.MIN_TIMEOUT_NOT_ANSWER;
  return isRungOut ? statuses.CALL_STATUS_NOT_ANSWER : statuses.CALL_STATUS_INVALID;
}

const lineFailures: readonly string[] = [
  PjsipConstants.PJSIP_SC_UNAUTHORIZED,
  PjsipConstants.PJSIP_SC_PROXY_AUTHENTICATION_REQUIRED,
  PjsipConstants.PJSIP_SC_REQUEST_TIMEOUT,
  PjsipConstants.PJSIP_SC_TSX_TIMEOUT,
  PjsipConstants.PJSIP_SC_TSX_TRANSPORT_ERROR,
  ...serverFailures,
];

/**
 * Whether an outgoing call ended because the agent's connection or server failed. Such a call has the status "busy",
 * like one that the contact rejected.
 */
export function isLineFailure({ status, extra }: Pick<SipCallResult, "status" | "extra">): boolean {
  return status === statuses.CALL_STATUS_BUSY && lineFailures.includes(extra?._lastStatusCode ?? "");
}

import type { Call } from "../../../api/records/call";
import type { DomainConstants } from "../../../constants/DomainConstants";

export type JobCallState =
  | "idle"
  /** Waits for the device's position. */
  | "locating"
  /** Waits for the server to take the call. */
  | "registering"
  | "dialling"
  | "ringing"
  | "talking"
  /** The contact was reached; nothing but the next contact leads out of here. */
  | "talked";

type ShownStatusName =
  "CALLING" | "RINGING" | "SUCCESS" | "REJECT" | "NOT_ANSWER" | "INVALID" | "STOP" | "ERROR";

export type JobCallStatus = (typeof DomainConstants)[`JOB_CALL_STATUS_${ShownStatusName}`];

export interface JobCallSnapshot {
  readonly state: JobCallState;
  /** What is said of the call; null when there is nothing to say. */
  readonly callStatus: JobCallStatus | null;
  readonly allowCancel: boolean;
  readonly playAudio: boolean;
  readonly registeredCall: Call | null;
  /** Seconds since the epoch, while the contact talks and afterwards. */
  readonly callStartTime: number;
  readonly callEndTime: number;
}

export const noCall: JobCallSnapshot = {
  state: "idle",
  callStatus: null,
  allowCancel: false,
  playAudio: false,
  registeredCall: null,
  callStartTime: 0,
  callEndTime: 0,
};

export const isOnCall = ({ state }: JobCallSnapshot) =>
  state === "dialling" || state === "ringing" || state === "talking";

/** From the confirmed press on Call to the end of the call. */
export const isCalling = (call: JobCallSnapshot) =>
  call.state === "locating" || call.state === "registering" || isOnCall(call);

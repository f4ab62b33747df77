import type { CallEnd } from "./callEnds";

type LineCallState =
  /** There is no call. */
  | "free"
  /** The phone is locked for the call, but the number to dial is still being fetched. */
  | "preparing"
  | "dialling"
  /** The other side's phone rings, or an incoming call rings here. */
  | "ringing"
  | "talking";

export interface LineCallSnapshot {
  readonly state: LineCallState;
  /** The SIP line's ID for the call; null until the line has placed it. */
  readonly callId: string | null;
  /** Whether the current or the last call was answered. */
  readonly answered: boolean;
  /** Whether the agent may stop the call. An unanswered outgoing call can be stopped only after a delay. */
  readonly allowCancel: boolean;
  /** How long an incoming call has been ringing, in seconds. */
  readonly ringTime: number;
  /** Seconds since the call was answered. */
  readonly talkTime: number;
  /** How the last call ended; null before and during a call. */
  readonly end: CallEnd | null;
  /** True for two seconds after a call, while the screen shows how it ended. */
  readonly isEndShown: boolean;
}

export const noCall: LineCallSnapshot = {
  state: "free",
  callId: null,
  answered: false,
  allowCancel: false,
  ringTime: 0,
  talkTime: 0,
  end: null,
  isEndShown: false,
};

/** Whether the SIP line has a call, which can be ended. */
export const hasSipCall = ({ state }: LineCallSnapshot) =>
  state === "dialling" || state === "ringing" || state === "talking";

/** Whether there is a call, including the time before dialling. */
export const isCalling = ({ state }: LineCallSnapshot) => state !== "free";

/** Whether the last call was answered. False again after a `reset` or when the next call starts. */
export const wasAnswered = ({ state, answered }: LineCallSnapshot) => state === "free" && answered;

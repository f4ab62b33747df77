import type { CallEnd } from "./callEnds";

type LineCallState =
  /** There is no call. */
  | "free"
  /** The phone is taken, and the number to dial is not there yet. */
  | "preparing"
  | "dialling"
  /** The phone of the other side rings, or a call that came in rings here. */
  | "ringing"
  | "talking";

export interface LineCallSnapshot {
  readonly state: LineCallState;
  /** The line's name for the call. */
  readonly callId: string | null;
  /** Whether the call, or the last one, became a conversation. */
  readonly answered: boolean;
  /** Whether a call that is not answered has lasted long enough to be given up. */
  readonly allowCancel: boolean;
  /** Seconds that a call which came in has rung, and those of the conversation. */
  readonly ringTime: number;
  readonly talkTime: number;
  /** How the last call ended. */
  readonly end: CallEnd | null;
  /** For a moment after the end, while the screen says so and a tone sounds. */
  readonly endIsNew: boolean;
}

export const noCall: LineCallSnapshot = {
  state: "free",
  callId: null,
  answered: false,
  allowCancel: false,
  ringTime: 0,
  talkTime: 0,
  end: null,
  endIsNew: false,
};

/** Whether the line has a call that can be ended. */
export const isOnLine = ({ state }: LineCallSnapshot) =>
  state === "dialling" || state === "ringing" || state === "talking";

/** From the moment in which the call has the phone to its end. */
export const isCalling = ({ state }: LineCallSnapshot) => state !== "free";

/** The last call was a conversation, and nothing has been done about it yet. */
export const hasTalked = ({ state, answered }: LineCallSnapshot) => state === "free" && answered;

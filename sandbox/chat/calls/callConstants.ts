export const callStatuses = {
  ringing: 180,
  answered: 200,
  notAnswered: 400,
  busy: 600,
  rejected: 603,
  stopped: 700,
} as const;

/** The types of call data packets, which contain a session description or an ICE candidate. */
export const callDataTypes = { description: 1, candidate: 2 } as const;

/** A call between two users. Times are in milliseconds since the epoch. */
export interface FreeCallRecord {
  callId: number;
  from: number;
  to: number;
  /** 1 voice, 2 video. */
  mediaType: number;
  startedAt: number;
  answeredAt?: number;
  endedAt?: number;
  /** The last status that one of the sides sent, see `callStatuses`. */
  status?: number;
  /** The audio and video that a simulated colleague received from the agent. */
  heard?: { packets: number; loudest: number; pictures?: number };
}

export const paidCallTypes = { out: 1, in: 2 } as const;
export const paidLogStatuses = { answered: 0, rejected: 1, notAnswered: 2 } as const;

/** A call between a user and a phone, as in the call log that the service sends. */
export interface PaidCallLog {
  callId: number;
  userId: number;
  callType: number;
  from: string;
  to: string;
  tags?: unknown;
  /** Seconds. */
  duration: number;
  /** The start of the call, in milliseconds since the epoch. */
  recordTime: number;
  /** The URL of the recording. Empty if there is none. */
  url: string;
  status: number;
}

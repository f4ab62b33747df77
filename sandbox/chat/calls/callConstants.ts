export const callStatuses = {
  ringing: 180,
  answered: 200,
  notAnswered: 400,
  busy: 600,
  rejected: 603,
  stopped: 700,
} as const;

/** What a packet of call data holds. */
export const dataTypes = { description: 1, candidate: 2 } as const;

/** What is known of a call; times are milliseconds since the epoch. */
export interface FreeCallRecord {
  callId: number;
  from: number;
  to: number;
  /** 1 voice, 2 video. */
  mediaType: number;
  startedAt: number;
  answeredAt?: number;
  endedAt?: number;
  /** The last status that one side told the other. */
  status?: number;
  /** What a played colleague heard and saw of the agent. */
  heard?: { packets: number; loudest: number; pictures?: number };
}

export const paidCallTypes = { out: 1, in: 2 } as const;
export const paidLogStatuses = { answered: 0, rejected: 1, notAnswered: 2 } as const;

/** A call between a user and a phone, as the service lists it. */
export interface PaidCallLog {
  callId: number;
  userId: number;
  callType: number;
  from: string;
  to: string;
  tags?: unknown;
  /** Seconds. */
  duration: number;
  /** When it began, in milliseconds since the epoch. */
  recordTime: number;
  /** The recording; empty without one. */
  url: string;
  status: number;
}

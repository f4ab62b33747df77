import type { CallResultItem } from "../../src/api/records/call";
import { createRandom } from "./people";

export interface SandboxCall {
  id: number;
  uid: number;
  job_id: number;
  /** Milliseconds since the epoch. */
  at: number;
  status: string;
  converted: boolean;
  exp: number;
  contact_id?: number;
  to?: string;
  tags?: string;
  duration?: number;
  notes?: string;
  level_id?: number | string | null;
  conversation_status?: string;
  conversation_reason?: number;
  try_again?: number | null;
  results?: CallResultItem[];
  /** A call is paid once, however often its result is sent. */
  paid?: boolean;
}

/** The first agent's calls of the last seven days, today last. */
const recentDays = [31, 38, 40, 24, 0, 36, 27];

export function startOfDay(at: number, daysLater = 0): number {
  const date = new Date(at);
  date.setHours(0, 0, 0, 0);
  date.setDate(date.getDate() + daysLater);
  return date.getTime();
}

/** Forty days of calls, for the statistics and the ranking. */
export function createPastCalls(uids: number[], now: number): SandboxCall[] {
  const random = createRandom(11);
  const calls: SandboxCall[] = [];
  for (const uid of uids) {
    for (let ago = 40; ago >= 0; ago -= 1) {
      const from = startOfDay(now, -ago);
      const until = ago === 0 ? now : startOfDay(now, 1 - ago);
      const recent = uid === 1001 ? recentDays[6 - ago] : undefined;
      const count = recent ?? random.between(0, 26);
      const converted =
        recent === undefined ? Math.round(count * (random.between(20, 60) / 100)) : Math.round(count * 0.59);
      for (let index = 0; index < count; index += 1) {
        calls.push({
          id: calls.length + 1,
          uid,
          job_id: random.pick([101, 101, 102, 103, 104]),
          at: Math.round(from + ((index + 0.5) / count) * (until - from)),
          status: "success",
          converted: index < converted,
          exp: random.between(2, 6),
        });
      }
    }
  }
  return calls;
}

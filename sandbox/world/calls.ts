import type { CallResultItem } from "../../src/api/records/call";
import type { Agent } from "./agents";
import type { SandboxJob } from "./jobs";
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
  /** The contact's name. */
  contact?: string;
  from?: string;
  to?: string;
  tags?: string;
  /** Seconds. */
  duration?: number;
  notes?: string;
  level_id?: number | string | null;
  conversation_status?: string;
  conversation_reason?: number;
  /** When to call again, in seconds since the epoch; 0 for never. */
  try_again?: number | null;
  reported?: unknown[];
  results?: CallResultItem[];
  /** Whether the agent has been paid for the call. Prevents a second payment when the result is sent again. */
  paid?: boolean;
}

/** The API's values for `conversation_status`. */
export const conversationStatuses = {
  talked: "dongytraodoi",
  busy: "bangoilaisau",
  silent: "khongnoigi",
  noNeed: "khongconhucau",
  wrongPerson: "saidoituong",
} as const;

/** The number of the first agent's calls on each of the last seven days, today last. Earlier weeks are the same. */
const callsPerDay = [31, 38, 40, 24, 0, 36, 27];

export function startOfDay(at: number, daysLater = 0): number {
  const date = new Date(at);
  date.setHours(0, 0, 0, 0);
  date.setDate(date.getDate() + daysLater);
  return date.getTime();
}

const HOUR_MS = 3600000;

/** The jobs with past calls. One is listed twice, so that it gets more calls than the others. */
const calledJobs = [101, 101, 102, 103, 104];

/**
 * Creates the calls of the last forty days for the statistics and the ranking. An agent's calls never earn more
 * experience points than the agent has, so newer agents have fewer calls. `describePastCalls` sets the ids.
 */
export function createPastCalls(agents: Agent[], jobs: SandboxJob[], now: number): SandboxCall[] {
  const calls: SandboxCall[] = [];
  for (const { uid, user, subscriptions } of agents) {
    const random = createRandom(uid);
    const ownJobs = calledJobs.filter((id) => subscriptions.get(id)?.status === 1);
    const maxCallsPerDay = Math.min(18, Math.ceil(user.exp / 20));
    let remainingExp = user.exp;
    for (let ago = 0; ago <= 40 && ownJobs.length > 0; ago += 1) {
      const day = startOfDay(now, -ago);
      // Today's calls are spread from midnight until now, so that there are some at any time of day.
      const [from, until] = ago === 0 ? [day, now] : [day + 8 * HOUR_MS, day + 20 * HOUR_MS];
      const fixedCount = uid === 1001 ? callsPerDay[6 - (ago % 7)] : undefined;
      const count = fixedCount ?? random.between(0, maxCallsPerDay);
      const convertedCount = Math.round(
        count * (fixedCount === undefined ? random.between(20, 60) / 100 : 0.59),
      );
      for (let index = 0; index < count; index += 1) {
        const job_id = random.pick(ownJobs);
        const exp = jobs.find(({ id }) => id === job_id)?.exp ?? 0;
        remainingExp -= exp;
        if (remainingExp < 0) break;
        calls.push({
          id: 0,
          uid,
          job_id,
          at: Math.round(from + ((index + 0.5) / count) * (until - from)),
          status: "success",
          converted:
            Math.floor(((index + 1) * convertedCount) / count) > Math.floor((index * convertedCount) / count),
          exp,
        });
      }
    }
  }
  return calls;
}

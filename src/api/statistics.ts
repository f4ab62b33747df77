import type { CallConversion, CallsSummaryItem, LeaderboardRow } from "./records/home";
import type { Id } from "./records/user";
import { get } from "./request";

export function getCallConversion(token: string, period: string) {
  return get<{ conversion: CallConversion }>(token, ["users", "conversion"], { period });
}

/** The number of the agent's calls on each of the last days. */
export function getCallsSummary(token: string) {
  return get<{ data: CallsSummaryItem[] }>(token, ["users", "calls_summary"]);
}

/** The ranking of agents, in which null stands for a deleted agent. Dates are in seconds since the epoch. */
export function getLeaderboard(token: string, query: { job_id?: Id; start_date: number; end_date: number }) {
  return get<{ data: { data: (LeaderboardRow | null)[] }; total?: number }>(
    token,
    ["statistics", "agent_calls_statistic"],
    query,
    { keepsNulls: true },
  );
}

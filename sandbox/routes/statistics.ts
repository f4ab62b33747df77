/*
 * Computes call statistics from `world.calls` at each request; nothing is stored between requests.
 * `callsBetween` selects the calls of a time span, and the routes then count them per agent, per
 * day or per leaderboard row. Call times are in milliseconds, while the leaderboard's dates arrive
 * in seconds.
 */
import type { FastifyInstance } from "fastify";
import type { LeaderboardRow } from "../../src/api/records/home";
import { ErrorResponse } from "../ErrorResponse";
import type { Sandbox } from "../Sandbox";
import { startOfDay } from "../world/calls";

/** The start of a period in milliseconds; undefined for an unknown period. Weeks begin on Sunday. */
function getPeriodStart(period: string, at: number): number | undefined {
  const date = new Date(at);
  // The second argument of `startOfDay` is an offset in days. `getDay` is 0 on Sunday, so a
  // Wednesday goes back 3 days. `getDate` begins at 1, so the 15th goes back 14 days to the 1st.
  const starts: Record<string, number> = {
    alltime: 0,
    today: startOfDay(at),
    yesterday: startOfDay(at, -1),
    thisweek: startOfDay(at, -date.getDay()),
    thismonth: startOfDay(at, 1 - date.getDate()),
  };
  return starts[period];
}

/**
 * Uses local time and pads month and day to two digits, so March gives "03".
 */
function formatDate(at: number): string {
  const date = new Date(at);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()]
    .map((part) => String(part).padStart(2, "0"))
    .join("-");
}

export function statisticsRoutes(api: FastifyInstance, sandbox: Sandbox) {
  // `from` is included and `until` is not, so a call at exactly midnight counts for one day only.
  const callsBetween = (from: number, until: number) =>
    sandbox.world.calls.filter(({ at }) => at >= from && at < until);

  api.get<{ Querystring: { period: string } }>("/users/conversion", (request) => {
    const { uid } = sandbox.requireAgent(request);
    const { period } = request.query;
    const from = getPeriodStart(period, Date.now());
    if (from === undefined) {
      throw new ErrorResponse();
    }
    // Yesterday is the only period that ends before now.
    const until = period === "yesterday" ? startOfDay(Date.now()) : Number.POSITIVE_INFINITY;
    const ownCalls = callsBetween(from, until).filter((call) => call.uid === uid);
    const conversion = {
      total_converted: ownCalls.filter(({ converted }) => converted).length,
      total_calls: ownCalls.length,
    };
    return { success: true, conversion };
  });

  api.get("/users/calls_summary", (request) => {
    const { uid } = sandbox.requireAgent(request);
    // Goes from the oldest day to today. For `ago` = 6, the span runs from the start of the day
    // six days back to the start of the day five days back.
    const data = [6, 5, 4, 3, 2, 1, 0].map((ago) => {
      const from = startOfDay(Date.now(), -ago);
      const calls = callsBetween(from, startOfDay(Date.now(), 1 - ago));
      return { date: formatDate(from), total: calls.filter((call) => call.uid === uid).length };
    });
    // Days without calls are dropped, so the client may receive fewer than seven entries, or none.
    return { success: true, data: data.filter(({ total }) => total > 0) };
  });

  api.get<{ Querystring: { job_id?: string; start_date: string; end_date: string } }>(
    "/statistics/agent_calls_statistic",
    (request) => {
      sandbox.requireAgent(request);
      const { job_id, start_date, end_date } = request.query;
      // The end second is included: an `end_date` of 100 gives the limit 101000, so a call at
      // 100999 still counts. Without a `job_id`, the calls of all jobs are taken.
      const calls = callsBetween(Number(start_date) * 1000, (Number(end_date) + 1) * 1000).filter(
        (call) => !job_id || String(call.job_id) === job_id,
      );
      const rows = new Map<number, LeaderboardRow>();
      for (const { uid, exp } of calls) {
        const user = sandbox.world.agents.find((agent) => agent.uid === uid)?.user;
        // The first call of an agent starts a row at zero. Calls with 10 and 5 exp lead to a total
        // of 2 and an exp of 15.
        const row = rows.get(uid) ?? {
          uid,
          fullname: user?.fullname ?? "",
          avatar: user?.avatar ?? "",
          total: 0,
          exp: 0,
        };
        rows.set(uid, { ...row, total: row.total + 1, exp: row.exp + exp });
      }
      // Agents with equal exp are ranked by their number of calls.
      const data = [...rows.values()].sort((a, b) => b.exp - a.exp || b.total - a.total);
      return { success: true, data: { data }, total: calls.length };
    },
  );
}

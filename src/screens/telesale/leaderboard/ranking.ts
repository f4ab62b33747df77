import {
  endOfDay,
  endOfMonth,
  endOfWeek,
  getUnixTime,
  startOfDay,
  startOfMonth,
  startOfWeek,
  subDays,
} from "date-fns";
import type { LeaderboardRow } from "../../../api/records/home";
import type { Id } from "../../../api/records/user";
import { Config } from "../../../Config";
import { DomainConstants } from "../../../constants/DomainConstants";

export const periods = [
  { filter: DomainConstants.LEADERBOARD_FILTER_TYPE_TODAY, name: "TODAY" },
  { filter: DomainConstants.LEADERBOARD_FILTER_TYPE_YESTERDAY, name: "YESTERDAY" },
  { filter: DomainConstants.LEADERBOARD_FILTER_TYPE_THIS_WEEK, name: "THIS_WEEK" },
  { filter: DomainConstants.LEADERBOARD_FILTER_TYPE_THIS_MONTH, name: "THIS_MONTH" },
] as const;

export type Period = (typeof periods)[number];

/** First and last second of a period in the device's own time. Weeks begin on Sunday in every language. */
export function periodBounds({ name }: Period, now: Date): { start_date: number; end_date: number } {
  const yesterday = subDays(now, 1);
  const [start, end] = {
    TODAY: [startOfDay(now), endOfDay(now)],
    YESTERDAY: [startOfDay(yesterday), endOfDay(yesterday)],
    THIS_WEEK: [startOfWeek(now), endOfWeek(now)],
    THIS_MONTH: [startOfMonth(now), endOfMonth(now)],
  }[name] as [Date, Date];
  return { start_date: getUnixTime(start), end_date: getUnixTime(end) };
}

export interface LeaderboardItem extends Omit<LeaderboardRow, "uid"> {
  /** The rank. */
  index: number;
  isMe: boolean;
}

/** The first agents of the ranking. */
export const rankedItems = (rows: readonly LeaderboardRow[], ownUid: Id | undefined): LeaderboardItem[] =>
  rows.slice(0, Config.LEADERBOARD.MAX_LINES).map(({ uid, ...row }, position) => ({
    ...row,
    index: position + 1,
    isMe: String(uid) === String(ownUid),
  }));

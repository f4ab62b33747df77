import type { LeaderboardRow } from "../../../api/records/home";
import type { Id } from "../../../api/records/user";
import { Config } from "../../../Config";
import { DomainConstants } from "../../../constants/DomainConstants";

export const periods = [
  {
    filter: DomainConstants.LEADERBOARD_FILTER_TYPE_TODAY,
    name: "TODAY",
    title: "TELESALE_LEADERBOARD_MAIN_FILTER_TODAY_TEXT",
    option: "TELESALE_LEADERBOARD_MAIN_FILTER_ACTION_SHEET_OPTION_TODAY_TEXT",
  },
  {
    filter: DomainConstants.LEADERBOARD_FILTER_TYPE_YESTERDAY,
    name: "YESTERDAY",
    title: "TELESALE_LEADERBOARD_MAIN_FILTER_YESTERDAY_TEXT",
    option: "TELESALE_LEADERBOARD_MAIN_FILTER_ACTION_SHEET_OPTION_YESTERDAY_TEXT",
  },
  {
    filter: DomainConstants.LEADERBOARD_FILTER_TYPE_THIS_WEEK,
    name: "THIS_WEEK",
    title: "TELESALE_LEADERBOARD_MAIN_FILTER_THIS_WEEK_TEXT",
    option: "TELESALE_LEADERBOARD_MAIN_FILTER_ACTION_SHEET_OPTION_THIS_WEEK_TEXT",
  },
  {
    filter: DomainConstants.LEADERBOARD_FILTER_TYPE_THIS_MONTH,
    name: "THIS_MONTH",
    title: "TELESALE_LEADERBOARD_MAIN_FILTER_THIS_MONTH_TEXT",
    option: "TELESALE_LEADERBOARD_MAIN_FILTER_ACTION_SHEET_OPTION_THIS_MONTH_TEXT",
  },
] as const;

export type Period = (typeof periods)[number];

/** The first and the last second of a period in the device's time zone. Weeks begin on Sunday in every language. */
export function periodBounds({ name }: Period, now: Date): { start_date: number; end_date: number } {
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
  const sunday = day - now.getDay();
  // Each `end` is the start of the next period. One second is subtracted below.
  const [start, end] = {
    TODAY: [new Date(year, month, day), new Date(year, month, day + 1)] as const,
    YESTERDAY: [new Date(year, month, day - 1), new Date(year, month, day)] as const,
    THIS_WEEK: [new Date(year, month, sunday), new Date(year, month, sunday + 7)] as const,
    THIS_MONTH: [new Date(year, month), new Date(year, month + 1)] as const,
  }[name];
  return { start_date: start.getTime() / 1000, end_date: end.getTime() / 1000 - 1 };
}

export interface LeaderboardItem extends Omit<LeaderboardRow, "uid"> {
  /** The rank, from 1. */
  index: number;
  isMe: boolean;
}

/**
 * The top agents of the ranking. Deleted agents are null in `rows`. They are left out, but the ranks of the agents
 * after them do not change.
 */
export const rankedItems = (
  rows: readonly (LeaderboardRow | null)[],
  ownUid: Id | undefined,
): LeaderboardItem[] =>
  rows.slice(0, Config.LEADERBOARD.MAX_LINES).flatMap((row, position) => {
    if (!row) return [];
    const { uid, ...item } = row;
    return { ...item, index: position + 1, isMe: String(uid) === String(ownUid) };
  });

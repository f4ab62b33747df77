import type { Team } from "../../../api/records/team";
import type { TextTable } from "../../../languages/TextTables";

/** Returns the error text if the agent cannot join the team now, or null if they can. */
export function getJoinError(
  texts: TextTable,
  { members, max_mem, max_exp_canjoin }: Pick<Team, "members" | "max_mem" | "max_exp_canjoin">,
  { exp, isConnected }: { exp: number; isConnected: boolean },
): string | null {
  if (exp >= max_exp_canjoin) {
    return `${texts.TELESALE_TEAM_JOIN_JOIN_MAX_EXP_ERROR_PART_1_TEXT} ${max_exp_canjoin} ${texts.TELESALE_TEAM_JOIN_JOIN_MAX_EXP_ERROR_PART_2_TEXT}`;
  }
  if (members.length >= max_mem) {
    return `${texts.TELESALE_TEAM_JOIN_JOIN_MAX_MEMBERS_ERROR_PART_1_TEXT} ${max_mem} ${texts.TELESALE_TEAM_JOIN_JOIN_MAX_MEMBERS_ERROR_PART_2_TEXT}`;
  }
  return isConnected ? null : texts.TELESALE_TEAM_JOIN_NOT_CONNECTED_ERROR_TEXT;
}

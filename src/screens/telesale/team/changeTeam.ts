import type { Team } from "../../../api/records/team";
import { getMyTeam } from "../../../api/teams";

/**
 * Waits for a change of who is in which team. Its answer can get lost, and a second try is then refused: so the
 * agent's own team tells whether the change has happened.
 */
export async function changeTeam(
  token: string,
  request: Promise<unknown>,
  hasHappened: (team: Team | null) => boolean,
): Promise<void> {
  try {
    await request;
  } catch (error) {
    const { team } = await getMyTeam(token);
    if (!hasHappened(team ?? null)) throw error;
  }
}

import type { Team } from "../../../api/records/team";
import { RefusedError } from "../../../api/request";
import { getMyTeam } from "../../../api/teams";

/** No answer has come; a server that fails may send a page in place of JSON. */
const isLost = (error: unknown) =>
  !(error instanceof RefusedError) && (error as Error | undefined)?.name !== "SyntaxError";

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
    const team = await getMyTeam(token).then(
      (reply) => reply.team ?? null,
      (refusal) => {
        // So the server may answer an agent without a team, but also one to whom it has just said no.
        if (isLost(error) && refusal instanceof RefusedError) return null;
        throw error;
      },
    );
    if (!hasHappened(team)) throw error;
  }
}

import type { Team } from "../../../api/records/team";
import { RefusedError } from "../../../api/request";
import { getMyTeam } from "../../../api/teams";

/** Whether no response arrived. A `SyntaxError` means that one did: failing servers may send HTML, not JSON. */
const isConnectionError = (error: unknown) =>
  !(error instanceof RefusedError) && (error as Error | undefined)?.name !== "SyntaxError";

/**
 * Waits for a request that creates or deletes a team or changes its members. After a lost response, a retry would be
 * rejected. So if the request fails, this loads the agent's team and succeeds if the change has happened.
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
      (response) => response.team ?? null,
      (teamError) => {
        // A rejection of this request can mean that the agent has no team. That is assumed only if the response to the
        // change was lost. If the server has also rejected the change, there may be another reason.
        if (isConnectionError(error) && teamError instanceof RefusedError) return null;
        throw error;
      },
    );
    if (!hasHappened(team)) throw error;
  }
}

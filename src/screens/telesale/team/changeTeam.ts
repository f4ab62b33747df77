import type { Team } from "../../../api/records/team";
import { RefusedError } from "../../../api/request";
import { getMyTeam } from "../../../api/teams";

/**
 * Whether the request failed without a response. A `SyntaxError` means that there was a response which is not JSON, for
 * example an HTML error page.
 */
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
        // The server rejects the request for the team if the agent has none, but possibly for other reasons, too. So a
        // rejection counts as "no team" only if the response to the change was lost. Otherwise, the change has failed.
        if (isConnectionError(error) && teamError instanceof RefusedError) return null;
        throw error;
      },
    );
    if (!hasHappened(team)) throw error;
  }
}

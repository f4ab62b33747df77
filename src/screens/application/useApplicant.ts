import { useRecord } from "kit/hooks/useRecord";
import { useEffect, useEffectEvent } from "react";
import { getUserInfo } from "../../api/user";
import { type UserArea, userArea } from "../../services/session/userArea";
import { useSessionService } from "../../services/session/useSessionService";
import { useAuthenticatedData } from "../../store/hooks";

/**
 * Loads the agent's user record. If the status of the KYC application has changed, so that `area` is no longer the
 * right first screen, opens the right one. `loading` stays true until then.
 *
 * @param onLoaded runs after each successful request
 */
export function useApplicant(area: UserArea, onLoaded?: () => void) {
  const session = useAuthenticatedData();
  const sessionService = useSessionService();
  const { record, loading, error, reload } = useRecord(async () => {
    const { user } = await getUserInfo(session?.token ?? "");
    onLoaded?.();
    return user;
  });

  const needsRedirect = record !== null && userArea(record) !== area;
  const redirect = useEffectEvent(() => {
    if (session && record) sessionService.startSession({ token: session.token, user: record });
  });
  useEffect(() => {
    if (needsRedirect) redirect();
  }, [needsRedirect]);

  return { user: record, loading: loading || needsRedirect, error, reload };
}

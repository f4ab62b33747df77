import { useRecord } from "kit/hooks/useRecord";
import { useEffect, useEffectEvent } from "react";
import { getUserInfo } from "../../api/user";
import { type UserArea, userArea } from "../../services/session/userArea";
import { useSessionService } from "../../services/session/useSessionService";
import { useAuthenticatedData } from "../../store/hooks";

/**
 * The agent as the server knows them now. Who does not belong on the screen of that `area` any more is taken
 * to the right one, and counts as loading until then.
 *
 * @param onLoaded called each time the server has answered
 */
export function useApplicant(area: UserArea, onLoaded?: () => void) {
  const session = useAuthenticatedData();
  const sessionService = useSessionService();
  const { record, loading, error, reload } = useRecord(async () => {
    const { user } = await getUserInfo(session?.token ?? "");
    onLoaded?.();
    return user;
  });

  const belongsElsewhere = record !== null && userArea(record) !== area;
  const leave = useEffectEvent(() => {
    if (session && record) sessionService.startSession({ token: session.token, user: record });
  });
  useEffect(() => {
    if (belongsElsewhere) leave();
  }, [belongsElsewhere]);

  return { user: record, loading: loading || belongsElsewhere, error, reload };
}

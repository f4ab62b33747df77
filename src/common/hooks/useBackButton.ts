import { useLeaveGuard } from "../../navigation/useLeaveGuard";
import { useAlerts } from "./useAlerts";

/**
 * For a screen that cannot be left during a call or without what has to be written down of it. Answers what the
 * header's button does.
 *
 * @param reasonToStay what the agent is told, if there is a reason
 * @param goOn leads to what the screen has left to do, and answers whether there is anything
 */
export function useBackButton(reasonToStay: () => string | null, goOn = () => false) {
  const { showError } = useAlerts();
  return useLeaveGuard((leave) => {
    const reason = reasonToStay();
    if (reason) showError(reason);
    else if (!goOn()) leave();
  });
}

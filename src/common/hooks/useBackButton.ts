import { useSnapshot } from "kit/hooks/useSnapshot";
import { useEffect, useState } from "react";
import { isSessionAlive } from "../../api/user";
import { useAppEvent } from "../../CoreInstances";
import { EventNames } from "../../constants/EventNames";
import { useLeaveGuard } from "../../navigation/useLeaveGuard";
import type { LineCall } from "../../services/calls/LineCall";
import { isCalling, type LineCallSnapshot } from "../../services/calls/lineCallStates";
import { useToken } from "../../store/hooks";
import { useAlerts } from "./useAlerts";
import { useAccountLogoutConfirmation } from "./useLogout";

interface Options {
  line: LineCall;
  /** The error message if the agent cannot leave because of the current call; null if there is none. */
  callText: (line: LineCallSnapshot) => string | null;
  /** Whether the agent still has to submit the ticket or the result of the last call, and the error message then. */
  isUnsubmitted: (line: LineCallSnapshot) => boolean;
  unsubmittedText: string;
  /** Called before the screen is left. Returns true if it stays open, because it shows the next waiting customer. */
  showNextCall?: () => boolean;
}

/**
 * Keeps the agent on a call screen during a call, and until its ticket or result is submitted. That is impossible once
 * the server has ended the session, so the agent can log out then. Returns the handler for the header's Back button.
 */
export function useBackButton({ line, callText, isUnsubmitted, unsubmittedText, showNextCall }: Options) {
  const { showError } = useAlerts();
  const hasSessionEnded = useHasSessionEnded(line);
  const confirmLogout = useAccountLogoutConfirmation();
  return useLeaveGuard((leave) => {
    const state = line.getSnapshot();
    const reason = callText(state);
    if (reason) showError(reason);
    else if (isUnsubmitted(state)) {
      if (hasSessionEnded) confirmLogout();
      else showError(unsubmittedText);
    } else if (showNextCall?.()) {
      // The screen stays open for the next customer.
    } else if (hasSessionEnded) confirmLogout(leave);
    else leave();
  });
}

/**
 * Whether the server has ended the session. Checked after each rejected request, but not during a call. If there is no
 * response, the last result is kept.
 */
function useHasSessionEnded(line: LineCall): boolean {
  const token = useToken();
  const isIdle = !useSnapshot(line, isCalling);
  const [rejectedRequests, setRejectedRequests] = useState(0);
  const [hasEnded, setHasEnded] = useState(false);
  useAppEvent(EventNames.EVENT_NAME_AUTHENTICATION_IN_DOUBT, () => setRejectedRequests((count) => count + 1));
  useEffect(() => {
    if (rejectedRequests === 0 || !isIdle) return;
    isSessionAlive(token).then(
      (isAlive) => setHasEnded(!isAlive),
      () => {},
    );
  }, [rejectedRequests, isIdle, token]);
  return hasEnded;
}

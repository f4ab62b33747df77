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
  /** Returns the error message if the current call prevents the agent from leaving, otherwise null. */
  callText: (line: LineCallSnapshot) => string | null;
  /**
   * Whether the agent still has to submit the ticket or the result of the last call. If so, the Back button shows
   * `unsubmittedText` as an error.
   */
  isUnsubmitted: (line: LineCallSnapshot) => boolean;
  unsubmittedText: string;
  /**
   * Runs before the screen is left. If another customer's call is waiting, shows it on this screen and returns true.
   */
  showNextCall?: () => boolean;
}

/**
 * Keeps the agent on a call screen during a call, and until its ticket or result is submitted. After the server has
 * ended the session, nothing can be submitted any more, so the agent can log out instead. Returns the handler for the
 * header's Back button.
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
      // `showNextCall` has shown the next customer's call, so the screen stays open.
    } else if (hasSessionEnded) confirmLogout(leave);
    else leave();
  });
}

/**
 * Whether the server has ended the session. This is checked after a failed request for a ticket, a call result or the
 * caller's contact, but not during a call. If the check gets no response, the last result is kept.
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

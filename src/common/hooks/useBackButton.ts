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
import { useAccountLogoutQuestion } from "./useLogout";

interface Options {
  line: LineCall;
  /** What the agent is told while the call keeps the screen. */
  callText: (line: LineCallSnapshot) => string | null;
  /** Whether something has still to be written down of the last conversation, and what the agent is told then. */
  isUnfiled: (line: LineCallSnapshot) => boolean;
  unfiledText: string;
  /** Leads to what the screen has left to do, and answers whether there is anything. */
  goOn?: () => boolean;
}

/**
 * For a screen that cannot be left during a call or without what has to be written down of it. Answers what the
 * header's button does. Where the server has ended the session nothing works any more: the agent may log out.
 */
export function useBackButton({ line, callText, isUnfiled, unfiledText, goOn }: Options) {
  const { showError } = useAlerts();
  const hasSessionEnded = useSessionEnd(line);
  const askToLogout = useAccountLogoutQuestion();
  return useLeaveGuard((leave) => {
    const state = line.getSnapshot();
    const reason = callText(state);
    if (reason) showError(reason);
    else if (isUnfiled(state)) {
      if (hasSessionEnded) askToLogout();
      else showError(unfiledText);
    } else if (goOn?.()) {
      // The next customer has the screen.
    } else if (hasSessionEnded) askToLogout(leave);
    else leave();
  });
}

/** Asked after each refusal, once the conversation is over; without an answer nothing changes. */
function useSessionEnd(line: LineCall): boolean {
  const token = useToken();
  const isOver = !useSnapshot(line, isCalling);
  const [refusals, setRefusals] = useState(0);
  const [hasEnded, setHasEnded] = useState(false);
  useAppEvent(EventNames.EVENT_NAME_AUTHENTICATION_IN_DOUBT, () => setRefusals((count) => count + 1));
  useEffect(() => {
    if (refusals === 0 || !isOver) return;
    isSessionAlive(token).then(
      (isAlive) => setHasEnded(!isAlive),
      () => {},
    );
  }, [refusals, isOver, token]);
  return hasEnded;
}

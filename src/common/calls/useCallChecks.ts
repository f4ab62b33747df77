import { useRef } from "react";
import { Config } from "../../Config";
import { useCoreInstances } from "../../CoreInstances";
import { isLineReady } from "../../services/calls/isLineReady";
import { useAlerts } from "../hooks/useAlerts";

/** Ignores double presses until the dialog covers the button. */
const DOUBLE_PRESS_MS = 500;

interface ErrorTexts {
  notConnected: string;
  /** Replaces `notConnected` from the fifth failed attempt on. A successful check resets the count. */
  maxTry: string;
}

/** The steps before a call to a contact: check the telephone line, and let the agent confirm the call. */
export function useCallChecks({ notConnected, maxTry }: ErrorTexts) {
  const { showError, confirm } = useAlerts();
  const getCoreInstances = useCoreInstances();
  const tryStartCallTimes = useRef(0);
  const dialogOpenedAt = useRef(Number.NEGATIVE_INFINITY);
  const resetAttempts = () => {
    tryStartCallTimes.current = 0;
  };

  return {
    resetAttempts,

    /** Returns whether a call can be placed. If not, shows an error and reconnects the line for the next attempt. */
    checkLine(): boolean {
      const { SipCore, SessionService } = getCoreInstances();
      if (isLineReady(SipCore)) {
        resetAttempts();
        return true;
      }
      tryStartCallTimes.current += 1;
      void SessionService.connectLine();
      showError(tryStartCallTimes.current >= Config.CONTACT.MAX_TRY_START_CALL_TIMES ? maxTry : notConnected);
      return false;
    },

    confirmCall(message: string, startCall: () => void): void {
      if (performance.now() - dialogOpenedAt.current <= DOUBLE_PRESS_MS) return;
      dialogOpenedAt.current = performance.now();
      confirm(message, startCall);
    },
  };
}

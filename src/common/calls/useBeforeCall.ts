import { useRef } from "react";
import { Config } from "../../Config";
import { useCoreInstances } from "../../CoreInstances";
import { isLineReady } from "../../services/calls/isLineReady";
import { useAlerts } from "../hooks/useAlerts";

/** Ignores double presses until the dialog covers the button. */
const SAME_MOMENT = 500;

interface Errors {
  notConnected: string;
  /** Shown instead of `notConnected` from the fifth failed attempt in a row on. */
  maxTry: string;
}

/** The steps before a call to a contact: check the telephone line, and let the agent confirm the call. */
export function useBeforeCall({ notConnected, maxTry }: Errors) {
  const { showError, confirm } = useAlerts();
  const getCoreInstances = useCoreInstances();
  const tryStartCallTimes = useRef(0);
  const askedAt = useRef(Number.NEGATIVE_INFINITY);
  const forgetTries = () => {
    tryStartCallTimes.current = 0;
  };

  return {
    forgetTries,

    /** Returns whether a call can be placed. If not, shows an error and reconnects the line for the next attempt. */
    checkLine(): boolean {
      const { SipCore, SessionService } = getCoreInstances();
      if (isLineReady(SipCore)) {
        forgetTries();
        return true;
      }
      tryStartCallTimes.current += 1;
      void SessionService.connectLine();
      showError(tryStartCallTimes.current >= Config.CONTACT.MAX_TRY_START_CALL_TIMES ? maxTry : notConnected);
      return false;
    },

    confirmCall(message: string, startCall: () => void): void {
      if (performance.now() - askedAt.current <= SAME_MOMENT) return;
      askedAt.current = performance.now();
      confirm(message, startCall);
    },
  };
}

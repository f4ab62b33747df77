import { useRef } from "react";
import { Config } from "../../Config";
import { useCoreInstances } from "../../CoreInstances";
import { isLineReady } from "../../services/calls/isLineReady";
import { useAlerts } from "../hooks/useAlerts";

/** Milliseconds in which a second press is the same one; then the question covers the button. */
const SAME_MOMENT = 500;

interface Errors {
  notConnected: string;
  /** From the fifth press in a row on. */
  maxTry: string;
}

/** What comes before a call to a contact: a telephone line, and the agent's word. */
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

    /** Answers whether a call can be placed, and tells the agent if not. */
    checkLine(): boolean {
      const { SipCore, SessionService } = getCoreInstances();
      if (isLineReady(SipCore)) {
        forgetTries();
        return true;
      }
      tryStartCallTimes.current += 1;
      // So that trying again later helps.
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

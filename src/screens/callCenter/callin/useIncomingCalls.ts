import { useIsFocused } from "@react-navigation/native";
import { useEffect, useState } from "react";
import { useAppEmit, useAppEvent, useCoreInstances } from "../../../CoreInstances";
import { useCallNotice } from "../../../common/calls/useCallNotice";
import { EventNames } from "../../../constants/EventNames";
import type { CallinStartParams } from "../../../navigation/RouteParams";
import { isCalling } from "../../../services/calls/lineCallStates";
import { useToken } from "../../../store/hooks";
import type { Filing } from "../ticket/TicketForm";
import { IncomingCall } from "./IncomingCall";

interface Calls {
  call: IncomingCall;
  /** Who calls before the ticket of the last conversation is filed. */
  pendingCall: IncomingCall | null;
  filing: Filing;
  /** Names the call that has last come over everything else. */
  arrival: string;
}

const hasToBeFiled = ({ call, filing }: Calls) => call.line.getSnapshot().answered && filing !== "filed";

/** Who waits, unless he has hung up. */
const nextCall = ({ pendingCall }: Calls) =>
  pendingCall && isCalling(pendingCall.line.getSnapshot()) ? pendingCall : null;

/** The customer on the screen and the one who waits. */
export function useIncomingCalls(first: CallinStartParams) {
  const getCoreInstances = useCoreInstances();
  const isFocused = useIsFocused();
  const token = useToken();
  const notice = useCallNotice();
  const emit = useAppEmit();
  const options = {
    getSipCore: () => getCoreInstances().SipCore,
    notice,
    onUnidentified: () => emit(EventNames.EVENT_NAME_AUTHENTICATION_IN_DOUBT),
  };
  const arrive = (params: CallinStartParams): Calls => ({
    call: new IncomingCall(params, token, options),
    pendingCall: null,
    filing: "open",
    arrival: params.callId,
  });
  const [calls, setCalls] = useState(() => arrive(first));

  useAppEvent<CallinStartParams>(EventNames.EVENT_NAME_CALL_CENTER_CALLIN_START, (params) => {
    // Another screen of a call may lie above this one.
    if (!params || !isFocused) return;
    const next = arrive(params);
    setCalls((now) => (hasToBeFiled(now) ? { ...now, pendingCall: next.call } : next));
  });

  const { contact } = calls.call;
  // Who has waited may not have been found yet.
  useEffect(() => void contact.find(), [contact]);

  return {
    ...calls,
    onCallRefused: () => setCalls((now) => ({ ...now, filing: "refused" })),
    /** The ticket is filed or given up: whoever waits comes next. Answers whether anybody does. */
    finish: (filing: Filing): boolean => {
      // Somebody may have called while the ticket was being stored.
      setCalls((now) => {
        const call = nextCall(now);
        return call ? { ...now, call, pendingCall: null, filing: "open" } : { ...now, filing };
      });
      return nextCall(calls) !== null;
    },
  };
}

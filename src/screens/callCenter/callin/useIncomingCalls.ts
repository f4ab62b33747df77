import { useIsFocused } from "@react-navigation/native";
import { useEffect, useState } from "react";
import { useAppEmit, useAppEvent, useCoreInstances } from "../../../CoreInstances";
import { useCallNotification } from "../../../common/calls/useCallNotification";
import { EventNames } from "../../../constants/EventNames";
import type { CallinStartParams } from "../../../navigation/RouteParams";
import { isCalling } from "../../../services/calls/lineCallStates";
import { useToken } from "../../../store/hooks";
import type { TicketState } from "../ticket/TicketForm";
import { IncomingCall } from "./IncomingCall";

interface Calls {
  call: IncomingCall;
  /** A second call, which has come in before the ticket of the first one was filed. */
  pendingCall: IncomingCall | null;
  ticketState: TicketState;
  /** The ID of the latest call that was shown immediately and did not have to wait for a ticket. */
  immediateCallId: string;
}

const isTicketMissing = ({ call, ticketState: filing }: Calls) =>
  call.line.getSnapshot().answered && filing !== "filed";

/** The waiting call; null if there is none or the caller has hung up. */
const getWaitingCall = ({ pendingCall }: Calls) =>
  pendingCall && isCalling(pendingCall.line.getSnapshot()) ? pendingCall : null;

/**
 * Manages the calls of the screen: the current one, and a second one that waits until the first one's ticket is filed.
 */
export function useIncomingCalls(firstParams: CallinStartParams) {
  const getCoreInstances = useCoreInstances();
  const isFocused = useIsFocused();
  const token = useToken();
  const notice = useCallNotification();
  const emit = useAppEmit();
  const options = {
    getSipCore: () => getCoreInstances().SipCore,
    notice,
    onContactSearchFailed: () => emit(EventNames.EVENT_NAME_AUTHENTICATION_IN_DOUBT),
  };
  const createCalls = (params: CallinStartParams): Calls => ({
    call: new IncomingCall(params, token, options),
    pendingCall: null,
    ticketState: "open",
    immediateCallId: params.callId,
  });
  const [calls, setCalls] = useState(() => createCalls(firstParams));

  useAppEvent<CallinStartParams>(EventNames.EVENT_NAME_CALL_CENTER_CALLIN_START, (params) => {
    // This screen can be open twice, with other screens in between. Only the focused one handles the call.
    if (!params || !isFocused) return;
    const newCalls = createCalls(params);
    setCalls((current) => (isTicketMissing(current) ? { ...current, pendingCall: newCalls.call } : newCalls));
  });

  const { contact } = calls.call;
  // If the search for the contact failed while the call was waiting, it is repeated when the call is shown.
  useEffect(() => void contact.find(), [contact]);

  return {
    ...calls,
    onCallRefused: () => setCalls((current) => ({ ...current, ticketState: "refused" })),
    /** Runs when the ticket is filed or given up. Shows the waiting call, and returns whether there is one. */
    finishTicket: (ticketState: TicketState): boolean => {
      // Reads the current state, because a call may have come in while the ticket was being submitted.
      setCalls((current) => {
        const call = getWaitingCall(current);
        return call
          ? { ...current, call, pendingCall: null, ticketState: "open" }
          : { ...current, ticketState };
      });
      return getWaitingCall(calls) !== null;
    },
  };
}

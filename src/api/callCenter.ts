import type {
  CallCenterCallEntry,
  CallCenterContact,
  CallCenterNumber,
  Ticket,
  TicketAttribute,
  TicketCreateRequest,
  TicketUpdateRequest,
} from "./records/callCenter";
import type { Paged, PageQuery } from "./records/common";
import { get, post } from "./request";

interface CallCenterCallsQuery extends PageQuery {
  type?: string;
  status?: string;
  keywords: string;
  /** Seconds since the epoch. */
  from_time: number;
  to_time: number;
}

export function getCallCenterCalls(token: string, query: CallCenterCallsQuery) {
  return get<{ data: Paged<CallCenterCallEntry> }>(token, ["cc", "calls"], query);
}

/** All phone numbers of the company, including those that agents cannot call from. */
export function getCallCenterNumbers(token: string) {
  return get<{ data: CallCenterNumber[] }>(token, ["cc", "numbers"], undefined, { endsInSlash: true });
}

/** Reports that the other party has answered. `callId` is the id of the SIP call. */
export function reportCallPickedUp(token: string, callId: string) {
  return post(token, ["cc", callId, "pickup"]);
}

/** `action` is one of the `CALL_STATUS_` values. */
export function logCallAction(token: string, callId: string, action: string) {
  return post(token, ["cc", callId, "log"], { action });
}

/** Reports the end of a call. `duration` is in seconds. */
export function reportCallEnded(
  token: string,
  report: { sip_call_id: string; status: string; duration: number },
) {
  return post(token, ["cc", "call"], report);
}

/** Finds a contact by phone number; `data` is empty if there is none. */
export function findCallCenterContact(token: string, phone: string) {
  return get<{ data?: CallCenterContact | null }>(token, ["contacts"], { limit: 1, phone });
}

export function createCallCenterContact(token: string, contact: { phone: string; fullname: string }) {
  return post<{ data: CallCenterContact }>(token, ["contacts"], contact);
}

export function getTicketAttributes(token: string) {
  return get<{ custom_attributes: TicketAttribute[] }>(token, ["tickets", "custom_properties", 0]);
}

export function createTicket(token: string, ticket: TicketCreateRequest) {
  return post<{ data: Ticket }>(token, ["tickets"], ticket);
}

/** Uses the endpoint of `createTicket`: a ticket with an id is updated. */
export function updateTicket(token: string, ticket: TicketUpdateRequest) {
  return post<{ data: Ticket }>(token, ["tickets"], ticket);
}

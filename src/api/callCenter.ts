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

/** The company's numbers, also those that nobody may call from. */
export function getCallCenterNumbers(token: string) {
  return get<{ data: CallCenterNumber[] }>(token, ["cc", "numbers"], undefined, { endsInSlash: true });
}

/** Tells that the other side picked up; `callId` is the telephone line's own id of the call. */
export function reportCallPickedUp(token: string, callId: string) {
  return post(token, ["cc", callId, "pickup"]);
}

/** `action` is one of the `CALL_STATUS_` values. */
export function logCallAction(token: string, callId: string, action: string) {
  return post(token, ["cc", callId, "log"], { action });
}

/** Tells how long a conversation lasted, in seconds. */
export function reportCallEnded(
  token: string,
  report: { sip_call_id: string; status: string; duration: number },
) {
  return post(token, ["cc", "call"], report);
}

/** Who has this number; `data` is empty when nobody is known by it. */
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

/** The server takes a ticket with an id for a change. */
export function updateTicket(token: string, ticket: TicketUpdateRequest) {
  return post<{ data: Ticket }>(token, ["tickets"], ticket);
}

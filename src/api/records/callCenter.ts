import type { Flag } from "./common";
import type { Id } from "./user";

/** A line of the call center's log. */
export interface CallCenterCallEntry {
  id: Id;
  /** "inbound" or "outbound". */
  type: string;
  /** One of the `CALL_STATUS_` values. */
  status: string;
  from: string;
  to: string;
  /** Who took the call or made it; empty for a missed one. */
  agent_fullname?: string | null;
  /** Seconds since the epoch. */
  call_at: number;
}

/** One of the company's own numbers. */
export interface CallCenterNumber {
  id: number;
  number: string;
  telco: string;
  /** 1 when agents may call from it. */
  can_outbound: number;
}

/** Whoever is on the other end of the line. */
export interface CallCenterContact {
  id: number;
  fullname: string;
}

export interface UserEntry {
  uid: Id;
  fullname: string;
  avatar?: string | null;
}

export interface TicketAttributeOption {
  value: string | number;
  text: string;
}

/** What a company wants to know beside a ticket's own fields. */
export interface TicketAttribute {
  id: Id;
  property_id: Id;
  /** One of the `TICKET_ATTRIBUTE_TYPE_` values; servers may send further ones. */
  type: string;
  title: string;
  required?: Flag;
  active?: Flag;
  /** For choices: JSON text of a list of `TicketAttributeOption`. */
  predata?: string | null;
}

/** `data` has the shape of the attribute's type: a text, an option's value, a list of them, or a record. */
interface TicketAttributeValue {
  property_id: Id;
  data: unknown;
}

interface TicketFields {
  subject: string;
  type: number;
  priority: number;
  status: number;
  /** The uid of who looks after it; empty for nobody. */
  assigned: Id;
  /** The uid of whom it is about; empty for nobody. */
  involves: Id;
  is_private: number;
  note: string;
  attributes: TicketAttributeValue[];
}

export interface TicketCreateRequest extends TicketFields {
  sip_call_id: string;
  /** Absent when nobody knows who called. */
  contact_id?: Id;
  phone: string;
}

export interface TicketUpdateRequest extends TicketFields {
  id: Id;
}

export interface Ticket extends Omit<TicketFields, "assigned" | "involves" | "attributes"> {
  id: Id;
  assigned?: Id | null;
  involves?: Id | null;
  attributes?: TicketAttributeValue[] | null;
}

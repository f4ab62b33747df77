import type { Flag } from "./common";
import type { Id } from "./user";

/** An entry of the call center's log. */
export interface CallCenterCallEntry {
  id: Id;
  /** "inbound" or "outbound". */
  type: string;
  /** One of the `CALL_STATUS_` values. */
  status: string;
  from: string;
  to: string;
  /** The agent who answered or made the call; empty for a missed one. */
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

/** A customer of the call center. */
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

/** A custom field that a company has added to its tickets. */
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

/** `data` depends on the attribute's type: a text, an option's value, a list of values, or an object. */
interface TicketAttributeValue {
  property_id: Id;
  data: unknown;
}

interface TicketFields {
  subject: string;
  type: number;
  priority: number;
  status: number;
  /** The uid of the responsible agent; empty for none. */
  assigned: Id;
  /** The uid of another agent who is involved; empty for none. */
  involves: Id;
  is_private: number;
  note: string;
  attributes: TicketAttributeValue[];
}

export interface TicketCreateRequest extends TicketFields {
  sip_call_id: string;
  /** Undefined for an unknown caller. */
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

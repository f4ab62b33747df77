import type { Flag } from "./common";
import type { Id } from "./user";

export interface Call {
  id: number;
}

export interface CallCreateRequest {
  call_from_os: string;
  app_name: string | null;
  app_version: string;
  call_center_provider: string;
  job_id: number;
  data_id: number;
  script_id: Id;
  to: string;
  tags: string;
  number_id?: number;
  lat?: number;
  lng?: number;
}

export interface CallCreateReply {
  call: Call;
  number: { phoneRegisterOut: string };
}

/** How a call goes on, while it runs and when it ends. */
export interface CallStatusUpdate {
  tags?: string;
  status?: string;
  duration?: number;
  /** JSON text of what the SIP server said last. */
  extra?: string;
}

/** What the agent recorded about a call. */
export interface CallResultUpdate {
  status?: string;
  duration?: number;
  notes: string;
  /** Empty for an unknown level; null when a past call had none. */
  level_id: Id | null;
  /** One of the `JOB_CALL_RESULT_STATUS_` values. */
  conversation_status: string | null;
  /** One of the `JOB_CALL_CONVERSATION_REASON_` values. */
  conversation_reason?: number | "" | null;
  /** null: not answered, 0: no, 1: at an unknown time, else seconds from now. */
  try_again?: number | null;
}

export interface CallResultItem {
  enquiry_id: string;
  data: string | number;
}

export interface CallResultsReply {
  found_errors?: { code: Id; description: string }[] | null;
  info?: { balance: number; balance2: number; exp: number } | null;
}

/** A call as the call log lists it; a contact's history also tells how it ended. Times are seconds since the epoch. */
export interface PastCall {
  id: number;
  job_id?: Id | null;
  /** The number that was called from and the dialled one: the ends of the dial string of a call back. */
  from?: string | null;
  to?: string | null;
  /** What the agent reads; masked where `data_security` is 1. */
  phone?: string | null;
  contact?: string | null;
  /** What the contact told about itself. */
  data_provided?: { fullname?: string | null } | null;
  /** One of the `JOB_SETTINGS_SERCURITY_LEVEL_` values. */
  data_security?: string | number | null;
  call_at?: number | null;
  /** The address of its sound; empty without a recording. */
  recording?: string | null;
  call_converted?: Flag;
  reported?: unknown[] | null;
  /** The answers last stored for the call; empty when there were none. */
  results?: { code: string; data: string | number | null }[] | null;
  notes?: string | null;
  level_id?: Id | null;
  conversation_status?: string | null;
  conversation_reason?: number | "" | null;
  /** When the contact is to be called again; 0 or null for never. */
  try_again?: number | null;
}

/** An earlier call with the contact on the line. */
export interface ContactCallHistoryEntry extends PastCall {
  /** The job's title. */
  title?: string | null;
  /** One of the `JOB_CALL_STATUS_` values. */
  status?: string | null;
  /** Seconds. */
  duration?: number | null;
  /** Seconds for which a caller waited. */
  waiting_duration?: number | null;
}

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

/** Reports the state of a call while it is active and when it ends. */
export interface CallStatusUpdate {
  tags?: string;
  status?: string;
  duration?: number;
  /** The last response of the SIP server, as JSON text. */
  extra?: string;
}

/** What the agent recorded about a call. */
export interface CallResultUpdate {
  status?: string;
  duration?: number;
  notes: string;
  /** Empty if the level is unknown; null if the agent edits a past call that had no level. */
  level_id: Id | null;
  /** One of the `JOB_CALL_RESULT_STATUS_` values. */
  conversation_status: string | null;
  /** One of the `JOB_CALL_CONVERSATION_REASON_` values. */
  conversation_reason?: number | "" | null;
  /** When to call again: null if not chosen, 0 for never, 1 for an unknown time, else seconds from now. */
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

/** An entry of the call log. Times are in seconds since the epoch. */
export interface PastCall {
  id: number;
  job_id?: Id | null;
  /** The caller's number and the dialled one (`to`). The dial string to call again contains both. */
  from?: string | null;
  to?: string | null;
  /** The contact's number as it is shown; masked if `data_security` is 1. */
  phone?: string | null;
  contact?: string | null;
  /** Data that the contact has given. */
  data_provided?: { fullname?: string | null } | null;
  /** One of the `JOB_SETTINGS_SERCURITY_LEVEL_` values. */
  data_security?: string | number | null;
  call_at?: number | null;
  /** The URL of the recording; empty without one. */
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

/** An entry of a contact's call history. */
export interface ContactCallHistoryEntry extends PastCall {
  /** The job's title. */
  title?: string | null;
  /** One of the `JOB_CALL_STATUS_` values. */
  status?: string | null;
  /** Seconds. */
  duration?: number | null;
  /** How many seconds the caller waited for an answer. */
  waiting_duration?: number | null;
}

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

/** A call as the call log lists it. */
export interface PastCall {
  id: number;
  /** The answers last stored for the call; empty when there were none. */
  results?: { code: string; data: string | number | null }[] | null;
}

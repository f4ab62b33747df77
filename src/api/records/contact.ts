import type { Id } from "./user";

/** One person to call. Times are seconds since the epoch. */
export interface Contact {
  id: number;
  phone?: string | null;
  fullname?: string | null;
  /**
   * The imported fields of the contact, by field code. Includes `phone_encrypted` if the job's phone numbers are
   * encrypted.
   */
  data?: Record<string, string | number | null> | null;
  /** Answers of earlier calls by enquiry code. */
  call_results?: Record<string, string | number | null> | null;
  helper_url?: string | null;
  level_id?: Id | null;
  /** How the last call ended. */
  status?: string | null;
  attempt?: number | null;
  first_call?: number | null;
  last_called?: number | null;
  receive_at?: number | null;
}

interface TryAgainFields {
  /** The job's title. */
  job: string;
  job_id: number;
  /** When to call the contact again, in seconds after `last_called`. */
  try_again: number;
}

/** A contact to call again, as the server sends it: `data` is JSON text. */
export interface TryAgainItem extends Omit<Contact, "data">, TryAgainFields {
  data: string;
}

/** A contact to call again, with parsed `data`. */
export interface TryAgainContact extends Contact, TryAgainFields {}

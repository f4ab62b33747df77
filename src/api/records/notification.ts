import type { Id } from "./user";
import type { WithdrawRequest } from "./wallet";

/** A notification in the agent's inbox, and the data of a push notification. */
export interface Notification {
  id: Id;
  /** One of the `NOTIFICATION_CLASS_SYSTEM_TYPE_` values; servers may send further ones. */
  type: number;
  message?: string | null;
  /** The URL of a page with details. */
  url?: string | null;
  /** Seconds since the epoch; not set while unread. */
  seen_at?: number | null;
  /** Seconds since the epoch. */
  sent_at: number;
  job?: { id: Id; title?: string | null } | null;
  company?: { name?: string | null } | null;
  withdraw_request?: Pick<WithdrawRequest, "id" | "bank_name" | "bank_account_number" | "amount"> | null;
}

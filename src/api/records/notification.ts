import type { Id } from "./user";
import type { WithdrawRequest } from "./wallet";

/** What the server tells an agent: in the inbox, and as the data of a push notice. */
export interface Notification {
  id: Id;
  /** One of the `NOTIFICATION_CLASS_SYSTEM_TYPE_` values; servers may send further ones. */
  type: number;
  message?: string | null;
  /** A page that says more than the message. */
  url?: string | null;
  /** Seconds since the epoch; not set while unread. */
  seen_at?: number | null;
  /** Seconds since the epoch. */
  sent_at: number;
  job?: { id: Id; title?: string | null } | null;
  company?: { name?: string | null } | null;
  withdraw_request?: Pick<WithdrawRequest, "id" | "bank_name" | "bank_account_number" | "amount"> | null;
}

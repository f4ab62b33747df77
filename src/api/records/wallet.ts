import type { Id } from "./user";

interface BankAccount {
  bank_name: string;
  bank_branch: string;
  bank_account_name: string;
  bank_account_number: string;
}

/** The amount is sent as text, without separators. */
export interface WithdrawCreateRequest extends BankAccount {
  amount: string;
}

export interface WithdrawRequest extends BankAccount {
  id: Id;
  amount: number | string;
  /** One of the `WITHDRAW_STATUS_` values. */
  status: number;
  /** JSON text of an object, whose values are the notes on the withdrawal. */
  note?: string | null;
  /** Seconds since the epoch. */
  requested_at: number;
}

export interface Transaction {
  id: Id;
  /** One of the `TRANSACTION_` values; it also decides whether the amount is income or an expense. */
  type: number;
  amount?: number | null;
  /** Seconds since the epoch. */
  at: number;
  desc?: string | null;
  /** Only for income from a call. */
  job?: { id: Id } | null;
  call?: { id: Id; exp?: number | null } | null;
}

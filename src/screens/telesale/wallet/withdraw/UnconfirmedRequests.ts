import type { Id } from "../../../../api/records/user";
import type { WithdrawCreateRequest, WithdrawRequest } from "../../../../api/records/wallet";
import { StorageKeys } from "../../../../constants/StorageKeys";
import { KeyValueStorage } from "../../../../services/KeyValueStorage";

/** The state of the withdrawal history before a request was sent. */
export interface HistorySnapshot {
  /**
   * The ids of the loaded rows. They include all rows with the time `newest`, because a new row may have the same time.
   */
  known: string[];
  /**
   * The latest `requested_at` of the rows, in seconds by the server's clock. Missing in records that older versions of
   * the application have stored.
   */
  newest?: number;
}

/** A withdrawal that the server has not confirmed yet. Stored on the device, so the field names must not change. */
export interface UnconfirmedRequest extends HistorySnapshot {
  /** The time of the request, in milliseconds since the epoch, by the system clock. */
  sentAt: number;
  /**
   * How long the server may still be processing the request after an error, in milliseconds. A retry has to wait for
   * this time.
   */
  wait: number;
  /**
   * The end of `wait` by the monotonic clock (`performance.now()`), because the system clock may be changed in the
   * meantime.
   */
  lateUntil: number;
}

/** The requests by their key from `keyOf`. */
type RequestsByKey = Record<string, UnconfirmedRequest>;

const storageKey = StorageKeys.KEY_WITHDRAW_REQUESTS_IN_DOUBT;

/**
 * After a day, the same input counts as a new withdrawal, because the agent has probably seen the outcome of the first
 * one in the history.
 */
const EXPIRES_AFTER_MS = 24 * 60 * 60_000;
/**
 * The longest `wait`. It is also the initial value, because the duration of a request remains unknown if the
 * application is closed before the response.
 */
export const MAX_WAIT_MS = 60_000;

const withoutBlanks = (accountNumber: string | number) => String(accountNumber).replace(/\s/g, "");

/** Identifies a withdrawal by agent, account number and amount. */
export const keyOf = (uid: Id, { bank_account_number, amount }: WithdrawCreateRequest) =>
  `${uid} ${withoutBlanks(bank_account_number)} ${Number(amount)}`;

export const createUnconfirmed = (
  sentAt: number,
  snapshot: HistorySnapshot,
  wait = MAX_WAIT_MS,
): UnconfirmedRequest => ({ ...snapshot, sentAt, wait, lateUntil: performance.now() + wait });

/**
 * Loads the stored requests. Each `wait` starts again, because no clock reliably shows how long the application was
 * closed.
 */
async function load(): Promise<RequestsByKey> {
  const stored = await KeyValueStorage.get<RequestsByKey>({ key: storageKey }).catch(() => null);
  return Object.fromEntries(
    Object.entries(stored ?? {}).map(([key, { sentAt, wait, ...snapshot }]) => [
      key,
      createUnconfirmed(sentAt, snapshot, wait),
    ]),
  );
}

/**
 * The withdrawals that the server has not confirmed. They are also stored on the device, in case the application is
 * closed before the response.
 */
export class UnconfirmedRequests {
  private requests = load();

  async find(key: string): Promise<UnconfirmedRequest | undefined> {
    return (await this.withoutExpired())[key];
  }

  async save(key: string, request: UnconfirmedRequest): Promise<void> {
    await this.store({ ...(await this.withoutExpired()), [key]: request });
  }

  async remove(key: string): Promise<void> {
    const { [key]: _, ...others } = await this.withoutExpired();
    await this.store(others);
  }

  private async withoutExpired(): Promise<RequestsByKey> {
    const isCurrent = ({ sentAt, lateUntil }: UnconfirmedRequest) =>
      Math.abs(Date.now() - sentAt) < EXPIRES_AFTER_MS || performance.now() < lateUntil;
    return Object.fromEntries(
      Object.entries(await this.requests).filter(([, request]) => isCurrent(request)),
    );
  }

  private async store(requests: RequestsByKey): Promise<void> {
    this.requests = Promise.resolve(requests);
    // If the device has no space left, the requests are kept in memory only.
    await KeyValueStorage.set({ key: storageKey, value: requests }).catch(() => {});
  }
}

/**
 * The time of a withdrawal in seconds; NaN if it has none. Comparisons with NaN are false, so such a withdrawal never
 * counts as older than another.
 */
export const timeOf = ({ requested_at }: WithdrawRequest) => requested_at || Number.NaN;

export const snapshotOf = (history: readonly WithdrawRequest[]) => ({
  known: history.map(({ id }) => String(id)),
  newest: Math.max(0, ...history.map((row) => timeOf(row) || 0)),
});

/**
 * Returns the history rows that match a request and are new since the snapshot. Older rows with the same account and
 * amount belong to earlier withdrawals.
 */
export function findNewRows(
  history: readonly WithdrawRequest[],
  { known, newest }: HistorySnapshot,
  { bank_account_number, amount }: WithdrawCreateRequest,
): WithdrawRequest[] {
  const isKnown = ({ id }: WithdrawRequest) => known.includes(String(id));
  const since = newest ?? snapshotOf(history.filter(isKnown)).newest;
  const accountNumber = withoutBlanks(bank_account_number);
  // Servers may store the account number as a number, without leading zeros.
  const accountNumbers = [accountNumber, String(Number(accountNumber))];
  return history.filter(
    (row) =>
      !isKnown(row) &&
      !(timeOf(row) < since) &&
      accountNumbers.includes(withoutBlanks(row.bank_account_number)) &&
      Number(row.amount) === Number(amount),
  );
}

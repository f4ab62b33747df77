import { readNewest } from "../../../../api/readNewest";
import type { Id } from "../../../../api/records/user";
import type { WithdrawCreateRequest, WithdrawRequest } from "../../../../api/records/wallet";
import { RefusedError } from "../../../../api/request";
import { createWithdrawRequest, getWithdrawRequests } from "../../../../api/wallet";
import { DomainConstants } from "../../../../constants/DomainConstants";
import {
  createUnconfirmed,
  findNewRows,
  type HistorySnapshot,
  keyOf,
  MAX_WAIT_MS,
  snapshotOf,
  timeOf,
  UnconfirmedRequests,
} from "./UnconfirmedRequests";

const MIN_WAIT_WITHOUT_RESPONSE_MS = 10_000;

/**
 * The statuses of completed withdrawals: the money was paid out or returned to the balance. After that, the same input
 * is a new withdrawal.
 */
const finalStatuses: readonly number[] = [
  DomainConstants.WITHDRAW_STATUS_DONE,
  DomainConstants.WITHDRAW_STATUS_CONFIRMED,
  DomainConstants.WITHDRAW_STATUS_FEEDBACK,
  DomainConstants.WITHDRAW_STATUS_CANCELED,
];

let latestSender: WithdrawalSender | null = null;

/**
 * Sends withdrawal requests, but never the same one twice. After an error or a timeout, and again before a retry, it
 * checks in the history whether the server has accepted the request.
 */
export class WithdrawalSender {
  private readonly unconfirmed = new UnconfirmedRequests();

  constructor(
    private readonly token: string,
    private readonly uid: Id,
  ) {}

  /** Returns the sender that all forms of a session share: the agent may close one form and retry in another. */
  static ofSession(token: string, uid: Id): WithdrawalSender {
    if (latestSender?.token !== token) latestSender = new WithdrawalSender(token, uid);
    return latestSender;
  }

  /**
   * Sends a request, unless the server already has it. Resolves with true if the server has accepted the request, and
   * with false if that is unknown. Rejects if the request was rejected or not sent.
   */
  async create(request: WithdrawCreateRequest): Promise<boolean> {
    const key = keyOf(this.uid, request);
    const previous = await this.unconfirmed.find(key);
    const mayStillArrive = previous && performance.now() < previous.lateUntil;
    const history = await this.readHistory(previous).catch((error) => {
      if (previous) return null;
      throw error;
    });
    if (!history) return false;

    if (previous) {
      const rows = findNewRows(history, previous, request);
      if (rows.length === 0 && mayStillArrive) return false;
      if (rows.some(({ status }) => !finalStatuses.includes(Number(status)))) {
        await this.unconfirmed.remove(key);
        return true;
      }
    }
    return this.send(request, key, snapshotOf(history));
  }

  private async send(
    request: WithdrawCreateRequest,
    key: string,
    snapshot: HistorySnapshot,
  ): Promise<boolean> {
    const sentAt = Date.now();
    await this.unconfirmed.save(key, createUnconfirmed(sentAt, snapshot));
    const startTime = performance.now();
    try {
      await createWithdrawRequest(this.token, request);
    } catch (error) {
      // The longer the request took to fail, the longer the server may still be processing it. So a retry has to wait
      // as long as the request took, within limits.
      const duration = Math.min(performance.now() - startTime, MAX_WAIT_MS);
      const isRefused = error instanceof RefusedError;
      const wait = isRefused ? duration : Math.max(duration, MIN_WAIT_WITHOUT_RESPONSE_MS);
      const unconfirmed = createUnconfirmed(sentAt, snapshot, wait);
      const history = await this.readHistory(snapshot).catch(() => null);
      const rows = findNewRows(history ?? [], snapshot, request);
      // Any status except "canceled", even "paid out", means that the server has accepted the request.
      if (!rows.some(({ status }) => Number(status) !== DomainConstants.WITHDRAW_STATUS_CANCELED)) {
        await this.unconfirmed.save(key, unconfirmed);
        if (history && isRefused) throw error;
        return false;
      }
    }
    await this.unconfirmed.remove(key);
    return true;
  }

  /** Loads the newest withdrawals. With a snapshot, also loads all withdrawals since it was taken. */
  private readHistory(snapshot?: HistorySnapshot): Promise<WithdrawRequest[]> {
    return readNewest(
      async (page) => {
        const query = { page, limit: 10, uid: this.uid };
        return (await getWithdrawRequests(this.token, query)).withdrawRequests;
      },
      timeOf,
      snapshot && { since: snapshot.newest ?? 0 },
    );
  }
}

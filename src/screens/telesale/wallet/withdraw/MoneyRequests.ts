import { readNewest } from "../../../../api/readNewest";
import type { Id } from "../../../../api/records/user";
import type { WithdrawCreateRequest, WithdrawRequest } from "../../../../api/records/wallet";
import { RefusedError } from "../../../../api/request";
import { createWithdrawRequest, getWithdrawRequests } from "../../../../api/wallet";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { StorageKeys } from "../../../../constants/StorageKeys";
import { KeyValueStorage } from "../../../../services/KeyValueStorage";

/** What the history showed before money was asked for. */
interface Before {
  /** The requests that were seen, the newest among them. */
  known: string[];
  /** When the newest was made, by the server's clock. Missing in what older versions have stored. */
  newest?: number;
}

/** What is known of money that was asked for and has no yes yet. */
interface Doubt extends Before {
  /** A time of day. */
  sentAt: number;
  /** For how many milliseconds the server may still enter the request. */
  wait: number;
  /** When that ends, by `performance.now()`: the time of day may be set meanwhile. */
  lateUntil: number;
}

/** By agent, account number and amount. */
type Doubts = Record<string, Doubt>;

const key = StorageKeys.KEY_WITHDRAW_REQUESTS_IN_DOUBT;

/** A day later the agent has seen what has become of a request, and means another one. */
const longestDoubt = 24 * 60 * 60_000;
/** Also for a request whose answer the application was closed on. */
const longestWait = 60_000;
const shortestWaitWithoutAnswer = 10_000;

/** The money has reached the agent's account or is back in the balance: who asks again means more. */
const ended: readonly number[] = [
  DomainConstants.WITHDRAW_STATUS_DONE,
  DomainConstants.WITHDRAW_STATUS_CONFIRMED,
  DomainConstants.WITHDRAW_STATUS_FEEDBACK,
  DomainConstants.WITHDRAW_STATUS_CANCELED,
];

const doubtFrom = (sentAt: number, before: Before, wait = longestWait): Doubt => ({
  ...before,
  sentAt,
  wait,
  lateUntil: performance.now() + wait,
});

/** No clock tells for how long the application was closed, so each wait begins anew. */
async function loadDoubts(): Promise<Doubts> {
  const doubts = await KeyValueStorage.get<Doubts>({ key }).catch(() => null);
  const entries = Object.entries(doubts ?? {});
  return Object.fromEntries(
    entries.map(([purpose, { sentAt, wait, ...before }]) => [purpose, doubtFrom(sentAt, before, wait)]),
  );
}

const withoutBlanks = (accountNumber: string | number) => String(accountNumber).replace(/\s/g, "");

/** NaN without a time, which is neither before nor after another one. */
const timeOf = ({ requested_at }: WithdrawRequest) => requested_at || Number.NaN;

const whatIsSeen = (history: readonly WithdrawRequest[]) => ({
  known: history.map(({ id }) => String(id)),
  newest: Math.max(0, ...history.map((row) => timeOf(row) || 0)),
});

/** The requests for the same money that have been entered since. Others for as much may have been there long ago. */
function findNew(
  history: readonly WithdrawRequest[],
  { known, newest }: Before,
  { bank_account_number, amount }: WithdrawCreateRequest,
) {
  const isKnown = ({ id }: WithdrawRequest) => known.includes(String(id));
  const since = newest ?? whatIsSeen(history.filter(isKnown)).newest;
  const typed = withoutBlanks(bank_account_number);
  // Servers may keep it as a number, without the zeros in front.
  const accountNumbers = [typed, String(Number(typed))];
  return history.filter(
    (row) =>
      !isKnown(row) &&
      !(timeOf(row) < since) &&
      accountNumbers.includes(withoutBlanks(row.bank_account_number)) &&
      Number(row.amount) === Number(amount),
  );
}

let latest: MoneyRequests | null = null;

/**
 * Asks for money and never twice for the same. Only a yes is sure: after any other answer, and after none, the
 * history tells whether the request has arrived, also before the agent asks again.
 */
export class MoneyRequests {
  private doubts = loadDoubts();

  constructor(
    private readonly token: string,
    private readonly uid: Id,
  ) {}

  /** The same for every form of a session: an agent in doubt may leave one and fill in the next. */
  static ofSession(token: string, uid: Id): MoneyRequests {
    if (latest?.token !== token) latest = new MoneyRequests(token, uid);
    return latest;
  }

  /** Answers whether the request has surely arrived. Rejects when it has not. */
  async create(request: WithdrawCreateRequest): Promise<boolean> {
    const purpose = `${this.uid} ${withoutBlanks(request.bank_account_number)} ${Number(request.amount)}`;
    const doubt = (await this.readDoubts())[purpose];
    const mayStillArrive = doubt && performance.now() < doubt.lateUntil;
    const history = await this.readHistory(doubt).catch((error) => {
      if (doubt) return null;
      throw error;
    });
    if (!history) return false;

    if (doubt) {
      const arrived = findNew(history, doubt, request);
      if (arrived.length === 0 && mayStillArrive) return false;
      if (arrived.some(({ status }) => !ended.includes(Number(status)))) {
        await this.keepDoubt(purpose, null);
        return true;
      }
    }
    return this.send(request, purpose, whatIsSeen(history));
  }

  private async send(request: WithdrawCreateRequest, purpose: string, before: Before): Promise<boolean> {
    const sentAt = Date.now();
    await this.keepDoubt(purpose, doubtFrom(sentAt, before));
    const started = performance.now();
    try {
      await createWithdrawRequest(this.token, request);
    } catch (error) {
      // A server that was slow to fail may be at it still, for as long again.
      const took = Math.min(performance.now() - started, longestWait);
      const isRefused = error instanceof RefusedError;
      const wait = isRefused ? took : Math.max(took, shortestWaitWithoutAnswer);
      const doubt = doubtFrom(sentAt, before, wait);
      const history = await this.readHistory(before).catch(() => null);
      const arrived = findNew(history ?? [], before, request);
      // It may have been paid out by now.
      if (!arrived.some(({ status }) => Number(status) !== DomainConstants.WITHDRAW_STATUS_CANCELED)) {
        await this.keepDoubt(purpose, doubt);
        if (history && isRefused) throw error;
        return false;
      }
    }
    await this.keepDoubt(purpose, null);
    return true;
  }

  /** With the newest request in it, and all that were made since `before`. */
  private readHistory(before?: Before): Promise<WithdrawRequest[]> {
    return readNewest(
      async (page) => {
        const query = { page, limit: 10, uid: this.uid };
        return (await getWithdrawRequests(this.token, query)).withdrawRequests;
      },
      timeOf,
      before && { since: before.newest ?? 0 },
    );
  }

  private async readDoubts(): Promise<Doubts> {
    const isFresh = ({ sentAt, lateUntil }: Doubt) =>
      Math.abs(Date.now() - sentAt) < longestDoubt || performance.now() < lateUntil;
    return Object.fromEntries(Object.entries(await this.doubts).filter(([, doubt]) => isFresh(doubt)));
  }

  /** On the device, too: the application may be closed before there is an answer. */
  private async keepDoubt(purpose: string, doubt: Doubt | null): Promise<void> {
    const { [purpose]: _, ...others } = await this.readDoubts();
    const doubts = doubt ? { ...others, [purpose]: doubt } : others;
    this.doubts = Promise.resolve(doubts);
    // A full phone remembers it until the application is closed.
    await KeyValueStorage.set({ key, value: doubts }).catch(() => {});
  }
}

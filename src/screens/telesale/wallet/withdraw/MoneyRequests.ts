import type { Id } from "../../../../api/records/user";
import type { WithdrawCreateRequest, WithdrawRequest } from "../../../../api/records/wallet";
import { RefusedError } from "../../../../api/request";
import { createWithdrawRequest, getWithdrawRequests } from "../../../../api/wallet";
import { DomainConstants } from "../../../../constants/DomainConstants";

/** How much goes where. Servers may keep an account number without the blanks around it. */
const purposeOf = ({ bank_account_number, amount }: WithdrawCreateRequest | WithdrawRequest) =>
  `${bank_account_number.trim()} ${Number(amount)}`;

/** A day later the agent has seen what has become of a request, and means another one. */
const longestDoubt = 24 * 60 * 60_000;

let latest: MoneyRequests | null = null;

/**
 * Asks for money and never twice for the same. Only a yes is sure: after any other answer, and after none, the
 * history tells whether the request has arrived, also before the agent asks again.
 */
export class MoneyRequests {
  /** For each purpose without a yes: when it was first asked for, and the requests that were there before. */
  private readonly inDoubt = new Map<string, { since: number; known: readonly Id[] }>();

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
    const purpose = purposeOf(request);
    const doubt = this.inDoubt.get(purpose);
    const earlier = doubt && Date.now() - doubt.since < longestDoubt ? doubt : null;
    const history = await this.readHistory().catch((error) => {
      if (earlier) return null;
      throw error;
    });
    if (!history) return false;

    const { since, known } = earlier ?? { since: Date.now(), known: history.map(({ id }) => id) };
    const hasArrived = (requests: readonly WithdrawRequest[]) =>
      requests.some(
        (row) =>
          !known.includes(row.id) &&
          purposeOf(row) === purpose &&
          // Its money has gone back to the agent, who asks anew.
          row.status !== DomainConstants.WITHDRAW_STATUS_CANCELED,
      );
    this.inDoubt.set(purpose, { since, known });
    const isDone = hasArrived(history) || (await this.send(request, hasArrived));
    if (isDone) this.inDoubt.delete(purpose);
    return isDone;
  }

  private async send(
    request: WithdrawCreateRequest,
    hasArrived: (requests: readonly WithdrawRequest[]) => boolean,
  ): Promise<boolean> {
    try {
      await createWithdrawRequest(this.token, request);
      return true;
    } catch (error) {
      const history = await this.readHistory().catch(() => null);
      if (history && hasArrived(history)) return true;
      if (history && error instanceof RefusedError) throw error;
      return false;
    }
  }

  private async readHistory(): Promise<WithdrawRequest[]> {
    const query = { page: 1, limit: 10, uid: this.uid };
    return (await getWithdrawRequests(this.token, query)).withdrawRequests.data;
  }
}

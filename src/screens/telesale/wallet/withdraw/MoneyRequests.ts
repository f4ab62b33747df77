import type { Id } from "../../../../api/records/user";
import type { WithdrawCreateRequest, WithdrawRequest } from "../../../../api/records/wallet";
import { RefusedError } from "../../../../api/request";
import { createWithdrawRequest, getWithdrawRequests } from "../../../../api/wallet";

/**
 * Asks for money and never twice for the same. No answer is not a refusal: then the history tells whether the
 * request has arrived, also before the agent asks again.
 */
export class MoneyRequests {
  /** The requests that were there before one whose fate is unknown. */
  private knownBefore: readonly Id[] | null = null;

  constructor(
    private readonly token: string,
    private readonly uid: Id,
  ) {}

  /** Answers whether the request has surely arrived. Rejects when it surely has not. */
  async create(request: WithdrawCreateRequest): Promise<boolean> {
    const history = await this.readHistory();
    const knownBefore = this.knownBefore ?? history.map(({ id }) => id);
    const hasArrived = (requests: readonly WithdrawRequest[]) =>
      requests.some(
        ({ id, bank_account_number, amount }) =>
          !knownBefore.includes(id) &&
          bank_account_number === request.bank_account_number &&
          Number(amount) === Number(request.amount),
      );

    const isDone =
      hasArrived(history) ||
      (await this.send(request)) ||
      hasArrived(await this.readHistory().catch(() => []));
    this.knownBefore = isDone ? null : knownBefore;
    return isDone;
  }

  /** Answers whether there was an answer. */
  private async send(request: WithdrawCreateRequest): Promise<boolean> {
    try {
      await createWithdrawRequest(this.token, request);
      return true;
    } catch (error) {
      if (error instanceof RefusedError) throw error;
      return false;
    }
  }

  private async readHistory(): Promise<WithdrawRequest[]> {
    const query = { page: 1, limit: 10, uid: this.uid };
    return (await getWithdrawRequests(this.token, query)).withdrawRequests.data;
  }
}

import type { Paged, PageQuery } from "./records/common";
import type { Id } from "./records/user";
import type { Transaction, WithdrawCreateRequest, WithdrawRequest } from "./records/wallet";
import { get, post } from "./request";

export function getWithdrawRequests(token: string, query: PageQuery & { uid: Id }) {
  return get<{ withdrawRequests: Paged<WithdrawRequest> }>(token, ["withdraw_request"], query);
}

/** The response contains a single record, in the same field as the list. */
export function getWithdrawRequest(token: string, id: Id) {
  return get<{ withdrawRequests: WithdrawRequest }>(token, ["withdraw_request", id]);
}

/** Not idempotent: a repeated request is paid twice. Without a response, check the list before a retry. */
export function createWithdrawRequest(token: string, request: WithdrawCreateRequest) {
  return post(token, ["withdraw_request"], request);
}

interface TransactionsQuery extends PageQuery {
  uid: Id;
  /** One of the `DATE_TIME_FILTER_TYPE_` values. */
  filter_by_date_time_type: number;
}

export function getTransactions(token: string, query: TransactionsQuery) {
  return get<{ transactions: Paged<Transaction> }>(token, ["transactions"], query);
}

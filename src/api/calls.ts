import type {
  CallCreateReply,
  CallCreateRequest,
  CallResultItem,
  CallResultsReply,
  CallResultUpdate,
  CallStatusUpdate,
  ContactCallHistoryEntry,
  PastCall,
} from "./records/call";
import type { Paged, PageQuery } from "./records/common";
import type { Id } from "./records/user";
import { get, post, put } from "./request";

/**
 * Registers a call before it is dialled. If the server rejects it, the `error_code` is 404 (the contact was taken) or
 * 503 (maintenance), or there is a `message`.
 *
 * Has no timeout, because `JobCall` also needs a late response: if the call has already ended by then, `JobCall`
 * reports this to the server and returns the contact to the pool.
 */
export function createCall(token: string, request: CallCreateRequest) {
  return post<CallCreateReply>(token, ["calls"], request, { timeout: 0 });
}

export function updateCall(token: string, id: Id, update: CallStatusUpdate | CallResultUpdate) {
  return put(token, ["calls", id], update);
}

interface CallsQuery extends PageQuery {
  /** The agent who made the calls. */
  uid: Id;
  status: string;
  keywords: string;
}

/** An agent's calls for one job, or for all jobs with "all" as the `jobId`. */
export function getCalls(token: string, jobId: Id, query: CallsQuery) {
  return get<{ calls: Paged<PastCall> }>(token, ["jobs", jobId, "calls"], query);
}

/** All agents' calls with one contact. `type` is 1 for incoming and 2 for outgoing calls. */
export function getContactCalls(token: string, query: PageQuery & { type: 1 | 2; contact_id: Id }) {
  const { limit, page, ...filter } = query;
  return get<{ calls: Paged<ContactCallHistoryEntry> }>(token, ["jobs", "all", "calls"], {
    limit,
    page,
    history: 1,
    ...filter,
  });
}

export function pingCall(token: string, id: Id) {
  return get(token, ["calls", id, "ping"]);
}

/** The request body to create or update results, also used to log a rejected request. */
export function callResultsBody(results: readonly CallResultItem[]) {
  return { results: JSON.stringify(results) };
}

/**
 * A slow server may still store the results after a timeout, and a retry would then store them twice. So the timeout is
 * long.
 */
const RESULTS_TIMEOUT_MS = 300_000;

export function createCallResults(token: string, id: Id, results: readonly CallResultItem[]) {
  return post<CallResultsReply>(token, ["calls", id, "results"], callResultsBody(results), {
    timeout: RESULTS_TIMEOUT_MS,
  });
}

/** Replaces the stored results of a call. */
export function updateCallResults(token: string, id: Id, results: readonly CallResultItem[]) {
  return put<CallResultsReply>(token, ["calls", id, "results"], callResultsBody(results), {
    timeout: RESULTS_TIMEOUT_MS,
  });
}

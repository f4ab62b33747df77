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
 * A refusal carries 404 (contact taken) or 503 (maintenance) as its `error_code`, else a `message`. It waits for
 * the answer however long that takes: a contact who was handed out has to be given back.
 */
export function createCall(token: string, request: CallCreateRequest) {
  return post<CallCreateReply>(token, ["calls"], request, { timeout: 0 });
}

export function updateCall(token: string, id: Id, update: CallStatusUpdate | CallResultUpdate) {
  return put(token, ["calls", id], update);
}

interface CallsQuery extends PageQuery {
  /** Whose calls. */
  uid: Id;
  status: string;
  keywords: string;
}

/** The calls of one job, or of all jobs with "all" in its place. */
export function getCalls(token: string, jobId: Id, query: CallsQuery) {
  return get<{ calls: Paged<PastCall> }>(token, ["jobs", jobId, "calls"], query);
}

/** The calls between all agents and one contact: type 1 came from the contact, type 2 went there. */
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

/** The body of both result requests; a refused one goes into the diagnostic log as it was sent. */
export function callResultsBody(results: readonly CallResultItem[]) {
  return { results: JSON.stringify(results) };
}

/** Milliseconds. A server that is slow to store results would get them twice if they were sent again earlier. */
const storingLimit = 300_000;

export function createCallResults(token: string, id: Id, results: readonly CallResultItem[]) {
  return post<CallResultsReply>(token, ["calls", id, "results"], callResultsBody(results), {
    timeout: storingLimit,
  });
}

/** Replaces the results of a call that were sent before. */
export function updateCallResults(token: string, id: Id, results: readonly CallResultItem[]) {
  return put<CallResultsReply>(token, ["calls", id, "results"], callResultsBody(results), {
    timeout: storingLimit,
  });
}

import type { Paged, PageQuery } from "./records/common";
import type { Contact, TryAgainItem } from "./records/contact";
import type { Id } from "./records/user";
import { get, post } from "./request";

/** Assigns the next contact of a job to the agent and returns it; the page is empty if there is none. */
export function getNextContact(token: string, jobId: Id) {
  return get<{ contacts: Paged<Contact> }>(token, ["jobs", jobId, "contacts"], { limit: 1 });
}

export interface FollowingDataQuery extends PageQuery {
  /** The agent's uid for the agent's own contacts, 0 for the pool. */
  uid: Id;
  /** Selects the contacts with this answer: Base64 of "enquiry id=answer". */
  search?: string;
  status?: string;
  keyword?: string;
}

export function getFollowingData(token: string, jobId: Id, query: FollowingDataQuery) {
  return get<{ contacts: Paged<Contact> }>(token, ["jobs", jobId, "get_following_data"], query);
}

/** Returns a contact to the pool after a call without a conversation. */
export function unblockContact(token: string, id: Id) {
  return post(token, ["data", id, "unblock"], { caller_id: 0 });
}

export function getTryAgainContacts(token: string, query: PageQuery) {
  return get<{ data: Paged<TryAgainItem> }>(token, ["data", "try_again"], query);
}

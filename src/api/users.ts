import type { UserEntry } from "./records/callCenter";
import type { Paged, PageQuery } from "./records/common";
import type { Id } from "./records/user";
import { get } from "./request";

interface UsersReply {
  users: Paged<UserEntry>;
}

/** Searches colleagues by a part of their name, or finds one by uid. */
export function getUsers(token: string, query: PageQuery & ({ keyword: string } | { uid: Id })) {
  return get<UsersReply>(token, ["users"], query);
}

/** Searches colleagues who have a chat account. Only returns the first page. */
export function getChatUsers(token: string, keyword: string) {
  return get<UsersReply>(token, ["users"], { cxid: true, keyword });
}

import type { UserEntry } from "./records/callCenter";
import type { Paged, PageQuery } from "./records/common";
import type { Id } from "./records/user";
import { get } from "./request";

interface UsersReply {
  users: Paged<UserEntry>;
}

/** Colleagues by a part of their name, or the one with a uid. */
export function getUsers(token: string, query: PageQuery & ({ keyword: string } | { uid: Id })) {
  return get<UsersReply>(token, ["users"], query);
}

/** Colleagues who can be written to and called; the first page only. */
export function getChatUsers(token: string, keyword: string) {
  return get<UsersReply>(token, ["users"], { cxid: true, keyword });
}

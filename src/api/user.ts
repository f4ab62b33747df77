import type { Id, User } from "./records/user";
import { get, put, type RequestOptions } from "./request";

export function getUserInfo(token: string, options?: RequestOptions) {
  return get<{ user: User }>(token, ["user_info"], undefined, options);
}

export function updateAvatar(token: string, uid: Id, avatar: string) {
  return put<{ user: User }>(token, ["user_info"], { uid, avatar });
}

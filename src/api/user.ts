import type { Id, User } from "./records/user";
import { get, put, RefusedError, type RequestOptions } from "./request";

export function getUserInfo(token: string, options?: RequestOptions) {
  return get<{ user: User }>(token, ["user_info"], undefined, options);
}

/** Whether the server still accepts the session. Throws if there is no response. */
export async function isSessionAlive(token: string): Promise<boolean> {
  try {
    await getUserInfo(token);
    return true;
  } catch (error) {
    if (error instanceof RefusedError) return false;
    throw error;
  }
}

export function updateAvatar(token: string, uid: Id, avatar: string) {
  return put<{ user: User }>(token, ["user_info"], { uid, avatar });
}

import type { LoginRequest, RegisterRequest } from "./records/application";
import type { AuthenticatedData, Id } from "./records/user";
import { get, post } from "./request";

/** A short timeout, because the agent can do nothing else during these requests. */
const waiting = { timeout: 30_000 };

export function login(request: LoginRequest) {
  return post<AuthenticatedData>(undefined, ["auth"], request, waiting);
}

export function register(request: RegisterRequest) {
  return post<AuthenticatedData>(undefined, ["register"], request, waiting);
}

/** Also unregisters the device on the server. */
export function logout(token: string, query: { device_id: string | null }) {
  return get(token, ["logout"], query, waiting);
}

export function changePassword(token: string, uid: Id, newPassword: string) {
  return post(token, ["change_password"], { uid, new_password: newPassword });
}

export function registerDeviceToken(token: string, deviceToken: string) {
  return post(token, ["registerDeviceToken"], { device_token: deviceToken });
}

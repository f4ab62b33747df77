import type { LoginRequest, RegisterRequest } from "./records/application";
import type { AuthenticatedData, Id } from "./records/user";
import { get, post } from "./request";

/** A short timeout, because the agent can do nothing else during these requests. */
const shortTimeout = { timeout: 30_000 };

export function login(request: LoginRequest) {
  return post<AuthenticatedData>(undefined, ["auth"], request, shortTimeout);
}

export function register(request: RegisterRequest) {
  return post<AuthenticatedData>(undefined, ["register"], request, shortTimeout);
}

/** Also unregisters the device on the server. */
export function logout(token: string, query: { device_id: string | null }) {
  return get(token, ["logout"], query, shortTimeout);
}

export function changePassword(token: string, uid: Id, newPassword: string) {
  return post(token, ["change_password"], { uid, new_password: newPassword });
}

export function registerDeviceToken(token: string, deviceToken: string) {
  return post(token, ["registerDeviceToken"], { device_token: deviceToken });
}

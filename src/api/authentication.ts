import type { LoginRequest, RegisterRequest } from "./records/application";
import type { AuthenticatedData, Id } from "./records/user";
import { get, post } from "./request";

/** The agent waits for these with nothing else to press: a lost connection has to come to an end. */
const waiting = { timeout: 30_000 };

export function login(request: LoginRequest) {
  return post<AuthenticatedData>(undefined, ["auth"], request, waiting);
}

export function register(request: RegisterRequest) {
  return post<AuthenticatedData>(undefined, ["register"], request, waiting);
}

/** The server also forgets the device. */
export function logout(token: string, query: { device_id: string | null }) {
  return get(token, ["logout"], query, waiting);
}

export function changePassword(token: string, uid: Id, newPassword: string) {
  return post(token, ["change_password"], { uid, new_password: newPassword });
}

export function registerDeviceToken(token: string, deviceToken: string) {
  return post(token, ["registerDeviceToken"], { device_token: deviceToken });
}

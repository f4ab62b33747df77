/*
 * Runs the splash screen against a sandbox server and checks which screen it opens for different
 * stored sessions and languages. A test first prepares `deviceStore`, and may set a fault on the
 * server, then calls `startApplication`, which mounts the screen and waits for the `resetTo` call
 * that ends the start. The tests share the device store, so the three keys are removed before each
 * of them.
 */
import { waitFor } from "@testing-library/react-native";
import type { AccountName } from "../../sandbox/accounts";
import { RouteNames } from "../constants/RouteNames";
import { StorageKeys } from "../constants/StorageKeys";
import { deviceStore } from "../services/KeyValueStorage";
import { renderScreen } from "../testing/renderScreen";
import { prepareSandbox } from "../testing/sandbox";
import { SplashScreen } from "./SplashScreen";

// The screens that follow the splash screen take long to compile, and these tests do not need them.
jest.mock("./workScreens", () => ({}));

const sandbox = prepareSandbox();
const { KEY_AUTHENTICATION_DATA, KEY_LANGUAGE_TYPE, KEY_THEME_TYPE } = StorageKeys;

/**
 * The spy and the replaced `userInitialStart` are installed after rendering. That is early enough,
 * because the screen awaits its stored values before it navigates or starts a session.
 */
async function startApplication() {
  const { store, instances } = renderScreen(<SplashScreen />);
  const userInitialStart = jest.fn();
  instances.userInitialStart = userInitialStart;
  const resetTo = jest.spyOn(instances.NavigationService, "resetTo");
  await waitFor(() => expect(resetTo).toHaveBeenCalled());
  // `waitFor` is content with the first call; this also fails if a second navigation has been made
  // by then.
  expect(resetTo).toHaveBeenCalledTimes(1);
  return { area: resetTo.mock.calls[0]?.[0], state: store.getState(), userInitialStart };
}

const storeToken = (token: string) =>
  deviceStore.write([[KEY_AUTHENTICATION_DATA, JSON.stringify({ token })]]);

beforeEach(() => deviceStore.remove([KEY_AUTHENTICATION_DATA, KEY_LANGUAGE_TYPE, KEY_THEME_TYPE]));

// The last column is how often `userInitialStart` runs: once for the agents who land on the
// telesale screen, not at all for the others.
test.each<[AccountName, string, number]>([
  ["linh", RouteNames.NAVIGATION_SCREEN_TELESALE, 1],
  ["duc", RouteNames.NAVIGATION_SCREEN_TELESALE, 1],
  ["thao", RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM, 0],
  ["yen", RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM, 0],
  ["quang", RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED, 0],
  ["hoa", RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED, 0],
])("restores the session of %s and opens %s", async (username, expected, expectedOverlayStarts) => {
  const { token } = await sandbox.login(username);
  await storeToken(token);
  const { area, state, userInitialStart } = await startApplication();
  expect(area).toBe(expected);
  expect(state.appAuthenticatedData.current).toMatchObject({ token, user: { username } });
  expect(userInitialStart).toHaveBeenCalledTimes(expectedOverlayStarts);
});

// All three faults make `restoreSession` return null, be it through an error that it catches or
// through a missing `user`.
test.each<[string, object]>([
  ["rejects the token", { reply: { success: false } }],
  ["returns no user", { reply: { success: true } }],
  ["cannot be reached", { disconnect: true }],
])("opens the login screen, but keeps the stored token, when the server %s", async (_, fault) => {
  const { token } = await sandbox.login("linh");
  await storeToken(token);
  await sandbox.control("faults", { path: "/user_info", ...fault });
  const { area, state } = await startApplication();
  expect(area).toBe(RouteNames.NAVIGATION_SCREEN_AUTHENTICATION);
  expect(state.appAuthenticatedData.current).toBeNull();
  // A failed check can be temporary, so the token has to survive for the next start to try it
  // again.
  expect(await deviceStore.read([KEY_AUTHENTICATION_DATA])).toEqual([JSON.stringify({ token })]);
});

test.each([
  ["nothing", null, "vn"],
  ["English", '{"type":"en"}', "en"],
  ["an unsupported language", '{"type":"fr"}', "vn"],
  ["invalid JSON", '{"type', "vn"],
])("opens the login screen with %s stored as the language", async (_, stored, language) => {
  // With null nothing is written, and the key stays absent as `beforeEach` left it.
  if (stored) await deviceStore.write([[KEY_LANGUAGE_TYPE, stored]]);
  const { area, state } = await startApplication();
  expect(area).toBe(RouteNames.NAVIGATION_SCREEN_AUTHENTICATION);
  expect(state.appLanguage.current).toBe(language);
  // Without a stored session, `restoreSession` returns before it contacts the server.
  expect(await sandbox.received("/user_info")).toEqual([]);
});

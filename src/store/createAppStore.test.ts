/*
 * Tests the store with its real middleware, and then the action logger alone with mocks around it.
 * Changes are read right after `dispatch`, without waiting, so the whole chain from call to return
 * must stay synchronous.
 */
import type { AuthenticatedData } from "../api/records/user";
import { changeAuthenticatedData, changeLanguage, changeTheme } from "./actions";
import { createActionLogger } from "./createActionLogger";
import { createAppStore } from "./createAppStore";

const session = { token: "secret-token", user: { uid: 7 } } as AuthenticatedData;

test("starts in Vietnamese and logged out, and has applied each change when dispatch returns", () => {
  const store = createAppStore();
  expect(store.getState()).toEqual({
    appLanguage: { current: "vn" },
    appTheme: { current: "classic" },
    appAuthenticatedData: { current: null },
  });

  store.dispatch(changeLanguage("en"));
  expect(store.getState().appLanguage.current).toBe("en");

  store.dispatch(changeTheme("classic"));
  store.dispatch(changeAuthenticatedData(session));
  // `toBe` compares identity, so the middleware and the reducer must pass on the same object, not
  // a copy.
  expect(store.getState().appAuthenticatedData.current).toBe(session);
  store.dispatch(changeAuthenticatedData(null));
  expect(store.getState().appAuthenticatedData.current).toBeNull();
  // The session changes must leave the other slices alone.
  expect(store.getState().appLanguage.current).toBe("en");
});

test("the action logger logs nothing while disabled, and never the session token", () => {
  const write = jest.fn();
  const next = jest.fn();
  // Calls the middleware's three nested functions by hand, without a store.
  const log = (enabled: boolean, action: unknown) =>
    createActionLogger(enabled, write)({ dispatch: jest.fn(), getState: jest.fn() })(next)(action);

  log(false, changeLanguage("en"));
  expect(write).not.toHaveBeenCalled();

  log(true, changeLanguage("en"));
  log(true, changeAuthenticatedData(session));
  expect(write).toHaveBeenCalledTimes(2);
  expect(write.mock.calls.join()).toContain("agent 7");
  expect(write.mock.calls.join()).not.toContain("secret-token");
  // The disabled logger must pass its action on too: one action plus two.
  expect(next).toHaveBeenCalledTimes(3);
});

/*
 * Checks which overlay opens after a login, at what moment and for whose session. logIn prepares
 * the storage, builds a store with the core instances and starts the sequence; advanceTime then
 * moves the fake clock and lets requests to the sandbox finish. The overlays take turns 1500 ms
 * apart, and the first that has something to show ends the sequence.
 */
import type { User } from "../api/records/user";
import { StorageKeys } from "../constants/StorageKeys";
import { createCoreInstances } from "../createCoreInstances";
import { KeyValueStorage } from "../services/KeyValueStorage";
import { changeAuthenticatedData } from "../store/actions";
import { createAppStore } from "../store/createAppStore";
import { prepareSandbox } from "../testing/sandbox";
import { updateKyc } from "./rootOverlays";

const sandbox = prepareSandbox();
/**
 * In the order of their turns, which the table of logins below relies on; the length also gives
 * the number of turns to wait for.
 */
const names = ["UserGuide", "UpdateKyc", "UpdatePassword", "UserPopup"] as const;

// Timers are fake, except for those that real requests to the sandbox need.
beforeEach(() => jest.useFakeTimers({ doNotFake: ["setImmediate", "nextTick"] }));
afterEach(() => jest.useRealTimers());

/**
 * The fake clock doesn't wait for real requests, so after moving it this yields 200 times to the
 * event loop. That lets answers arrive and the next timer be set before the clock moves again.
 */
const advanceTime = async (milliseconds: number) => {
  await jest.advanceTimersByTimeAsync(milliseconds);
  for (let round = 0; round < 200; round += 1) await new Promise((resolve) => setImmediate(resolve));
};

/**
 * The guide counts as seen unless a test says otherwise, so that it doesn't take the place of a
 * later overlay. The storage must be settled before userInitialStart, since the guide's loader
 * reads it.
 */
async function logIn(username: Parameters<typeof sandbox.login>[0], hasSeenGuide = true) {
  const key = StorageKeys.KEY_USER_GUIDE;
  await (hasSeenGuide
    ? KeyValueStorage.set({ key, value: { showedTime: 1 } })
    : KeyValueStorage.remove({ key }));
  const store = createAppStore();
  store.dispatch(changeAuthenticatedData(await sandbox.login(username)));
  const { instances } = createCoreInstances(store);
  instances.userInitialStart();
  const getOpenOverlays = () => names.filter((name) => instances[name].isOpen);
  return { store, instances, getOpenOverlays };
}

// The position is the number of 1500 ms turns until the overlay opens. The last agent has nothing
// to be shown, so all four turns pass with no result.
test.each([
  ["tam", false, "UserGuide", 1],
  ["tam", true, "UpdateKyc", 2],
  ["khoi", true, "UpdatePassword", 3],
  ["nam", true, "UserPopup", 4],
  ["yen", true, undefined, 4],
] as const)(
  "after the login of %s (guide seen: %s) the overlay %s opens",
  async (username, hasSeenGuide, name, position) => {
    const { getOpenOverlays } = await logIn(username, hasSeenGuide);
    // For position 3 the loop passes 2 × 1500 = 3000 ms; with the next 1499 the clock is at 4499
    // and nothing may be open, and the last millisecond reaches 4500.
    for (let index = 1; index < position; index += 1) await advanceTime(1500);
    await advanceTime(1499);
    expect(getOpenOverlays()).toEqual([]);
    await advanceTime(1);
    expect(getOpenOverlays()).toEqual(name ? [name] : []);
    // A further ten seconds show that no second overlay follows the one that is open.
    await advanceTime(10_000);
    expect(getOpenOverlays()).toEqual(name ? [name] : []);
  },
);

test.each([
  ["no answer is missing", {}, false],
  ["the experience is missing", { experiences: "" }, true],
  ["the working time is missing", { hourperday: null }, true],
  ["the expected income is missing", { expected_income: undefined }, true],
])("whether the form for missing answers opens if %s", async (_, missing, opens) => {
  const session = await sandbox.login("linh");
  const answers = { experiences: "nothing", hourperday: "about_2h", expected_income: "about_5m" };
  // The missing answers are spread last, so they override the complete set; the first row
  // overrides nothing.
  const user = { ...session.user, kyc: { id: 1, ...answers, ...missing } } as User;
  expect((await updateKyc({ ...session, user }, () => true)) !== null).toBe(opens);
});

test("the guide is shown once per installation", async () => {
  const { instances, getOpenOverlays } = await logIn("linh", false);
  await advanceTime(1500);
  expect(getOpenOverlays()).toEqual(["UserGuide"]);
  // The guide has to be closed first, or it would still be in the list at the end.
  instances.AppFullscreenModal.clearContent(instances.UserGuide);
  instances.userInitialStart();
  await advanceTime(10_000);
  expect(getOpenOverlays()).toEqual([]);
});

test("if another agent logs in before an overlay has opened, none opens", async () => {
  const { store, getOpenOverlays } = await logIn("khoi");
  // Only the guide's turn has passed; the password form would be due at 4500 ms, so the agent
  // changes in the middle of the sequence.
  await advanceTime(1500);
  // The server has a popup for this agent, but the overlays of the previous session must not open it.
  store.dispatch(changeAuthenticatedData(await sandbox.login("nam")));
  await advanceTime(10_000);
  expect(getOpenOverlays()).toEqual([]);
});

test("a popup that arrives only after another agent has logged in does not open", async () => {
  const { store, getOpenOverlays } = await logIn("nam");
  const nextSession = await sandbox.login("yen");
  // Keeps the real function before the spy replaces it; otherwise the mock below would call
  // itself.
  const { fetch } = globalThis;
  const sendRequest = jest.spyOn(globalThis, "fetch").mockImplementation(async (url, options) => {
    const response = await fetch(url, options);
    // Switches the agent once the server has answered but before the loader gets the response, so
    // the popup belongs to a session that has just ended.
    if (String(url).endsWith("/popup")) store.dispatch(changeAuthenticatedData(nextSession));
    return response;
  });
  for (let index = 0; index < names.length; index += 1) await advanceTime(1500);
  await advanceTime(10_000);
  // Proves that the switch did take place, without which the empty list would say nothing.
  expect(store.getState().appAuthenticatedData.current).toBe(nextSession);
  expect(getOpenOverlays()).toEqual([]);
  sendRequest.mockRestore();
});

test("an open overlay closes at the logout", async () => {
  const { store, getOpenOverlays } = await logIn("tam");
  await advanceTime(3000);
  expect(getOpenOverlays()).toEqual(["UpdateKyc"]);
  // No time passes between the logout and the check, so the overlay must close during the dispatch
  // itself.
  store.dispatch(changeAuthenticatedData(null));
  expect(getOpenOverlays()).toEqual([]);
});

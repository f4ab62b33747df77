import { StorageKeys } from "../constants/StorageKeys";
import { createCoreInstances } from "../createCoreInstances";
import { KeyValueStorage } from "../services/KeyValueStorage";
import { changeAuthenticatedData } from "../store/actions";
import { createAppStore } from "../store/createAppStore";
import { prepareSandbox } from "../testing/sandbox";

const sandbox = prepareSandbox();
const names = ["UserGuide", "UpdateKyc", "UpdatePassword", "UserPopup"] as const;

// Timers are fake, except for those that real requests to the sandbox need.
beforeEach(() => jest.useFakeTimers({ doNotFake: ["setImmediate", "nextTick"] }));
afterEach(() => jest.useRealTimers());

const pass = async (milliseconds: number) => {
  await jest.advanceTimersByTimeAsync(milliseconds);
  for (let turn = 0; turn < 200; turn += 1) await new Promise((resolve) => setImmediate(resolve));
};

async function comeIn(username: Parameters<typeof sandbox.login>[0], hasSeenGuide = true) {
  const key = StorageKeys.KEY_USER_GUIDE;
  await (hasSeenGuide
    ? KeyValueStorage.set({ key, value: { showedTime: 1 } })
    : KeyValueStorage.remove({ key }));
  const store = createAppStore();
  store.dispatch(changeAuthenticatedData(await sandbox.login(username)));
  const { instances } = createCoreInstances(store);
  instances.userInitialStart();
  const shown = () => names.filter((name) => instances[name].isOpen);
  return { store, instances, shown };
}

test.each([
  ["tam", false, "UserGuide", 1],
  ["tam", true, "UpdateKyc", 2],
  ["khoi", true, "UpdatePassword", 3],
  ["nam", true, "UserPopup", 4],
  ["yen", true, undefined, 4],
] as const)(
  "after the login of %s (guide seen: %s) the overlay %s opens",
  async (username, hasSeenGuide, name, turn) => {
    const { shown } = await comeIn(username, hasSeenGuide);
    for (let before = 1; before < turn; before += 1) await pass(1500);
    await pass(1499);
    expect(shown()).toEqual([]);
    await pass(1);
    expect(shown()).toEqual(name ? [name] : []);
    await pass(10_000);
    expect(shown()).toEqual(name ? [name] : []);
  },
);

test("the guide is shown once per installation", async () => {
  const { instances, shown } = await comeIn("linh", false);
  await pass(1500);
  expect(shown()).toEqual(["UserGuide"]);
  instances.AppFullscreenModal.clearContent(instances.UserGuide);
  instances.userInitialStart();
  await pass(10_000);
  expect(shown()).toEqual([]);
});

test("if another agent logs in meanwhile, no overlay opens", async () => {
  const { store, shown } = await comeIn("khoi");
  await pass(1500);
  // A login of this agent would open a popup.
  store.dispatch(changeAuthenticatedData(await sandbox.login("nam")));
  await pass(10_000);
  expect(shown()).toEqual([]);
});

test("an open overlay closes at the logout", async () => {
  const { store, shown } = await comeIn("tam");
  await pass(3000);
  expect(shown()).toEqual(["UpdateKyc"]);
  store.dispatch(changeAuthenticatedData(null));
  expect(shown()).toEqual([]);
});

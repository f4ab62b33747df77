/*
 * Runs `ChatConnection` against a fake core that records its operations in order. The tests follow
 * the agent's path from connecting through push registration to logout, and cover the two cases
 * that cut it short: a closed page and a logout during loading. The core's `Events` is a real
 * emitter, so the test itself decides when authentication happens.
 */
import { device } from "kit/platform/device/device";
import { network } from "kit/platform/device/network";
import { pushMessaging } from "kit/platform/notifications/pushMessaging";
import { Emitter } from "kit/sdk/Emitter";
import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { ChatConnection } from "./ChatConnection";

// Restoring also undoes `replaceProperty`, so the Android platform set by the first test does not
// leak into the others.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * The empty full name makes `start` send the username "linh" instead.
 */
const linh = { uid: 1001, username: "linh", fullname: "" } as User;
const nam = { uid: 1002, username: "nam", fullname: "Phạm Hoài Nam" } as User;

/**
 * A chat connection with a fake core that records which operations it runs. Unregistering the device never resolves.
 */
function createConnection() {
  // Tests empty this list with `splice(0)` after a check, so that each later check sees only the
  // calls made since.
  const coreCalls: unknown[][] = [];
  const recordCall =
    (name: string, result: Promise<unknown> = Promise.resolve()) =>
    (params?: object) => {
      coreCalls.push([name, params]);
      return result;
    };
  const core = {
    Events: new Emitter<{ authenticated: null }>(),
    stateControls: { coreInited: false },
    devicePlatformOS: 1,
    connect: recordCall("connect"),
    reconnect: recordCall("reconnect"),
    onNetworkChange: recordCall("network change"),
    Call: { endAll: recordCall("end calls") },
    disconnect: recordCall("disconnect"),
    notificationRegisterDevice: recordCall("register"),
    notificationUnregisterDevice: recordCall("unregister", new Promise(() => {})),
  };
  const getCoreInstances = () => ({ loadCorvexSdk: async () => ({ CorvexCore: core }) });
  return {
    core,
    coreCalls,
    connection: new ChatConnection(getCoreInstances as unknown as GetCoreInstances),
  };
}

test("the device is registered for push notifications after each connect, and unregistered by end", async () => {
  jest.useFakeTimers();
  jest.replaceProperty(device, "os", "android");
  jest.replaceProperty(device, "appName", "vn.example");
  jest.spyOn(pushMessaging, "getToken").mockResolvedValue("token");
  const onTypeChange = jest.spyOn(network, "onTypeChange");
  const { core, coreCalls, connection } = createConnection();

  await connection.start(linh, new AbortController().signal);
  const authenticate = (corVexUserId: string, fullname: string) => ({
    authenticatingData: expect.objectContaining({ corVexUserId, fullname }),
  });
  expect(coreCalls.splice(0)).toEqual([["connect", authenticate("u1001", "linh")]]);

  // The fake `connect` does not set this flag, so the test does. It is what makes the next start
  // choose `reconnect` over `connect`.
  core.stateControls.coreInited = true;
  // The second start gets the same core, so no listeners are added again. That is why the checks
  // below expect one registration and one network change after two logins.
  await connection.start(nam, new AbortController().signal);
  expect(coreCalls.splice(0)).toEqual([["reconnect", authenticate("u1002", "Phạm Hoài Nam")]]);
  core.Events.emit("authenticated", null);
  // The registration first awaits the push token, so pending promises must run before it is
  // recorded.
  await jest.advanceTimersByTimeAsync(0);
  const registration = { deviceToken: "token", devicePlatformOS: 1, applicationBundleId: "vn.example" };
  expect(coreCalls.splice(0)).toEqual([["register", registration]]);

  for (const [onChange] of onTypeChange.mock.calls) onChange();
  expect(coreCalls.splice(0)).toEqual([["network change", undefined]]);

  // Not awaited, because unregistering stays pending and `end` can finish only when the fake clock
  // passes its limit of 3 seconds.
  connection.end();
  // After 2 seconds `end` still waits for the service. After 4 seconds in total the limit has
  // passed, and it disconnects without a confirmation.
  await jest.advanceTimersByTimeAsync(2000);
  expect(coreCalls.map(([name]) => name)).toEqual(["unregister"]);
  await jest.advanceTimersByTimeAsync(2000);
  expect(coreCalls.map(([name]) => name)).toEqual(["unregister", "disconnect"]);
});

test("closing the page in a browser ends the current call", async () => {
  const addEventListener = jest.fn();
  // Installs a global function as browsers have it. `start` registers the listener through an
  // optional call, which does nothing where that function is missing.
  Object.assign(globalThis, { addEventListener });
  const { coreCalls, connection } = createConnection();
  await connection.start(linh, new AbortController().signal);
  const [name, onPageHide] = addEventListener.mock.lastCall;
  onPageHide();
  expect([name, coreCalls.at(-1)]).toEqual(["pagehide", ["end calls", undefined]]);
});

test("an agent who logs out while the code is loading is not connected", async () => {
  const { coreCalls, connection } = createConnection();
  const abortController = new AbortController();
  const started = connection.start(linh, abortController.signal);
  // The abort comes while `start` still awaits the SDK, so `start` returns before it stores the
  // core or connects.
  abortController.abort();
  // No core is stored yet, so `end` returns at once and records no disconnect either.
  await connection.end();
  await started;
  expect(coreCalls).toEqual([]);
});

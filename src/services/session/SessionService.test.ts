/*
 * Runs the session service against the sandbox, with a real SIP core on top of a fake user agent.
 * Each test builds its own application, whose navigation, login and logout events and line
 * activity are recorded in arrays. The line registers in the background after `startSession` has
 * resolved, so tests wait for a log entry before they compare the order of registrations and
 * closings.
 */
import { waitFor } from "@testing-library/react-native";
import { callLock } from "kit/platform/call/callLock";
import { device } from "kit/platform/device/device";
import { logout } from "../../api/authentication";
import type { AuthenticatedData } from "../../api/records/user";
import { type EventName, EventNames } from "../../constants/EventNames";
import { RouteNames } from "../../constants/RouteNames";
import { StorageKeys } from "../../constants/StorageKeys";
import { createCoreInstances } from "../../createCoreInstances";
import { SipCore } from "../../libs/sip/SipCore";
import type { SipAccountRecord, SipUserAgent, SipUserAgentEvents } from "../../libs/sip/SipUserAgent";
import { createAppStore } from "../../store/createAppStore";
import { prepareSandbox } from "../../testing/sandbox";
import { KeyValueStorage } from "../KeyValueStorage";

const sandbox = prepareSandbox();
// A fixed id lets the logout test compare the `device_id` that the server received.
jest.spyOn(device, "getId").mockResolvedValue("phone-1");
const key = StorageKeys.KEY_AUTHENTICATION_DATA;
const waitBriefly = () => new Promise((resolve) => setTimeout(resolve, 5));

/** A SIP core with a fake user agent, which logs registrations and closing. */
function createFakeLine() {
  const log: string[] = [];
  // Tests change `isUnreachable` while the application runs; `accounts` collects what the SIP core
  // passed to `createAccount`, including the decrypted password.
  const server = { isUnreachable: false, accounts: [] as SipAccountRecord[] };
  const createUserAgent = async (): Promise<SipUserAgent> => {
    // Holds one handler per event name, so a later `on` for the same name replaces the earlier
    // handler.
    const handlers: Partial<SipUserAgentEvents> = {};
    const rejectCall = async () => {
      throw new Error("No calls here");
    };
    return {
      start: async () => ({ accounts: [] }),
      on: (name, handler) => Object.assign(handlers, { [name]: handler }),
      removeAllListeners: () => {},
      createAccount: async (record) => {
        const { username } = record;
        server.accounts.push(record);
        const registrationStatus = server.isUnreachable ? "PJSIP_SC_TSX_TRANSPORT_ERROR" : "PJSIP_SC_OK";
        const account = { registrationStatus };
        // The timer lets `createAccount` return the account before the registration event arrives.
        // `isUnreachable` is read again here, so a test should change it only after the entry of
        // the previous attempt has been logged.
        setTimeout(() => {
          log.push(`${username} ${server.isUnreachable ? "failed" : "registered"}`);
          handlers.registration_changed?.(account);
        });
        return account;
      },
      deleteAccount: async () => true,
      close: async () => {
        log.push("closing");
        // Closing takes at least two short waits. A registration that did not wait for the end of
        // closing could therefore show up between "closing" and "closed".
        await waitBriefly();
        await waitBriefly();
        log.push("closed");
      },
      prepareCall: () => {},
      makeCall: rejectCall,
      hangupCall: rejectCall,
      declineCall: rejectCall,
      answerCall: rejectCall,
    };
  };
  return { log, server, sipCore: new SipCore({ webSocketUrl: "ws://localhost/sip", createUserAgent }) };
}

function startApplication() {
  const store = createAppStore();
  const { instances } = createCoreInstances(store);
  const { log, server, sipCore } = createFakeLine();
  const openedAreas: string[] = [];
  const events: EventName[] = [];
  // The core is set before any session starts, so `waitForInstance` finds it at once.
  instances.SipCore = sipCore;
  instances.userInitialStart = jest.fn();
  instances.NavigationService.resetTo = (route) => openedAreas.push(route);
  for (const name of [
    EventNames.EVENT_NAME_AUTHENTICATION_ON_LOGIN,
    EventNames.EVENT_NAME_AUTHENTICATION_ON_LOGOUT,
  ]) {
    instances.EventEmitter.addListener(name, () => events.push(name));
  }
  const waitForLog = async (entry: string) => {
    // Gives up after 400 waits of about 5 ms, roughly two seconds, and does not reject then. The
    // expectation after it has to reveal the missing entry.
    for (let tries = 0; tries < 400 && !log.includes(entry); tries++) await waitBriefly();
  };
  const service = instances.SessionService;
  return { store, instances, service, line: log, server, openedAreas, events, waitForLog };
}

const getSession = ({ store }: ReturnType<typeof startApplication>): AuthenticatedData | null =>
  store.getState().appAuthenticatedData.current;

test("a login stores the token, emits the login event and registers the telephone line", async () => {
  const app = startApplication();
  const session = await sandbox.login("linh");
  await app.service.startSession(session, { isLogin: true });

  expect(await KeyValueStorage.get({ key })).toEqual({ token: session.token });
  // The store holds the very object that was passed in, not a copy.
  expect(getSession(app)).toBe(session);
  expect(app.events).toEqual([EventNames.EVENT_NAME_AUTHENTICATION_ON_LOGIN]);
  expect(app.openedAreas).toEqual([RouteNames.NAVIGATION_SCREEN_TELESALE]);
  expect(app.instances.userInitialStart).toHaveBeenCalledTimes(1);
  // `startSession` does not wait for its connections, so the registration may still be under way
  // here.
  await app.waitForLog("agent1001 registered");
  expect(app.server.accounts).toMatchObject([
    {
      domain: "localhost",
      username: "agent1001",
      proxy: "localhost:4800",
      password: expect.stringMatching(/./),
    },
  ]);
});

test("a login changes nothing if the token cannot be stored", async () => {
  const app = startApplication();
  // Fails only the next write. Storing the token is the first step of a login, before the store,
  // the events and the navigation, which is why the rejection leaves them untouched.
  const write = jest.spyOn(KeyValueStorage, "set").mockRejectedValueOnce(new Error("disk full"));
  await expect(app.service.startSession(await sandbox.login("linh"), { isLogin: true })).rejects.toThrow();
  write.mockRestore();
  expect(getSession(app)).toBeNull();
  expect(app.openedAreas).toEqual([]);
});

test("an agent without a KYC application gets no telephone line", async () => {
  const app = startApplication();
  await app.service.startSession(await sandbox.login("thao"));
  // Gives a line that was started by mistake the time to initialise the core; without this pause
  // the check could pass too early.
  await waitBriefly();
  expect(app.openedAreas).toEqual([RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM]);
  expect(app.instances.SipCore?.stateControls.inited).toBe(false);
});

// Covers a full change of agents on one device: login, logout, then the login of someone else.
test("after a logout, the next agent gets the feed, and a line once the previous one is closed", async () => {
  const app = startApplication();
  const getFeedUser = () => app.instances.TesselSdk?.TesselCore.connectedUser?.UserID;
  await app.service.startSession(await sandbox.login("linh"), { isLogin: true });
  await app.waitForLog("agent1001 registered");
  await waitFor(() => expect(getFeedUser()).toBe(1001));

  await app.service.logout();
  expect(await sandbox.received("/logout")).toMatchObject([
    { username: "linh", query: { device_id: "phone-1" } },
  ]);
  expect(await KeyValueStorage.get({ key })).toBeNull();
  expect(getSession(app)).toBeNull();
  expect(app.events.at(-1)).toBe(EventNames.EVENT_NAME_AUTHENTICATION_ON_LOGOUT);
  expect(app.openedAreas.at(-1)).toBe(RouteNames.NAVIGATION_SCREEN_AUTHENTICATION);
  // Checked without waiting, so the feed user must be gone by the time `logout` resolves.
  expect(getFeedUser()).toBeUndefined();

  await app.service.startSession(await sandbox.login("nam"), { isLogin: true });
  await app.waitForLog("agent1002 registered");
  // The second login does not wait for the closing itself. The order shows that the new
  // registration is held back until "closed", since otherwise the entry of agent1002 could come
  // earlier.
  expect(app.line).toEqual(["agent1001 registered", "closing", "closed", "agent1002 registered"]);
  await waitFor(() => expect(getFeedUser()).toBe(1002));
});

// No logout happens here, so the line has to decide by itself: it compares the user name and
// domain of the current account with those of the new one.
test("startSession keeps the agent's own line and closes that of another agent", async () => {
  const app = startApplication();
  const session = await sandbox.login("linh");
  await app.service.startSession(session);
  await app.waitForLog("agent1001 registered");
  await app.service.startSession(session);
  // Leaves time for an unwanted second registration of agent1001, which would then appear in the
  // log.
  await waitBriefly();
  await app.service.startSession(await sandbox.login("nam"));
  await app.waitForLog("agent1002 registered");
  expect(app.line).toEqual(["agent1001 registered", "closing", "closed", "agent1002 registered"]);
});

test("connectLine retries a failed registration", async () => {
  const app = startApplication();
  app.server.isUnreachable = true;
  await app.service.startSession(await sandbox.login("linh"));
  await app.waitForLog("agent1001 failed");
  // Changed only after the failure was logged, so that the first attempt fails and the retry
  // succeeds.
  app.server.isUnreachable = false;
  // Takes the agent from the store, so it needs a session that has been started. It resolves after
  // the attempt, so no wait for the log is needed.
  await app.service.connectLine();
  expect(app.instances.SipCore?.stateControls.connected).toBe(true);
  expect(app.line).toEqual(["agent1001 failed", "agent1001 registered"]);
});

test("an agent who is disconnected before the line is registered never gets it", async () => {
  const app = startApplication();
  // Both logins are fetched beforehand, so that nothing is awaited between the three calls below.
  const [first, next] = [await sandbox.login("linh"), await sandbox.login("nam")];
  // Without `isLogin`, `startSession` reaches the connections before it returns its promise. The
  // line of the first agent is thus already starting when `endSdkSessions` aborts it.
  app.service.startSession(first);
  app.service.endSdkSessions();
  app.service.startSession(next);
  await app.waitForLog("agent1002 registered");
  // Leaves out the closing entries, because only the registrations matter here.
  expect(app.line.filter((entry) => entry.includes("agent"))).toEqual(["agent1002 registered"]);
});

test("the agent stays logged in if the server rejects the logout", async () => {
  const app = startApplication();
  const session = await sandbox.login("linh");
  await app.service.startSession(session, { isLogin: true });
  await app.waitForLog("agent1001 registered");
  // The rejected logout makes the service ask whether the session is still alive. It is, so the
  // error is passed on.
  await sandbox.control("faults", { path: "/logout", reply: { success: false }, count: 1 });

  // Not awaited yet, because the lock is taken synchronously and has to be seen while the logout
  // is pending.
  const pendingLogout = app.service.logout();
  // Calls are declined during a logout, because it would cut them off.
  expect(callLock.isTaken).toBe(true);
  await expect(pendingLogout).rejects.toThrow();
  expect(callLock.isTaken).toBe(false);
  // The server is asked before anything is removed locally, so the store, the stored token and the
  // line are all unchanged.
  expect(getSession(app)).toBe(session);
  expect(await KeyValueStorage.get({ key })).toEqual({ token: session.token });
  expect(app.line).toEqual(["agent1001 registered"]);

  await app.service.logout();
  // Simulates an outdated response to a request from before the logout.
  await app.service.startSession(session);
  // The service remembers the token of the last logout and ignores a start with it, unless that
  // start is a login.
  expect(getSession(app)).toBeNull();
});

test("a logout whose response was lost succeeds when it is retried", async () => {
  const app = startApplication();
  const session = await sandbox.login("linh");
  await app.service.startSession(session, { isLogin: true });
  // Ends the session on the server behind the application's back, as if the response to its own
  // logout had been lost.
  await logout(session.token, { device_id: "phone-1" });

  // The server refuses the second logout, and the check whether the session is alive loses its
  // connection. As the answer stays unknown, the logout rejects and the agent stays logged in.
  await sandbox.control("faults", { path: "/user_info", disconnect: true, count: 1 });
  await expect(app.service.logout()).rejects.toThrow();
  expect(getSession(app)).toBe(session);

  // Now the check can tell that the session has ended, so the refusal counts as success.
  await app.service.logout();
  expect(getSession(app)).toBeNull();
});

/*
 * Tests how `NotificationRouter` registers the device and turns pressed notifications into
 * navigation, together with the push manager and the background message task. The notification
 * module is replaced by a small simulation that remembers the last press until it is cleared, as
 * the router reads presses from there and not from the listener's argument. Requests go to a
 * sandbox server, which also reports what it received. `navigate` is mocked, so the tests check
 * the requested target and not a rendered screen.
 */
import { act, renderHook, waitFor } from "@testing-library/react-native";
import * as Notifications from "expo-notifications";
import * as TaskManager from "expo-task-manager";
import { useCloseOnUnmount } from "kit/hooks/useCloseOnUnmount";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { notifyOfBackgroundMessages } from "kit/platform/notifications/backgroundMessages";
import { LeaveGuards } from "kit/sdk/LeaveGuards";
import { AppState, Text } from "react-native";
import { LoadingLayer } from "../common/LoadingLayer";
import { EventNames } from "../constants/EventNames";
import { PushNotificationManager } from "../services/PushNotificationManager";
import { provideInstance } from "../services/waitForInstance";
import { changeAuthenticatedData } from "../store/actions";
import { renderScreen } from "../testing/renderScreen";
import { prepareSandbox } from "../testing/sandbox";
import { NotificationRouter } from "./NotificationRouter";

jest.mock("expo-task-manager", () => ({ defineTask: jest.fn() }));
// Jest hoists this call above the imports, and the factory may not use variables of the file. The
// state is therefore kept inside it, and `press` is exported as an extra member for the tests.
jest.mock("expo-notifications", () => {
  let last: unknown = null;
  const listeners = new Set<jest.Mock>();
  return {
    AndroidImportance: {},
    AndroidNotificationPriority: { HIGH: "high" },
    setNotificationHandler: jest.fn(),
    registerTaskAsync: async () => null,
    scheduleNotificationAsync: jest.fn(async () => "1"),
    setNotificationChannelAsync: async () => null,
    requestPermissionsAsync: jest.fn(async () => ({ granted: true })),
    getDevicePushTokenAsync: jest.fn(async () => ({ data: "device-1" })),
    getLastNotificationResponse: () => last,
    clearLastNotificationResponse: () => {
      last = null;
    },
    addNotificationResponseReceivedListener: (listener: jest.Mock) => {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
    // The response is stored before the listeners run, because the router's listener only triggers
    // a read of the last response. A background press stops after storing, so it is found only
    // when something else makes the router check.
    press: (request: object, isInForeground = true) => {
      last = { notification: { request } };
      if (!isInForeground) return 0;
      for (const listener of listeners) listener(last);
      return listeners.size;
    },
  };
});

const notifications = jest.mocked(Notifications);
/**
 * Simulates a press on a notification. Returns the number of listeners that were notified. In the background, phones
 * may notify none.
 */
const { press: pressNotification } = Notifications as unknown as {
  press(request: object, isInForeground?: boolean): number;
};
const sandbox = prepareSandbox();

/**
 * The two platforms deliver the same JSON string in different places: Android in
 * `content.data.data`, iPhones in `trigger.payload.data` with an empty `content.data`.
 */
const createAndroidRequest = (data: unknown) => ({ content: { data: { data } }, trigger: { type: "push" } });
const createIphoneRequest = (data: unknown) => ({
  content: { data: null },
  trigger: { type: "push", payload: { data } },
});
const invitation = JSON.stringify({ type: 4, job: { id: 207 } });

/**
 * Renders the router with a given session and a pretended current route. The default route
 * contains "TELESALE", which the router requires before it opens a notification;
 * "AUTHENTICATION_MAIN" does not, so presses are ignored there.
 */
function openRouter(session: Awaited<ReturnType<typeof sandbox.login>> | null, route = "TELESALE_TABS_HOME") {
  const view = renderScreen(<NotificationRouter />, session);
  const navigation = view.instances.NavigationService;
  const navigate = jest.spyOn(navigation, "navigate").mockReturnValue(undefined);
  const activeRoute = jest.spyOn(navigation, "getActiveRouteName");
  activeRoute.mockReturnValue(`NAVIGATION_SCREEN_${route}` as never);
  return { ...view, navigate };
}

/**
 * The asynchronous `act` lets the router's pending promises settle, so that expectations can
 * follow directly.
 */
const press = (request: object) =>
  act(async () => {
    pressNotification(request);
  });

test("the device is registered once for each session, also for the next agent on the same phone", async () => {
  const registeredUsernames = async () =>
    (await sandbox.received("/registerDeviceToken")).map(({ username }: { username: string }) => username);
  const { store } = openRouter(null, "AUTHENTICATION_MAIN");
  const changeSession = (session: Parameters<typeof changeAuthenticatedData>[0]) =>
    act(async () => {
      store.dispatch(changeAuthenticatedData(session));
    });

  // The first registration fails once with status 500. The server still lists the request, so a
  // retry would show up as a second entry for the same agent.
  await sandbox.control("faults", { path: "/registerDeviceToken", status: 500, count: 1 });
  const linh = await sandbox.login("linh");
  await changeSession(linh);
  await waitFor(async () => expect(await registeredUsernames()).toEqual(["linh"]));
  // The user object changes but the token does not. The registration effect depends on the token,
  // so it must not run again.
  await changeSession({ ...linh, user: { ...linh.user, balance: 0 } });
  // Logging out changes the token to undefined, which reruns the effect without sending a request.
  // The next login then registers the phone for the second agent.
  await changeSession(null);
  await changeSession(await sandbox.login("nam"));
  await waitFor(async () => expect(await registeredUsernames()).toEqual(["linh", "nam"]));
});

/**
 * The arguments expected by `navigate`. Table rows share this very array, which the test below
 * relies on.
 */
const job = ["NAVIGATION_SCREEN_TELESALE_JOB_DETAIL", { jobId: 207 }];

// The last column is the expected `navigate` call, or null if nothing may open. The chat message
// also carries type 4 and a job, so that row shows that `appId` takes precedence over the type.
test.each([
  ["an invitation", createAndroidRequest(invitation), job],
  ["an approval on an iPhone", createIphoneRequest('{"type":3,"job":{"id":207}}'), job],
  ["an invitation whose type is a string", createAndroidRequest('{"type":"4","job":{"id":207}}'), null],
  ["an invitation without a job", createAndroidRequest('{"type":4}'), null],
  [
    "an invitation with an invalid job ID",
    createAndroidRequest('{"type":4,"job":{"id":{"screen":1}}}'),
    null,
  ],
  ["a new job", createAndroidRequest('{"type":10,"job":{"id":207}}'), null],
  [
    "a chat message",
    createAndroidRequest('{"appId":"1","type":4,"job":{"id":207}}'),
    ["NAVIGATION_SCREEN_TELESALE_TABS_MESSAGE"],
  ],
  ["broken JSON", createAndroidRequest('{"type":4'), null],
  ["data that is not an object", createAndroidRequest("null"), null],
  ["no data", { content: { data: null }, trigger: null }, null],
])("a press on a notification opens its target: %s (%#)", async (_name, request, target) => {
  const { instances, navigate } = openRouter(await sandbox.login("linh"));
  const refreshJobs = jest.fn();
  instances.EventEmitter.addListener(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH, refreshJobs);
  await press(request);
  expect(navigate.mock.calls).toEqual(target ? [target] : []);
  // Compares by identity: only rows that use the shared `job` array expect a refresh of the job
  // list. The chat message and the null rows expect none.
  expect(refreshJobs).toHaveBeenCalledTimes(target === job ? 1 : 0);
});

// The loading layer is opened first and without `useCloseOnUnmount`, the sheet second and with it.
// The type 10 notification opens nothing, so the sheet stays on top. The invitation closes the
// sheet, which uncovers the loading layer again.
test("a notification that opens a job closes open sheets, but no loading layer", async () => {
  const { instances } = openRouter(await sandbox.login("linh"));
  const { open, getContent } = instances.AppFullscreenModal;
  const loadingLayer = <LoadingLayer look="UPDATE_KYC" text="…" />;
  act(() => void open(() => loadingLayer));
  const { result: closeOnUnmount } = renderHook(useCloseOnUnmount);
  const sheet = <Text>Gọi</Text>;
  act(() => void closeOnUnmount.current(open(() => sheet)));
  await press(createAndroidRequest('{"type":10}'));
  expect(getContent()).toBe(sheet);
  await press(createAndroidRequest(invitation));
  expect(getContent()).toBe(loadingLayer);
});

test("a notification's target opens after the agent confirms leaving a chat and all forms, unless a call has come in", async () => {
  const { instances, navigate } = openRouter(await sandbox.login("linh"));
  const chats = { dismiss: jest.fn(), leaveGuards: new LeaveGuards() };
  provideInstance(instances, "CorvexSdk", chats as never);
  // This guard and the one of the lower form agree at once, while the last one added keeps its
  // `leave` callback until the test calls `confirmLeave`. This leaves a gap in which a call can
  // come in.
  const leaveChat = jest.fn((leave: () => void) => leave());
  chats.leaveGuards.add(leaveChat);
  let confirmLeave = () => {};
  const leaveFormBelow = jest.fn((leave: () => void) => leave());
  instances.NavigationService.leaveGuards.add(leaveFormBelow);
  instances.NavigationService.leaveGuards.add((leave) => {
    confirmLeave = leave;
  });
  await press(createAndroidRequest(invitation));
  let endCall = () => {};
  // The call is added before the confirmation, so it is already open when the leave callback runs.
  // The agent's consent alone must then not open the job.
  act(() => {
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
    confirmLeave();
  });
  expect(navigate).not.toHaveBeenCalled();

  act(endCall);
  // With the call ended, the same press starts over and asks the chat's guard a second time.
  await press(createAndroidRequest(invitation));
  expect(leaveChat).toHaveBeenCalledTimes(2);
  // Resets the count, so that the single call expected below can only come from the confirmation:
  // the lower form is asked after the upper one has agreed.
  leaveFormBelow.mockClear();
  // The chat's guard has agreed by now, but the chat must stay open until the forms agree too.
  // Otherwise a refusal would still cost the agent the open chat.
  expect(chats.dismiss).not.toHaveBeenCalled();
  act(() => confirmLeave());
  expect(leaveFormBelow).toHaveBeenCalledTimes(1);
  expect(navigate.mock.calls).toEqual([job]);
  expect(chats.dismiss).toHaveBeenCalledTimes(1);
});

test("a notification that launches the application or returns it to the foreground opens once, and none while logged out", async () => {
  // Records the application state handlers, so that `returnToForeground` can call them with
  // "active". `mockClear` drops calls recorded earlier.
  const listen = jest.spyOn(AppState, "addEventListener").mockClear();
  const session = await sandbox.login("linh");
  // Pressed before the router is rendered, so no listener exists yet. This stands for a launch by
  // notification, which the router must find when it mounts.
  pressNotification(createAndroidRequest(invitation));
  const { navigate, unmount } = openRouter(session);
  await waitFor(() => expect(navigate).toHaveBeenCalledTimes(1));
  const returnToForeground = () =>
    act(async () => {
      for (const [, onChange] of listen.mock.calls) (onChange as (state: string) => void)("active");
    });
  // The launch press has been used up, so checking again must not open it twice and the count
  // stays 1.
  await returnToForeground();
  expect(navigate).toHaveBeenCalledTimes(1);
  // Notifies no listener, so only the return to the foreground can raise the count to 2.
  pressNotification(createAndroidRequest(invitation), false);
  await returnToForeground();
  await waitFor(() => expect(navigate).toHaveBeenCalledTimes(2));
  unmount();

  const login = openRouter(null, "AUTHENTICATION_MAIN");
  await press(createAndroidRequest(invitation));
  expect(login.navigate).not.toHaveBeenCalled();
  // The ignored press was used up as well: a new manager finds no response, so it will not open
  // later, after a login.
  await expect(new PushNotificationManager().getInitialNotification()).rejects.toThrow();
});

test("`PushNotificationManager.init` adds no listeners, and rejects without permission or without a token", async () => {
  const manager = new PushNotificationManager();
  expect(await manager.init()).toBe("device-1");
  // `press` returns the number of listeners. Zero means that `init` added none, and also that the
  // routers of earlier tests removed theirs.
  expect(pressNotification({})).toBe(0);
  // Applies to one call only. The next `init` is granted permission again and so gets as far as
  // the empty token.
  notifications.requestPermissionsAsync.mockResolvedValueOnce({ granted: false } as never);
  await expect(manager.init()).rejects.toThrow();
  notifications.getDevicePushTokenAsync.mockResolvedValueOnce({ data: "" } as never);
  await expect(manager.init()).rejects.toThrow("Token is empty");
});

test("a chat message received in the background is shown once, with its sender", async () => {
  notifyOfBackgroundMessages("Kestrel");
  // Takes the task's handler from the mocked `defineTask`, so that the test can deliver messages
  // itself.
  const [, receive] = jest.mocked(TaskManager.defineTask).mock.calls[0] ?? [];
  const send = (state: string, message: object) => {
    AppState.currentState = state as never;
    return receive?.({ data: message } as never);
  };
  const data = { appId: "1", pushFrom: "Mây Lành", pushMessage: "Chào bạn" };
  // None of these three may show anything: the first arrives in the foreground, the second already
  // has a notification, and the third is not a chat message.
  await send("active", { notification: null, data });
  await send("background", { notification: { title: "Mây Lành" }, data });
  await send("background", { notification: null, data: { type: "8" } });
  expect(notifications.scheduleNotificationAsync).not.toHaveBeenCalled();

  // The data is wrapped as a JSON string under `data`, the shape of `createAndroidRequest`, so a
  // press on this notification can be read like any other.
  await send("background", { notification: null, data });
  expect(notifications.scheduleNotificationAsync).toHaveBeenCalledWith({
    content: expect.objectContaining({
      title: "Kestrel",
      body: "Mây Lành: Chào bạn",
      data: { data: JSON.stringify(data) },
    }),
    trigger: { channelId: "Kestrel" },
  });
});

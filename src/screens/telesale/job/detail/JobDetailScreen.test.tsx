/*
 * Tests the detail screen of a job against a sandbox server: changing the subscription, taking the
 * job's test or quiz, and showing the job's information. A test sets the state on the server
 * first, then renders through `renderJobDetail` and presses buttons. Alerts are mocked, so `press`
 * works on the buttons of the screen and `pressAlertButton` runs the handlers of a recorded alert.
 * The outcome is read from the requests received, the messages, and the spies on navigation and on
 * the refresh event.
 */
import { NavigationRouteContext } from "@react-navigation/native";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { Linking } from "react-native";
import type { AccountName } from "../../../../../sandbox/accounts";
import { EventNames } from "../../../../constants/EventNames";
import { RouteNames } from "../../../../constants/RouteNames";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { JobDetailScreen } from "./JobDetailScreen";

const sandbox = prepareSandbox();

const alerts = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
const openURL = jest.spyOn(Linking, "openURL").mockResolvedValue(true);
// Clears the recorded calls but keeps the mocked return values, so `messages()` starts from index
// 0 in each test.
beforeEach(() => jest.clearAllMocks());

async function renderJobDetail(jobId: number, username: AccountName = "linh") {
  const session = await sandbox.login(username);
  const name = RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL;
  // The job id comes from the route, so the route is provided directly and no navigator is needed.
  const { instances } = renderScreen(
    <NavigationRouteContext value={{ key: name, name, params: { jobId } }}>
      <JobDetailScreen />
    </NavigationRouteContext>,
    session,
  );
  const goBack = jest.spyOn(instances.NavigationService, "goBack").mockReturnValue(true);
  // Reports the detail screen as the active one. A test can change this to act as if another
  // screen had covered it.
  const getActiveRouteName = jest
    .spyOn(instances.NavigationService, "getActiveRouteName")
    .mockReturnValue(name);
  const listsRefreshed = jest.fn();
  instances.EventEmitter.addListener(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH, listsRefreshed);
  // This text appears only once the job has loaded, so the buttons exist when the tests start to
  // press.
  await screen.findByText(/in this job$/);
  return { session, goBack, getActiveRouteName, listsRefreshed };
}

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
const messages = () => alerts.mock.calls.map(([, message]) => message);
/**
 * Uses the latest alert unless another is given. The third argument of `Alert.alert` holds the
 * buttons. If no button has the text, nothing happens, so the checks that follow must prove the
 * effect.
 */
const pressAlertButton = (text: string, alert = alerts.mock.lastCall) =>
  act(async () => alert?.[2]?.find((button) => button.text === text)?.onPress?.());

// Each row holds the status, its text, the button, the question, and the method and path of the
// request. `null` means no subscription, and status 3 offers subscribing again in the same way.
// The sandbox joins the ids of account and job into the subscription id: 1001 and 201 give
// 1001201.
test.each([
  [null, "Available", "Subscrible", "subscrible this", "POST", "/jobs/201/subscribe"],
  [0, "Pending approval", "Unsubscrible", "unsubscrible this", "DELETE", "/jobs/201/subscribe/1001201"],
  [1, "On working", "Unsubscrible", "unsubscrible this", "DELETE", "/jobs/201/subscribe/1001201"],
  [2, "Pending accept", "Accept", "accept this invited", "POST", "/jobs/201/subscribe/1001201/accept"],
  [3, "Unsubscrible", "Subscrible", "subscrible this", "POST", "/jobs/201/subscribe"],
])(
  "a double press changes the status %p only once",
  async (status, statusText, button, question, method, path) => {
    if (status !== null) await sandbox.control("subscriptions", { username: "linh", job: 201, status });
    const { goBack, listsRefreshed } = await renderJobDetail(201);
    expect(screen.getAllByText(statusText)[0]).toBeOnTheScreen();

    // Both presses come before any answer, so two confirmations are open at once and both get
    // confirmed below.
    press(button);
    press(button);
    const [first, second] = alerts.mock.calls;
    expect(first?.[1]).toBe(`Are you sure to ${question} job?`);
    await pressAlertButton("OK", first);
    await pressAlertButton("OK", second);
    await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
    // Confirms once more after the change has finished, which must not send a second request
    // either.
    await pressAlertButton("OK", second);

    expect(listsRefreshed).toHaveBeenCalledTimes(1);
    const sent = await sandbox.received(path);
    expect(sent.map((request: { method: string }) => request.method)).toEqual([method]);
    // Just the two questions: the ignored confirmations must not cause an error message.
    expect(messages()).toHaveLength(2);
    expect(goBack).toHaveBeenCalledTimes(1);
  },
);

test.each([
  [211, "Can't subscrible job, job is invalid"],
  [210, "Can't subscrible job, you have been rejected"],
  [208, "Can't subscrible job, you have been ban subscribe"],
  [206, "Can't subscrible job, you have not qualified"],
  [201, "Can't subscrible job, please try again later"],
])("subscribing to job %d fails with the message: %s", async (jobId, reason) => {
  // Job 201 itself can be subscribed to, so its row tests a lost connection, which gives the
  // general message.
  if (jobId === 201) await sandbox.control("faults", { path: "/jobs/201/subscribe", disconnect: true });
  const { goBack } = await renderJobDetail(jobId);
  press("Subscrible");
  await pressAlertButton("OK");
  // The first message is the question and the second is the reason for the failure.
  await waitFor(() => expect(messages()).toHaveLength(2));
  expect(messages()[1]).toBe(reason);
  expect(screen.queryByText("Loading...")).toBeNull();
  expect(goBack).not.toHaveBeenCalled();
});

test("accepting an invitation succeeds on a retry when the first response was lost", async () => {
  await sandbox.control("subscriptions", { username: "linh", job: 201, status: 2 });
  const { goBack, listsRefreshed } = await renderJobDetail(201);
  // Set after the job has loaded, so the first load is not affected. The wildcard matches the
  // accept request as well as other requests for job 201, and two answers get lost.
  await sandbox.control("faults", { path: "/jobs/201*", losesAnswer: true, count: 2 });
  press("Accept");
  await pressAlertButton("OK");
  await waitFor(() => expect(messages()[1]).toBe("Can't accept invited job, please try again later"));

  // The screen never learned the result of the first attempt, so it still offers "Accept". The
  // three messages in the end are question, failure and question, with no second failure.
  press("Accept");
  await pressAlertButton("OK");
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
  expect(listsRefreshed).toHaveBeenCalledTimes(1);
  expect(messages()).toHaveLength(3);
});

test("offers a job's test after subscribing, and offers it again instead of subscribing twice", async () => {
  // Status 3 still allows subscribing, so this also covers an agent who returns to a job.
  await sandbox.control("subscriptions", { username: "linh", job: 203, status: 3 });
  const { session, goBack } = await renderJobDetail(203);
  press("Subscrible");
  await pressAlertButton("OK");
  await waitFor(() => expect(messages()[1]).toMatch(/requires taking test/));
  await pressAlertButton("Cancel");
  expect(openURL).not.toHaveBeenCalled();

  // The subscription exists by now, so the offer of the test comes at once, with no question
  // before it.
  press("Subscrible");
  expect(messages()[2]).toMatch(/requires taking test/);
  // A customer calls while the alert is open.
  let endCall = () => {};
  act(() => {
    // `add` returns the function that removes the call again, which `endCall` keeps for later.
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
  });
  // During the call, the button must not open the browser over it. The same alert works once the
  // call has ended.
  await pressAlertButton("OK");
  expect(openURL).not.toHaveBeenCalled();
  act(endCall);
  await pressAlertButton("OK");
  const url = new URL(openURL.mock.lastCall?.[0] ?? "");
  expect(url.pathname).toBe("/main/test/free/T203/take");
  expect(Object.fromEntries(url.searchParams)).toEqual({
    app_id: "1",
    app_token: session.token,
    subscribe_id: "1001203",
    app_uid: "1001",
  });
  // "Subscrible" was pressed twice, but only the first press may reach the server.
  expect(await sandbox.received("/jobs/203/subscribe")).toHaveLength(1);
  expect(goBack).not.toHaveBeenCalled();
});

test("a job that an incoming call covers during the request stays open, and shows the new status", async () => {
  const { goBack, getActiveRouteName } = await renderJobDetail(201);
  press("Subscrible");
  // Changed between the question and the answer, so the request ends while the call screen is
  // active. Going back then would close the call screen instead of the job.
  getActiveRouteName.mockReturnValue(RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_CALL_CENTER);
  await pressAlertButton("OK");
  expect(await screen.findByRole("button", { name: "Unsubscrible" })).toBeOnTheScreen();
  expect(goBack).not.toHaveBeenCalled();
});

test("the test of a job can be taken while the subscription is pending", async () => {
  await sandbox.control("subscriptions", { username: "linh", job: 203, status: 0 });
  await renderJobDetail(203);
  press("Take test");
  expect(openURL).toHaveBeenCalledWith(expect.stringMatching(/\/T203\/take\?.*subscribe_id=1001203/));
});

test("for a job with a quiz, the quiz warning replaces the usual confirmation", async () => {
  const { goBack } = await renderJobDetail(205);
  // The warning is part of the screen and not an alert, so its buttons are pressed with `press`.
  press("Subscrible");
  fireEvent.press(screen.getByRole("link"));
  expect(openURL).toHaveBeenCalledWith(expect.stringMatching(/\/information\/trac-nghiem$/));
  press("Cancel");
  expect(screen.queryByText(/Wait no more/)).toBeNull();
  expect(await sandbox.received("/jobs/205/subscribe")).toHaveLength(0);

  press("Subscrible");
  press("OK");
  await waitFor(() => expect(goBack).toHaveBeenCalled());
  // Neither the usual question nor an error may appear, because the "OK" of the warning already
  // counts as the confirmation.
  expect(alerts).not.toHaveBeenCalled();
  expect(await sandbox.received("/jobs/205/subscribe")).toHaveLength(1);
});

// The partner's agent sees neither the amount nor the bonus, but does see the points and the
// status.
test.each([
  ["an agent", "linh", "12,000+5exp/ CallOn working* This job has bonus 30,000 for a converted call"],
  ["a partner's agent, who may not see the pay,", "duc", "+5exp/ CallOn working"],
] as const)("%s sees the company, the status and the description of a job", async (_, username, text) => {
  await renderJobDetail(101, username);
  await screen.findByText(/Luôn xưng tên/);
  // The text of neighbouring elements is joined without spaces, so these parts also check the
  // order on the screen.
  for (const part of [
    `Bảo hiểm Mây Lành${text}OutlineKhách đã để lại số điện thoại`,
    "ObjectiveKhách đồng ý",
    "Guide Luôn xưng tên",
    "Has 60 telesales take part",
  ]) {
    expect(screen.root).toHaveTextContent(part, { exact: false });
  }
});

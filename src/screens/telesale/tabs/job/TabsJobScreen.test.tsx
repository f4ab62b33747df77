/*
 * Renders the job tab against a sandbox and checks the rows of the selected filter, the navigation
 * calls, the requested pages and the reloads. Faults for the first request are set before the
 * render, because the screen loads its list as soon as it appears. Later changes go through the
 * sandbox as well, followed by whatever makes the screen load again: a press, an event or a pull.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { FlatList } from "react-native";
import { EventNames } from "../../../../constants/EventNames";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { TabsJobScreen } from "./TabsJobScreen";

const sandbox = prepareSandbox();

const pending = "Tư vấn niềng răng trong suốt";
const otherPending = "Hỏi thăm khách sau sáu tháng lắp tủ bếp";
const invited = "Nhận đơn quà biếu cuối năm";

test("shows the jobs of the selected filter, even if the response for the other one arrives later", async () => {
  // Holds back the first pending response, so that the tab is switched to Invited before it
  // arrives.
  await sandbox.control("faults", { path: "/pending_jobs", delay: 150, count: 1 });
  const { instances } = renderScreen(<TabsJobScreen />, await sandbox.login("linh"));
  // The stub keeps presses from really navigating; only the route and its parameters are checked.
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  fireEvent.press(await screen.findByRole("tab", { name: "Invited" }));
  expect(await screen.findByText(invited)).toBeOnTheScreen();
  // The wait of 300 is twice the delay of 150, so the late response has had time to arrive. An
  // immediate queryByText would pass before the response could do any harm.
  await expect(screen.findByText(pending, {}, { timeout: 300 })).rejects.toThrow();
  expect(screen.getByRole("tab", { name: "Invited", selected: true })).toBeOnTheScreen();

  fireEvent.press(screen.getByText(invited));
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_JOB_DETAIL", { jobId: 207 });
  fireEvent.press(screen.getByRole("button", { name: `More options: ${invited}` }));
  expect(screen.getByText(`${invited} (Nhà vườn Sáu Thơm)`)).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("button", { name: "Company details" }));
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL", { companyId: 17 });

  // The second press reloads the selected filter.
  await sandbox.control("faults", { path: "/pending_jobs", disconnect: true, count: 1 });
  // This press uses up the single disconnect, so the next one gets a normal answer.
  fireEvent.press(screen.getByRole("tab", { name: "Pending" }));
  expect(await screen.findByText("Something went wrong. Please try again later.")).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("tab", { name: "Pending" }));
  expect(await screen.findByText(pending)).toBeOnTheScreen();
  expect(screen.queryByText(invited)).toBeNull();

  fireEvent.press(screen.getByRole("button", { name: "Opening jobs" }));
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_JOB_LIST_OPENING");
});

test("the next page is loaded at the end of the list", async () => {
  // Page 1 of 2, so one more page is left to load.
  const jobs = { data: [{ id: 1, title: "Green tea", type: 1 }], current_page: 1, last_page: 2 };
  await sandbox.control("faults", { path: "/pending_jobs", reply: { success: true, jobs }, count: 1 });
  renderScreen(<TabsJobScreen />, await sandbox.login("linh"));
  await screen.findByText("Green tea");
  // Nothing scrolls in the test renderer, so the end of the list is reported by calling the prop
  // directly.
  act(() => screen.UNSAFE_getByType(FlatList).props.onEndReached());
  // toMatchObject also compares array lengths, so this expects exactly two requests. The page
  // numbers are strings because they come from the query.
  await waitFor(async () =>
    expect(await sandbox.received("/pending_jobs")).toMatchObject([
      { query: { page: "1" } },
      { query: { page: "2" } },
    ]),
  );
});

test("an approved job leaves the list after its notification was opened, or when the agent pulls the list down", async () => {
  const { instances } = renderScreen(<TabsJobScreen />, await sandbox.login("linh"));
  // Changes the subscription on the server only; the screen does not learn of it until it loads
  // again.
  const approve = (job: number) => sandbox.control("subscriptions", { username: "linh", job, status: 1 });
  await screen.findByText(pending);
  await approve(203);
  const name = EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH;
  act(() => void instances.EventEmitter.emit(name, { error: null, result: null }));
  await screen.findByText(otherPending);
  expect(screen.queryByText(pending)).toBeNull();
  // With 203 and 204 both approved, no pending job remains, hence the empty text after the pull.
  await approve(204);
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(await screen.findByText("No Job")).toBeOnTheScreen();
});

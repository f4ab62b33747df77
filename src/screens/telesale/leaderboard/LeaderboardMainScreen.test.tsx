/*
 * Runs the leaderboard screen against a sandbox server, once with the sandbox's own ranking and
 * once with a fixed reply. The screen is rendered inside a route context, so its parameters can be
 * set without a navigator. Results are checked through the texts on screen and through the
 * requests that the sandbox received.
 */
import { NavigationRouteContext } from "@react-navigation/native";
import { fireEvent, screen } from "@testing-library/react-native";
import { RouteNames } from "../../../constants/RouteNames";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { LeaderboardMainScreen } from "./LeaderboardMainScreen";

const sandbox = prepareSandbox();
const ranking = "/statistics/agent_calls_statistic";

/**
 * The login is awaited before renderScreen is called, so the screen has a session from its first
 * request on.
 */
async function open(params?: { jobId: number }) {
  const name = RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN;
  renderScreen(
    <NavigationRouteContext value={{ key: name, name, params }}>
      <LeaderboardMainScreen />
    </NavigationRouteContext>,
    await sandbox.login("linh"),
  );
}

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

test("shows the first ten agents of a job, and reloads them when the agent chooses another period", async () => {
  await open({ jobId: 101 });
  // The job block appears once both the job and its ranking have loaded, so the next lines need no
  // waiting.
  expect(await screen.findByText(/^\d+ subscribles$/)).toBeOnTheScreen();
  expect(screen.getByText("10.")).toBeOnTheScreen();
  expect(screen.getByText("Today")).toBeOnTheScreen();
  press("Filter");
  press("This month");
  expect(await screen.findByText("Me")).toBeOnTheScreen();
  expect(screen.getByText("This month")).toBeOnTheScreen();
  expect(screen.getByText("10.")).toBeOnTheScreen();
  expect(screen.queryByText("11.")).toBeNull();
  // The same period again: this must load anew although the state does not change.
  press("Filter");
  press("This month");
  expect(screen.getByText("Loading...")).toBeOnTheScreen();
  expect(await screen.findByText("Me")).toBeOnTheScreen();
  // One request for opening, one for the change to this month and one for the repeat.
  const requests: { query: Record<string, string> }[] = await sandbox.received(ranking);
  expect(requests.map(({ query }) => query.job_id)).toEqual(["101", "101", "101"]);
  // The two are equal on the first day of a month, when today and the month start together.
  expect(Number(requests[1]?.query.start_date)).toBeLessThanOrEqual(Number(requests[0]?.query.start_date));
});

test.each([
  ["all jobs", undefined, []],
  ["a job", { jobId: 101 }, ["Giới thiệu gói bảo hiểm gia đình", "60 subscribles", "41 calls"]],
])("the ranking for %s shows rank, calls and experience, and the agent as 'Me'", async (_, params, job) => {
  const data = [
    { uid: 1002, fullname: "Phạm Hoài Nam", total: 40, exp: 900 },
    // Some servers send IDs as text.
    { uid: "1001", fullname: "Trần Thùy Linh", total: 1, exp: 700 },
  ];
  // The total becomes the "41 calls" of the job block, and the rows supply the ranking.
  await sandbox.control("faults", { path: ranking, reply: { success: true, data: { data }, total: 41 } });
  await open(params);
  await screen.findByText("Phạm Hoài Nam");
  press("Filter");
  press("Yesterday");
  await screen.findByText("Phạm Hoài Nam");
  const rows = ["1.", "Phạm Hoài Nam", "40 calls, 900 exp", "2.", "Me", "1 call, 700 exp"];
  // Compares the text of the whole screen in order, so an extra or missing piece fails too.
  expect(screen.root).toHaveTextContent(["Leaderboard", ...job, "Yesterday", ...rows].join(""));
});

test("shows no ranking for a job that does not exist", async () => {
  await open({ jobId: 999 });
  expect(await screen.findByText("Not found")).toBeOnTheScreen();
  // Leaderboard is not mounted without a job, so no statistics are requested.
  expect(await sandbox.received(ranking)).toHaveLength(0);
});

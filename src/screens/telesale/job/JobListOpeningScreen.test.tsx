/*
 * Tests the list of open jobs against a sandbox server, from loading pages to pressing rows. A
 * test first tells the sandbox what to answer, then renders the screen with a logged-in session,
 * and later reads back which requests arrived. Time is under the tests' control: `performance.now`
 * returns the shared `now`, which moves only when `scroll` is called.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { EventNames } from "../../../constants/EventNames";
import { RouteNames } from "../../../constants/RouteNames";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { JobListOpeningScreen } from "./JobListOpeningScreen";

const sandbox = prepareSandbox();

const firstJob = "Mời khách dùng thử hạt rang mới";

/**
 * The reset comes before rendering, so that the first request already finds the wanted jobs. The
 * screen asks for 10 jobs at a time, so 25 jobs make three pages of 10, 10 and 5.
 */
async function renderList(openJobs: number) {
  await sandbox.control("reset", { openJobs });
  const { instances } = renderScreen(<JobListOpeningScreen />, await sandbox.login("linh"));
  await screen.findByText(firstJob);
  return instances;
}

/**
 * Joins the page numbers in the order of the requests, so "1 2 2 3" means that page 2 was
 * requested twice.
 */
const getRequestedPages = () =>
  act(async () => {
    const requests: { query: { page: string } }[] = await sandbox.received("/opening_jobs");
    return requests.map(({ query }) => query.page).join(" ");
  });

let now = 1000;
// Must be set again before each test, because `restoreAllMocks` removes it after each one.
beforeEach(() => jest.spyOn(performance, "now").mockImplementation(() => now));
afterEach(() => jest.restoreAllMocks());

/** Scrolls to 100 points before the end of the list, the given number of milliseconds after the previous event. */
const scroll = (delayMs: number) => {
  now += delayMs;
  // `fireEvent` climbs from the text to the nearest parent that handles scrolling. The distance
  // left is 1500 - 700 - 700 = 100.
  fireEvent.scroll(screen.getByText(firstJob), {
    nativeEvent: {
      contentSize: { height: 1500, width: 390 },
      layoutMeasurement: { height: 700, width: 390 },
      contentOffset: { y: 700, x: 0 },
    },
  });
};
const waitForLoading = () => waitFor(() => expect(screen.queryByText("Loading...")).toBeNull());

test("loads the next page near the end of the list, and retries a failed page only on the next scroll", async () => {
  await renderList(25);
  // Set after page 1 has loaded, so the single failure hits the request for page 2.
  await sandbox.control("faults", { path: "/opening_jobs", status: 500, count: 1 });
  scroll(1000);
  expect(screen.getByText("Loading...")).toBeOnTheScreen();
  // The list stays mounted below the message, to keep its scroll position.
  expect(screen.getByText(firstJob, { includeHiddenElements: true })).toBeOnTheScreen();
  await waitForLoading();
  // These events come 16 ms apart, right after the failure, and must not send page 2 again.
  scroll(16);
  scroll(16);
  expect(await getRequestedPages()).toBe("1 2");

  // After a pause, the first scroll retries page 2 and the second loads page 3. The third requests
  // nothing, because page 3 is the last.
  scroll(1000);
  await waitForLoading();
  scroll(1000);
  await waitForLoading();
  scroll(1000);
  expect(await getRequestedPages()).toBe("1 2 2 3");
});

test("shows each job's pay, and a press opens the details or, from the menu, the questions", async () => {
  const job = {
    id: 201,
    title: "Green tea",
    company_id: 13,
    company_name: "Tea house",
    status: 1,
    type: 1,
    price: 10000,
    commission: 0.1,
    promotion: 1.5,
    exp: 3,
    settings: { converted_bonus: "20000" },
  };
  const jobs = { data: [job], current_page: 1, last_page: 1 };
  await sandbox.control("faults", { path: "/opening_jobs", reply: { success: true, jobs } });
  const { instances } = renderScreen(<JobListOpeningScreen />, await sandbox.login("linh"));
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  const row = await screen.findByRole("button", { name: /^Green tea/ });
  // The pay is 10,000 less the commission of 0.1, times the promotion: 10,000 × 0.9 × 1.5 =
  // 13,500.
  expect(row).toHaveTextContent(
    "Green tea13,500+3exp/ Call* This job has bonus 20,000 for a converted call" +
      "* This job has promotion for money and exp, the money you got will be multipled by 1.5 times",
  );
  fireEvent.press(row);
  expect(navigate).toHaveBeenLastCalledWith(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: 201 });
  fireEvent.press(screen.getByRole("button", { name: "More options: Green tea" }));
  fireEvent.press(screen.getByRole("button", { name: "Job FAQs" }));
  await screen.findByText("Khách bận thì làm gì?");
  expect((await sandbox.received("/faqs"))[0].query).toMatchObject({ job_id: "201" });
});

test("restarts from the first page after a subscription has changed", async () => {
  const { EventEmitter } = await renderList(25);
  // With this subscription, job 201 is no longer open, so it must be gone once page 1 has been
  // requested again.
  await sandbox.control("subscriptions", { username: "linh", job: 201, status: 0 });
  act(() =>
    EventEmitter.emit(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH, { error: null, result: null }),
  );
  await waitForLoading();
  expect(screen.queryByText(firstJob)).toBeNull();
  expect(await getRequestedPages()).toBe("1 1");
});

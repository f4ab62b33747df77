/*
 * Tests the whole home tab as an agent sees it, from the requests of its parts to the navigation
 * that a press starts. The sandbox answers the requests, can be told to fail, replace or change
 * the answers, and records what it received. Most tests set up such answers first and then call
 * `openHome`, since the parts send their requests as soon as they are rendered. Navigation is
 * mocked, so the home tab stays on screen after a press and one test can follow many links.
 */
import {
  act,
  fireEvent,
  screen,
  waitFor,
  waitForElementToBeRemoved,
  within,
} from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { network } from "kit/platform/device/network";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { AppState } from "react-native";
import { Rect } from "react-native-svg";
import { EventNames } from "../../../../constants/EventNames";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { TabsHomeCallNumbersChart } from "./TabsHomeCallNumbersChart";
import { TabsHomeScreen } from "./TabsHomeScreen";

const sandbox = prepareSandbox();

/**
 * Logs in, renders the tab and waits for the menu button of one job, so the jobs are loaded when
 * it returns. Other parts may still be loading, so tests must wait for their content. A test that
 * replaces the list of jobs has to keep a job with this title, or the wait fails.
 */
async function openHome(username: "linh" | "duc") {
  const { instances } = renderScreen(<TabsHomeScreen />, await sandbox.login(username));
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  await screen.findByRole("button", { name: "More options: Giới thiệu gói bảo hiểm gia đình" });
  return { instances, navigate };
}

/** Waits for the button first, because each part of the screen loads separately. */
const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole("button", { name }));

// Job 105 opens the call preparation and job 102 the following data, because `startCalling`
// chooses the screen by the type of the job.
test("opens calls, jobs and companies", async () => {
  const { navigate } = await openHome("linh");
  await press("Withdraw");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_WITHDRAW_HISTORY");
  await press("Your account");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_TABS_MORE");
  await press("Intranet");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_LIST");
  await press("Anh ngữ Diều Sáo");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL", { companyId: 12 });
  await press("Khảo sát khách mua nội thất trọn nhà");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREPARE", { jobId: 105 });
  await press("Mời phụ huynh cho bé học thử tiếng Anh");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_JOB_FOLLOWING_DATA", { jobId: 102 });

  // The press on the text reaches the handler of the card around it. Which contact comes first
  // does not matter, so the expected values only describe their form: a phone number of digits and
  // parsed data.
  const [firstCallAgainText] = await screen.findAllByText(/^Call again after/);
  fireEvent.press(firstCallAgainText as NonNullable<typeof firstCallAgainText>);
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREPARE", {
    jobId: expect.any(Number),
    initialContact: expect.objectContaining({
      phone: expect.stringMatching(/^\d+$/),
      data: expect.any(Object),
    }),
  });

  // A stopped job is only listed when the switch shows all jobs. Its menu has no option to start calling.
  const stoppedJob = "Chương trình Tết của nhà vườn";
  expect(screen.queryByText(stoppedJob)).toBeNull();
  // The switch filters jobs that are already loaded, so the stopped job needs no further request.
  fireEvent(screen.getByRole("switch"), "valueChange", true);
  await press(`More options: ${stoppedJob}`);
  expect(screen.queryByText("Start call")).toBeNull();
  await press("Job details");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_JOB_DETAIL", { jobId: 109 });
  // The menu is opened anew for each option, since choosing one closes it.
  await press(`More options: ${stoppedJob}`);
  await press("Company details");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL", { companyId: 17 });
  await press(`More options: ${stoppedJob}`);
  await press("Leaderboard");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN", { jobId: 109 });
  // A press on the stopped job itself opens its details, where an active job would start calling.
  await press(stoppedJob);
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_JOB_DETAIL", { jobId: 109 });
  await press(`More options: ${stoppedJob}`);
  // The FAQs open in a modal without navigation, so the proof is the request for job 109.
  await press("Job FAQs");
  await waitFor(async () =>
    expect(await sandbox.received("/faqs")).toMatchObject([{ query: { job_id: "109" } }]),
  );
});

// Follows the tab through three states: a first load in which three parts fail, a successful
// reload after a submitted call, and a pull-down refresh without a connection.
test("each part loads separately, and again after a call", async () => {
  // Each fault applies to one request, so the first load of these three parts fails and their next
  // one succeeds.
  await sandbox.control("faults", { path: "/users/conversion", status: 500, count: 1 });
  await sandbox.control("faults", { path: "/users/calls_summary", status: 500, count: 1 });
  await sandbox.control("faults", { path: "/data/try_again", disconnect: true, count: 1 });
  const { instances } = await openHome("linh");
  // The text content of the screen has no separators between elements, so the joined texts must
  // follow each other directly and in this order.
  const expectContent = (...texts: string[]) =>
    waitFor(() => expect(screen.root).toHaveTextContent(texts.join(""), { exact: false }));
  await expectContent(
    ...["Balance", "12,480,500", "Withdraw", "Withdrawn: 38,200,000"],
    ...["Available balance: 9,750,000", "Exp: 18400"],
  );
  // The failed parts show an error instead of the text for missing data.
  await waitFor(() =>
    expect(screen.getAllByText("Something went wrong. Please try again later.")).toHaveLength(3),
  );

  // Changes the balance on the server, from 12,480,500 to the 14,480,500 expected below. The new
  // amount can only appear if the event makes the balance part load again.
  await sandbox.control("withdrawals", { username: "linh", status: 5 });
  act(() => {
    instances.EventEmitter.emit(EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED, {
      error: null,
      result: null,
    });
  });
  // There are 16 successful and 11 failed calls, 27 in all: 16 / 27 is 59.3 % and 11 / 27 is 40.7
  // %, or 0.407 as the share for the chart.
  await expectContent("Success", "59.3%", "Success", "59.3% (16)", "Fail", "40.7% (11)");
  expect(screen.UNSAFE_getByType(TabsHomeCallNumbersChart).props.share).toBeCloseTo(0.407);
  // The last day in the chart is today, so its label ends with the current weekday and the 27
  // calls. It is computed here because the test runs on any day.
  const weekday = ["Sun", "Mon", "Tue", "Web", "Thu", "Fri", "Sat"][new Date().getDay()];
  const chart = await screen.findByLabelText(new RegExp(`, ${weekday}: 27$`));
  // Tests perform no layout, so the chart is told its width by hand before its shapes are
  // measured.
  fireEvent(chart.children[0] as typeof chart, "layout", { nativeEvent: { layout: { width: 350 } } });
  // The first rectangle is the axis; the others are the bars, from the earliest day to today.
  const [axis, ...bars] = screen.UNSAFE_getAllByType(Rect).map(({ props: { y, height } }) => ({ y, height }));
  // The label names the total of each day in the order of the bars, so both can be compared by
  // index.
  const totals = String(chart.props.accessibilityLabel).match(/\d+/g)?.map(Number);
  // Today's bar stands for 27 calls, which gives the height of one call. The other bars must then
  // be in proportion to their totals.
  const heightOfCall = bars.at(-1)?.height / 27;
  for (const [day, { y, height }] of bars.entries()) {
    expect(height).toBeCloseTo(heightOfCall * (totals?.[day] ?? 0));
    // Each bar must end at the lower edge of the axis, whatever its height.
    expect(y + height).toBeCloseTo(axis?.y + axis?.height);
  }
  expect(await screen.findAllByText(/^Call again after/)).toHaveLength(4);
  expect(await screen.findByText("14,480,500")).toBeOnTheScreen();

  // If a refresh fails, the previous data is shown again.
  await sandbox.control("faults", { path: "*", disconnect: true, count: 20 });
  // Pulling down uses `refresh`, which hides the data at once, unlike `reload`. The amount is
  // therefore gone first and returns when the request has failed.
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(screen.queryByText("14,480,500")).toBeNull();
  expect(await screen.findByText("14,480,500")).toBeOnTheScreen();
  expect(await screen.findByRole("button", { name: "Bảo hiểm Mây Lành" })).toBeOnTheScreen();
  // One request comes from opening the tab and one from pulling it down. The submitted call in
  // between must not load the banners again.
  const bannerRequest = { query: { section: "krl-home-banner" } };
  await waitFor(async () =>
    expect(await sandbox.received("/banners")).toMatchObject([bannerRequest, bannerRequest]),
  );
});

test("updates jobs and companies after a subscription has changed", async () => {
  const { instances } = await openHome("linh");
  expect(await screen.findByRole("button", { name: "Anh ngữ Diều Sáo" })).toBeOnTheScreen();
  // Takes job 102 from the agent. Its company has no other job in the list, so both must disappear
  // after the event.
  await sandbox.control("subscriptions", { username: "linh", job: 102, status: 3 });
  act(() => {
    instances.EventEmitter.emit(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH, {
      error: null,
      result: null,
    });
  });
  await waitForElementToBeRemoved(() => screen.queryByText("Mời phụ huynh cho bé học thử tiếng Anh"));
  await waitFor(() => expect(screen.queryAllByLabelText("Anh ngữ Diều Sáo").length).toBe(0));
  // The remaining company and job show that the lists were updated, not emptied.
  expect(screen.getByRole("button", { name: "Bảo hiểm Mây Lành" })).toBeOnTheScreen();
  expect(
    screen.getByRole("button", { name: "More options: Giới thiệu gói bảo hiểm gia đình" }),
  ).toBeOnTheScreen();
});

test("a company with several jobs is listed once", async () => {
  // The first job keeps the title that `openHome` waits for. The second has another id and title
  // but the same `company_id`, so the two jobs must yield a single company.
  const job = { id: 1, title: "Giới thiệu gói bảo hiểm gia đình", company_id: 11, type: 1, status: 1 };
  const data = [job, { ...job, id: 2, title: "Green tea" }].map((row) => ({
    ...row,
    company_name: "Tea house",
  }));
  const jobs = { data, current_page: 1, last_page: 1 };
  await sandbox.control("faults", { path: "/current_jobs", reply: { success: true, jobs } });
  await openHome("linh");
  expect(await screen.findAllByRole("button", { name: "Tea house" })).toHaveLength(1);
});

test("contacts to call again are shown with job and time, and can be called even with invalid data", async () => {
  // The call is due at 1798850000 + 600 = 1798850600 seconds, which is 00:43 UTC on 2 January
  // 2027. The expected text shows 07:43, seven hours ahead of UTC.
  const contact = {
    id: 1,
    job: "Gifts",
    job_id: 101,
    phone: "0120000001",
    last_called: 1798850000,
    try_again: 600,
  };
  // The first contact has no name, the second has data that is not valid JSON, and the third has
  // no data and an unusable phone number. All three must still be listed.
  const data = [
    { ...contact, fullname: "", data: '{"city":"Huế"}' },
    { ...contact, id: 2, fullname: "Hồ Mai", phone: "0120000002", data: "{" },
    { ...contact, id: 3, fullname: "Vũ An", phone: "none" },
  ];
  await sandbox.control("faults", { path: "/data/try_again", reply: { success: true, data: { data } } });
  const { navigate } = await openHome("linh");
  // The name matches a text inside the card, so it need not begin with the job's title, although
  // the content of the card does. The phone number is shown masked.
  expect(await screen.findByRole("button", { name: /^Anonymous/ })).toHaveTextContent(
    "GiftsAnonymous (012XXX0001)Call again after 2027/01/02 07:43",
  );
  for (const [name, chosen] of [
    [/^Anonymous/, { phone: "0120000001", data: { city: "Huế" } }],
    [/^Hồ Mai/, { phone: "0120000002", data: null }],
  ] as const) {
    await press(name);
    expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREPARE", {
      jobId: 101,
      initialContact: expect.objectContaining(chosen),
    });
  }
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  await press(/^Vũ An/);
  expect(alert).toHaveBeenLastCalledWith("Error", "The phone number is invalid", expect.anything());
  // The two calls belong to the first two contacts, so the invalid number has led to no
  // navigation.
  expect(navigate).toHaveBeenCalledTimes(2);
});

test("shows the calls of the selected period, and reloads them if it is selected again", async () => {
  await openHome("linh");
  // At the second "Yesterday" the expected text is already on screen, so only the list of requests
  // below proves the reload. Its first entry, "today", comes from opening the tab.
  for (const period of ["This week", "This month", "Yesterday", "Yesterday"]) {
    await press("Filter");
    await press(period);
    expect(await screen.findByText(`(${period})`, { exact: false })).toBeOnTheScreen();
  }
  await waitFor(async () => {
    const periods = (await sandbox.received("/users/conversion")).map(
      ({ query }: { query: { period: string } }) => query.period,
    );
    expect(periods).toEqual(["today", "thisweek", "thismonth", "yesterday", "yesterday"]);
  });
});

test("a partner's agent does not see the balance and the pay", async () => {
  await openHome("duc");
  expect(screen.queryByText("Balance")).toBeNull();
  // The pay is searched for within one job, because the same text elsewhere on the tab would say
  // nothing about it.
  expect(within(screen.getByRole("button", { name: /^Giới thiệu gói/ })).queryByText("12,000")).toBeNull();
});

test("reloads on return to the foreground, or once online, and shows the previous data meanwhile", async () => {
  // React Native's mock still knows the listeners of the tests before.
  const listen = jest.spyOn(AppState, "addEventListener").mockClear();
  // The spy only records the listeners, so that the test can call them later in place of the
  // phone.
  const onNetworkChange = jest.spyOn(network, "onTypeChange");
  await openHome("linh");
  expect(await screen.findByText("12,480,500")).toBeOnTheScreen();
  expect(await screen.findByText("59.3% (16)")).toBeOnTheScreen();
  // No success in one call gives "0.0% (0)", which differs from the "59.3% (16)" of the first
  // load.
  const conversion = { total_converted: 0, total_calls: 1 };
  // The faults are used in this order: the reload in the foreground fails with 503, and the retry
  // after the network change receives the new numbers.
  await sandbox.control("faults", { path: "/users/conversion", status: 503, count: 1 });
  await sandbox.control("faults", { path: "/users/conversion", reply: { success: true, conversion } });
  await sandbox.control("withdrawals", { username: "linh", status: 5 });
  act(() => {
    for (const [, onChange] of listen.mock.calls) (onChange as (state: string) => void)("active");
  });
  // Checked without waiting, because the old balance must remain visible while the reload is
  // running.
  expect(screen.getByText("12,480,500")).toBeOnTheScreen();
  expect(await screen.findByText("14,480,500")).toBeOnTheScreen();

  expect(screen.getByText("59.3% (16)")).toBeOnTheScreen();
  // Only a failed load is retried on a network change, so the new numbers prove that the failure
  // was remembered although the old data stayed visible.
  for (const [onChange] of onNetworkChange.mock.calls) onChange();
  expect(await screen.findByText("0.0% (0)")).toBeOnTheScreen();
});

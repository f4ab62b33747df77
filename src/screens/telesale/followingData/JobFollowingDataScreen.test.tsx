/*
 * Tests the screen with the followed contacts and the pool of a job, against the sandbox server. A
 * test opens the screen for a job id, acts through roles and labels, and then checks the visible
 * texts, the queries that the server received or the recorded navigation. Where exact contents
 * matter, a fault replaces the reply for the path. The job ids matter: 102 has levels, 104 has
 * none and 109 has ended.
 */
import { NavigationRouteContext } from "@react-navigation/native";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { FlatList } from "react-native";
import { type EventName, EventNames } from "../../../constants/EventNames";
import { RouteNames } from "../../../constants/RouteNames";
import { provideInstance } from "../../../services/waitForInstance";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { JobFollowingDataScreen } from "./JobFollowingDataScreen";

const sandbox = prepareSandbox();

/**
 * Supplies the job id through a route context instead of a navigator. The spy on navigate records
 * calls without carrying them out, so the screen stays mounted and a test can go on after pressing
 * a contact.
 */
async function open(jobId: number) {
  const route = {
    key: "route",
    name: RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_FOLLOWING_DATA,
    params: { jobId },
  };
  const { instances } = renderScreen(
    <NavigationRouteContext value={route}>
      <JobFollowingDataScreen />
    </NavigationRouteContext>,
    await sandbox.login("linh"),
  );
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  // Wrapped in act so that state changes caused by the listeners are applied before the test goes
  // on.
  const emit = (event: EventName) =>
    act(() => void instances.EventEmitter.emit(event, { error: null, result: null }));
  return { instances, navigate, emit };
}

/**
 * The queries for one job, oldest first, so at(-1) is the latest. The values are strings, as in a
 * URL: page is "1", not 1.
 */
const receivedQueries = async (jobId: number) => {
  const requests = await sandbox.received(`/jobs/${jobId}/get_following_data`);
  return requests.map(({ query }: { query: object }) => query);
};
const press = (role: string, name: string | RegExp) => fireEvent.press(screen.getByRole(role, { name }));

test("followed contacts are grouped by level and filtered, and the call screen receives their earlier answers", async () => {
  const { navigate } = await open(102);
  // The pattern leaves the count open, so the test doesn't depend on how many contacts the sandbox
  // holds.
  expect(await screen.findByText(/^Level: Mới tìm hiểu \(\d+\)$/)).toBeTruthy();
  expect(screen.getByText(/^Level: Unknown \(\d+\)$/)).toBeTruthy();

  // The chips are not rendered until the switch is on.
  fireEvent(screen.getByRole("switch"), "valueChange", true);
  press("radio", "Muốn học thử");
  await waitFor(async () =>
    expect((await receivedQueries(102)).at(-1)).toMatchObject({
      page: "1",
      limit: "500",
      uid: "1001",
      search: expect.any(String),
    }),
  );
  const [row] = await screen.findAllByRole("button", { name: /Last status/ });
  // Pressing the active chip again leaves the list key as it was, so this must not send a request.
  // The count of two further down, for the first load and the first press, proves it.
  press("radio", "Muốn học thử");
  fireEvent.press(row as NonNullable<typeof row>);
  // The answer from the earlier call is expected inside data, where the call screen gets it.
  expect(navigate).toHaveBeenLastCalledWith(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE, {
    jobId: 102,
    initialContact: expect.objectContaining({ data: expect.objectContaining({ nhu_cau: "Muốn học thử" }) }),
  });
  expect(await receivedQueries(102)).toHaveLength(2);

  // The exact comparison shows that both filters go out together: the answer inside search, the
  // call status as status.
  press("radio", "Not answer");
  await waitFor(async () =>
    expect((await receivedQueries(102)).at(-1)).toEqual({
      page: "1",
      limit: "500",
      uid: "1001",
      search: expect.any(String),
      status: "not_answer",
    }),
  );

  // Pressing the current tab starts it afresh. The exact comparison shows that neither search nor
  // status is sent any more.
  press("tab", "Following");
  await waitFor(async () =>
    expect((await receivedQueries(102)).at(-1)).toEqual({ page: "1", limit: "500", uid: "1001" }),
  );
  // Two, because there are two rows of chips and both must be back at their first option.
  expect(screen.getAllByRole("radio", { name: "All", checked: true })).toHaveLength(2);
});

// The long strings are the full text of a card, joined without separators. The first starts with
// 3, the number of attempts, directly followed by the name.
test.each([
  [
    "Following",
    "Level: Quan tâm (1)",
    "3Mrs. Lan (012XXX0055)Last statusNot answerMức độ quan tâmĐể suy nghĩFirst call2027/01/30 09:00:00" +
      "Last call2027/01/30 10:00:00Lớp5TrườngUnknown",
    EventNames.EVENT_NAME_TELESALE_FOLLOWING_DATA_FOLLOWING_SHOULD_REFRESH,
  ],
  [
    "Pool",
    "Showing: 1/1",
    "Mrs. Lan (012XXX0055)Lớp5TrườngUnknownLast call2027/01/30 10:00:00Received at2027/01/30 08:00:00",
    EventNames.EVENT_NAME_TELESALE_FOLLOWING_DATA_POOL_SHOULD_REFRESH,
  ],
] as const)(
  "%s: a contact is shown with the data that the job selects, and loaded again after a call",
  async (tab, heading, text, event) => {
    // Gives seconds, as the server does; month 0 is January. The expected texts are seven hours
    // ahead of UTC, so time(2) appears as 09:00:00.
    const time = (hours: number) => Date.UTC(2027, 0, 30, hours) / 1000;
    // Covers the special cases of a card: the phone number appears as 012XXX0055, and the empty
    // entry in data appears as Unknown.
    const contact = {
      id: 1,
      fullname: "Mrs. Lan",
      phone: "0120000055",
      level_id: 2,
      attempt: 3,
      status: "not_answer",
      receive_at: time(1),
      first_call: time(2),
      last_called: time(3),
      data: { Lớp: "5", Trường: "" },
      call_results: { nhu_cau: "Để suy nghĩ" },
    };
    const contacts = { data: [contact], current_page: 1, last_page: 1, total: 1 };
    await sandbox.control("faults", {
      path: "/jobs/102/get_following_data",
      reply: { success: true, contacts },
    });
    const { emit } = await open(102);
    press("tab", tab);
    await waitFor(() => expect(screen.getByRole("button", { name: /Mrs. Lan/ })).toHaveTextContent(text));
    expect(screen.getByText(heading)).toBeOnTheScreen();
    // Choosing a tab has already caused requests, so the test compares with the count before the
    // event and expects exactly one more.
    const { length } = await receivedQueries(102);
    emit(event);
    await waitFor(async () => expect(await receivedQueries(102)).toHaveLength(length + 1));
  },
);

test("in a job without levels, the rest of the followed contacts is loaded at the end of the list", async () => {
  await open(104);
  await screen.findByText("Showing: 20/26");
  // The test renderer doesn't scroll, so the handler is called directly. The second page brings
  // the remaining 6 of 26 contacts.
  act(() => screen.UNSAFE_getByType(FlatList).props.onEndReached());
  await screen.findByText("Showing: 26/26");
});

test("the pool masks phone numbers, but the call screen receives the full ones", async () => {
  const { navigate } = await open(104);
  press("tab", "Pool");
  // Three digits, XXX and four digits: the middle of the number must not be readable in the list.
  const [row] = await screen.findAllByRole("button", { name: /\(\d{3}XXX\d{4}\)/ });
  fireEvent.press(row as NonNullable<typeof row>);
  // Ten digits without an X show that the mask did not reach the contact itself.
  expect(navigate).toHaveBeenLastCalledWith(expect.anything(), {
    jobId: 104,
    initialContact: expect.objectContaining({ phone: expect.stringMatching(/^\d{10}$/) }),
  });
  expect(screen.getByText(/^Showing: 20\/\d+$/)).toBeTruthy();
  // Adds a second page of 20, which takes the heading from 20 to 40.
  act(() => screen.UNSAFE_getByType(FlatList).props.onEndReached());
  expect(await screen.findByText(/^Showing: 40\/\d+$/)).toBeTruthy();
});

test("for a job that has ended, the agent can ask the company", async () => {
  const { instances } = await open(109);
  const getUsersInformation = jest.fn(async () => ({ list: [] }));
  const CorvexCore = { slaveSocketConnected: true, getUsersInformation };
  await act(async () => provideInstance(instances, "CorvexSdk", { CorvexCore } as never));
  await screen.findByText("Job is not available");
  await act(async () => press("button", "Chat with company"));
  // The chat is addressed to the company by a prefixed id, here company_17.
  expect(getUsersInformation).toHaveBeenCalledWith({ corVexUserIds: ["company_17"] });
  // The first request came from opening the screen, so a refresh makes two.
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await waitFor(async () => expect(await sandbox.received("/jobs/109")).toHaveLength(2));
});

test("a contact without a phone number cannot be called", async () => {
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  // The contact has nothing but an id, so the card shows the anonymous name and a mask of ten X.
  const contacts = { data: [{ id: 1 }], current_page: 1, last_page: 1, total: 1 };
  await sandbox.control("faults", {
    path: "/jobs/102/get_following_data",
    reply: { success: true, contacts },
  });
  const { navigate } = await open(102);
  fireEvent.press(await screen.findByRole("button", { name: /Anonymous \(X{10}\)/ }));
  // The press has to end in the alert, and the next line makes sure that the call screen is not
  // opened as well.
  expect(alert).toHaveBeenCalledWith("Error", "The phone number is invalid", expect.anything());
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ["Following", 102],
  ["Pool", 104],
])(
  "%s: when a search fails, the previous results are not shown, and another search can follow",
  async (tab, jobId) => {
    await open(jobId);
    fireEvent(screen.getByRole("switch"), "valueChange", true);
    await screen.findByRole("button", { name: "Search" });
    press("tab", tab);
    // Waits for rows first; otherwise their absence after the failed search would prove nothing.
    await screen.findAllByRole("button", { name: /Last call/ });

    const path = `/jobs/${jobId}/get_following_data`;
    // Set after the first load and limited to one request, so it hits the first search and spares
    // the second.
    await sandbox.control("faults", { path, disconnect: true, count: 1 });
    fireEvent.changeText(screen.getByLabelText("Search by keywork"), "Lan");
    press("button", "Search");
    expect(await screen.findByRole("button", { name: "Try again" })).toBeTruthy();
    expect(screen.queryByRole("button", { name: /Last call/ })).toBeNull();
    // The failed request still reached the server, so its query can be checked: a search starts at
    // page 1.
    expect((await receivedQueries(jobId)).at(-1)).toMatchObject({ page: "1", keyword: "Lan" });

    const input = screen.getByLabelText("Search by keywork");
    fireEvent.changeText(input, "a");
    // Starts the second search with the return key, so the test covers both ways of searching.
    fireEvent(input, "submitEditing");
    await screen.findAllByRole("button", { name: /Last call/ });
    expect((await receivedQueries(jobId)).at(-1)).toMatchObject({ page: "1", keyword: "a" });
  },
);

test("the switch that shows the filters is smaller on iPhones", async () => {
  await open(102);
  // Equal factors on both axes keep the proportions of the switch at 70 percent of its size.
  expect(screen.getByRole("switch")).toHaveStyle({ transform: [{ scaleX: 0.7 }, { scaleY: 0.7 }] });
});

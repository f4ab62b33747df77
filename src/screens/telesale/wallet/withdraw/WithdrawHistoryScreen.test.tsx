/*
 * Mounts the history screen in a real native stack against the sandbox server, with an empty
 * second screen that can cover it. The first test feeds the screen a prepared reply and checks the
 * row texts, an update by event and the navigation calls. The second counts GET requests to prove
 * when the list is loaded again. Both drive the screen from outside through the event emitter of
 * the rendered instances.
 */
import { createNavigationContainerRef, NavigationContainer } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { createWithdrawRequest } from "../../../../api/wallet";
import { EventNames } from "../../../../constants/EventNames";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { WithdrawHistoryScreen } from "./WithdrawHistoryScreen";

const sandbox = prepareSandbox();
const path = "/withdraw_request";

const Stack = createNativeStackNavigator();
/**
 * Navigates from outside the component tree, since the screen above renders nothing that could be
 * pressed.
 */
const navigator = createNavigationContainerRef<Record<string, undefined>>();

const openNextScreen = () => act(() => navigator.navigate("above"));
const goBack = () => act(() => navigator.goBack());

/**
 * The sandbox counts from the start of the test, so the expected numbers are totals and grow from
 * call to call. A surplus load makes a later total too high.
 */
const expectLoads = (times: number) =>
  waitFor(async () => {
    const requests: { method: string }[] = await sandbox.received(path);
    expect(requests.filter(({ method }) => method === "GET")).toHaveLength(times);
  });

async function openHistory() {
  const session = await sandbox.login("linh");
  const { instances } = renderScreen(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen name="history" component={WithdrawHistoryScreen} />
        <Stack.Screen name="above">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
    session,
  );
  return { session, instances };
}

const request = {
  bank_name: "Lúa Vàng",
  bank_branch: "Bến Nước",
  bank_account_name: "LINH",
  bank_account_number: "0129",
  amount: "650000",
};

test("shows account, amount, time and status of each withdrawal, and opens its details", async () => {
  const statuses = ["Pending", "Processing", "Done", "Confirmed", "Feedback", "Canceled"];
  // The index serves as the status, so the ids run from 700 for "Pending" to 705 for "Canceled".
  const data = statuses.map((_, status) => ({
    ...request,
    id: 700 + status,
    status,
    requested_at: 1798850000,
  }));
  const withdrawRequests = { data, current_page: 1, last_page: 1 };
  await sandbox.control("faults", { path, reply: { success: true, withdrawRequests } });
  const { instances } = await openHistory();
  // Registered before the rows are awaited, because the screen emits this event when its first
  // page arrives.
  const refreshBalance = jest.fn();
  instances.EventEmitter.addListener(
    EventNames.EVENT_NAME_TELESALE_USER_BALANCE_SHOULD_REFRESH,
    refreshBalance,
  );
  const rows = await screen.findAllByRole("button", { name: "650,000" });
  for (const [status, text] of statuses.entries()) {
    // The time of 1798850000 seconds is 00:33:20 in UTC, so the expected text holds in a time zone
    // seven hours ahead.
    expect(rows[status]).toHaveTextContent(
      `Account number: 0129 - Lúa VàngAmount: 650,000Request date: 2027/01/02 07:33:20Status: ${text}`,
    );
  }

  // A new status may have changed the balance.
  expect(refreshBalance).toHaveBeenCalledTimes(1);

  // Replaces only row 700. "Canceled" then appears twice, for 700 and 705, while row 701 keeps
  // "Processing".
  const result = { ...data[0], status: 5 };
  act(() => {
    const name = EventNames.EVENT_NAME_TELESALE_WITHDRAW_REQUEST_LOADED;
    instances.EventEmitter.emit(name, { error: null, result });
  });
  expect(screen.getAllByText("Canceled")).toHaveLength(2);
  expect(screen.getByText("Processing")).toBeOnTheScreen();

  // The mock keeps the history on screen, so that both presses can be checked in turn.
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  fireEvent.press(screen.getByText("Done"));
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_WITHDRAW_DETAIL", {
    withdrawId: 702,
  });
  fireEvent.press(screen.getByRole("button", { name: "New Withdraw" }));
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_WITHDRAW_FORM");
});

test("only a failed reload after a new withdrawal is retried when the screen is shown again", async () => {
  const { session, instances } = await openHistory();
  await screen.findByText("2,000,000");
  // Showing the screen again without a new withdrawal must not load anything. The last step leaves
  // it covered, so the reload below starts out of sight.
  openNextScreen();
  goBack();
  openNextScreen();
  await expectLoads(1);

  await act(async () => {
    await createWithdrawRequest(session.token, request);
    // The fault hits one GET only: the reload caused by the event fails, and the one after it
    // succeeds.
    await sandbox.control("faults", { path, method: "GET", disconnect: true, count: 1 });
    const name = EventNames.EVENT_NAME_TELESALE_WITHDRAW_HISTORY_SHOULD_REFRESH;
    instances.EventEmitter.emit(name, { error: null, result: null });
  });
  // The old row survives the failed reload. It has to be searched among hidden elements because
  // the other screen covers it.
  await screen.findByText("2,000,000", { hidden: true });
  await expectLoads(2);
  goBack();
  await screen.findByText("650,000");
  // The third load has succeeded, so coming back once more must not cause a fourth.
  openNextScreen();
  goBack();
  await expectLoads(3);
});

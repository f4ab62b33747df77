/*
 * Renders the screen for a logged-in agent with a prepared server reply, then checks the visible
 * text and the period types that the screen has requested.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { TransactionHistoryScreen } from "./TransactionHistoryScreen";

const sandbox = prepareSandbox();
const path = "/transactions";

test("shows the transactions of the selected period with all their data", async () => {
  // In seconds. This is 00:33:20 UTC on 2 January 2027, so the expected 07:33:20 is the time at
  // UTC+7.
  const at = 1798850000;
  const data = [
    { id: 2, type: 1, amount: 12000, at, desc: "Bonus for call", job: { id: 101 }, call: { id: 7, exp: 5 } },
    { id: 1, type: 5, amount: 600000, at },
  ];
  const transactions = { data, current_page: 1, last_page: 1 };
  await sandbox.control("faults", { path, reply: { success: true, transactions } });
  renderScreen(<TransactionHistoryScreen />, await sandbox.login("linh"));
  await screen.findByText("-600,000");
  expect(screen.root).toHaveTextContent(
    /Income from calling\+12,000\+5From job #101, call #7Bonus for call2027\/01\/02 07:33:20Withdraw-600,0002027/,
  );

  fireEvent.press(screen.getByRole("button", { name: "Filter" }));
  fireEvent.press(screen.getByRole("button", { name: "Last month" }));
  expect(screen.getByText("Filtered transactions of last month")).toBeOnTheScreen();
  await screen.findByText("-600,000");
  // Compares all requests for the path since the start, in order, so the expected list grows with
  // each step. `waitFor` repeats the check until the latest request has arrived.
  const expectRequests = (...types: string[]) =>
    waitFor(async () => {
      const requests: { query: Record<string, string> }[] = await sandbox.received(path);
      expect(requests.map(({ query }) => query.filter_by_date_time_type)).toEqual(types);
    });
  // Refreshing keeps the selected period, which accounts for the second "6".
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await expectRequests("0", "6", "6");
  // Selecting the same period again must still send a request, the third "6".
  fireEvent.press(screen.getByRole("button", { name: "Filter" }));
  fireEvent.press(screen.getByRole("button", { name: "Last month" }));
  await expectRequests("0", "6", "6", "6");
});

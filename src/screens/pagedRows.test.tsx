/*
 * Renders the lists of the table one after the other, lets each load a further page from the
 * sandbox, and checks which rows React rendered for it. Rows are counted by a spy inside the
 * shared row component, so a list whose props change needlessly for old rows fails here. The texts
 * on the screen are then searched for dates that come from a wrong time unit.
 */
import { createStaticNavigation } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, screen, waitFor } from "@testing-library/react-native";
import { LongListRow } from "kit/layers/LongListRow";
import { FlatList } from "react-native";
import type { Job } from "../api/records/job";
import { renderScreen } from "../testing/renderScreen";
import { prepareSandbox } from "../testing/sandbox";
import { CallCenterCallsList } from "./callCenter/log/CallCenterCallsList";
import { UserSelectionModal } from "./callCenter/ticket/UserSelectionModal";
import { CallLogScreen } from "./telesale/callLog/CallLogScreen";
import { PoolSection } from "./telesale/followingData/PoolSection";
import { JobListOpeningScreen } from "./telesale/job/JobListOpeningScreen";
import { NotificationHistoryScreen } from "./telesale/notifications/NotificationHistoryScreen";
import { TransactionHistoryScreen } from "./telesale/wallet/transactions/TransactionHistoryScreen";
import { WithdrawHistoryScreen } from "./telesale/wallet/withdraw/WithdrawHistoryScreen";

const sandbox = prepareSandbox();
const job = { id: 101 } as Job;
const noop = () => {};
/**
 * React's `memo` keeps the wrapped function in `type`. A spy there counts real renders and misses
 * those that `memo` skips, which is what the test needs.
 */
const renderRow = jest.spyOn(LongListRow as unknown as { type: typeof LongListRow }, "type");

test.each([
  ["past calls", CallLogScreen],
  ["calls of the call center", () => <CallCenterCallsList filter="allCalls" />],
  ["colleagues", () => <UserSelectionModal onSelected={noop} onCancelled={noop} />],
  ["contacts", () => <PoolSection job={job} showsFilter onContactPressed={noop} />],
  ["open jobs", JobListOpeningScreen],
  ["notifications", NotificationHistoryScreen],
  ["transactions", TransactionHistoryScreen],
  ["withdrawals", WithdrawHistoryScreen],
])("no row of %s is dated 1970, and another page does not re-render the first rows", async (_, Screen) => {
  // A navigator is needed because `CallLogScreen`, for one, contains a `useFocusEffect`, which
  // throws outside a screen.
  const Screens = createStaticNavigation(createNativeStackNavigator({ screens: { Screen } }));
  renderScreen(<Screens />, await sandbox.login("linh"));
  const findList = () => screen.UNSAFE_getByType(FlatList).props;
  const { data, onEndReached } = await waitFor(findList);

  // Without this check, a spy that is never reached would make the test pass, since the list of
  // repeated renders would be empty too.
  expect(renderRow).toHaveBeenCalled();
  // Forgets the renders of the first page, so that the calls below stem from loading the next one.
  renderRow.mockClear();
  act(onEndReached);
  await waitFor(() => expect(findList().data.length).toBeGreaterThan(data.length));
  const renderedIndexes = renderRow.mock.calls.map(([{ index }]) => index);
  // If the first page had 10 rows, indexes 0 to 9 must not occur here, while 10 and above may.
  expect(renderedIndexes.filter((index) => index < data.length)).toEqual([]);
  // Servers send times in seconds. A time that is taken for milliseconds is in 1970.
  expect(screen.queryByText(/1970|years ago/)).toBeNull();
});

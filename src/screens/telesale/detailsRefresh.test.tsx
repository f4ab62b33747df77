/*
 * Checks how the telesale detail screens load, refresh and recover when a request fails. A case
 * logs in to the sandbox, mounts one screen in a stack navigator and sets a fault for the path
 * that the screen reads. The first table refreshes a screen that already shows its data; the
 * second starts with a lost connection and presses Try again. Both go through openScreen and share
 * one sandbox, and a fault has to be in place before the request it is meant to hit.
 */
import { NavigationContainer } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import type { ComponentType } from "react";
import type { AuthenticatedData } from "../../api/records/user";
import { renderScreen } from "../../testing/renderScreen";
import { prepareSandbox } from "../../testing/sandbox";
import { CallResultScreen } from "./callLog/result/CallResultScreen";
import { CompanyDetailScreen } from "./company/CompanyDetailScreen";
import { JobFollowingDataScreen } from "./followingData/JobFollowingDataScreen";
import { JobDetailScreen } from "./job/detail/JobDetailScreen";
import { LeaderboardMainScreen } from "./leaderboard/LeaderboardMainScreen";
import { TeamDetailScreen } from "./team/TeamDetailScreen";
import { TeamJoinScreen } from "./team/TeamJoinScreen";
import { WithdrawDetailScreen } from "./wallet/withdraw/WithdrawDetailScreen";
import { WithdrawFormScreen } from "./wallet/withdraw/WithdrawFormScreen";

const sandbox = prepareSandbox();
const Stack = createNativeStackNavigator();

/**
 * Listed in rendering order. The test joins the texts without separators, so a text that is
 * missing, added or moved between the first and last entry fails the case.
 */
const team = [
  ...["Team details", "Nhóm Chim Cắt", "Leader: me", "3/10 members", "Exp: 20028 | Today: 0"],
  "Your team code: CHIMCAT , you will get 5% commission from each call a team member made, can earn maximum 500,000 / member. In order to join team, the user must have exp smaller than 5000.",
  ...["Members", "Phạm Hoài Nam", "Exp: 660 | Today: 0", "Hồ Hải Yến", "Exp: 0 | Today: 0"],
];
/** Ends with the first digits of the year. */
const withdrawal = [
  ...["Bank name", "Ngân hàng Lúa Vàng", "Bank branch", "Chi nhánh Bến Nước"],
  ...["Account name", "TRAN THUY LINH", "Account number", "0129 0010 2417", "Amount", "5,000,000"],
  ...["Status", "Feedback", "Note", "Bạn báo chưa nhận được tiền Ngân hàng đang kiểm tra"],
  ...["Request date", "20"],
];

/**
 * Mounts the component as the single route of a new stack, so the params, such as { teamId: 31 },
 * reach it the way a navigation would deliver them.
 */
function openScreen(component: ComponentType, initialParams: object | undefined, session: AuthenticatedData) {
  renderScreen(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="details" component={component} initialParams={initialParams} />
      </Stack.Navigator>
    </NavigationContainer>,
    session,
  );
}

test.each([
  ["a team", TeamDetailScreen, { teamId: 31 }, "/teams/31", team],
  ["a withdrawal", WithdrawDetailScreen, { withdrawId: 795 }, "/withdraw_request/795", withdrawal],
  ["a company", CompanyDetailScreen, { companyId: 11 }, "/companies/11", ["Bảo hiểm Mây Lành"]],
  ["a job", JobDetailScreen, { jobId: 101 }, "/jobs/101", ["Bảo hiểm Mây Lành"]],
])(
  "%s shows its data, and keeps it when a refresh gets no response, but not when the server rejects the request",
  async (_, component, params, path, content) => {
    openScreen(component, params, await sandbox.login("linh"));
    // Matches a substring of the whole screen, so headers and buttons around the content don't
    // matter.
    const waitForContent = () =>
      waitFor(() => expect(screen.root).toHaveTextContent(content.join(""), { exact: false }));
    await waitForContent();
    const refresh = async (fault: object) => {
      await sandbox.control("faults", { path, count: 1, ...fault });
      // The handler is called directly instead of imitating a pull gesture. void drops its return
      // value, which keeps act synchronous.
      act(() => void screen.UNSAFE_getAllByType(RefreshControl)[0]?.props.onRefresh());
      // Throws if the text is absent, so this line is itself a check.
      screen.getByText("Loading...");
    };
    await refresh({ disconnect: true });
    await waitForContent();
    // Unlike a lost connection, this is an answer from the server, so the old data must give way
    // to the message.
    await refresh({ reply: { success: false } });
    await screen.findByText("Not found");
  },
);

// The last column names a button that is absent until the data has arrived.
test.each([
  ["a past call", CallResultScreen, { call: { id: 7, job_id: 101 } }, "/jobs/101", "Submit"],
  ["the contacts of a job", JobFollowingDataScreen, { jobId: 104 }, "/jobs/104", /Last status/],
  ["the ranking of a job", LeaderboardMainScreen, { jobId: 101 }, "/jobs/101", "Filter"],
  ["a company", CompanyDetailScreen, { companyId: 11 }, "/companies/11", "Start chat"],
  ["the search for a team", TeamJoinScreen, undefined, "/user_info", "Search"],
  ["the form for a withdrawal", WithdrawFormScreen, undefined, "/user_info", "Create"],
])("after a lost connection, Try again loads %s", async (_, component, params, path, button) => {
  // Set before the screen opens, because its first request has to fail. With a count of 1, the
  // request sent by Try again gets through.
  await sandbox.control("faults", { path, disconnect: true, count: 1 });
  openScreen(component, params, await sandbox.login("linh"));
  const tryAgain = await screen.findByRole("button", { name: "Try again" });
  expect(screen.queryByRole("button", { name: button })).toBeNull();
  fireEvent.press(tryAgain);
  // Several buttons may match: the pattern for the last status fits one per contact.
  expect((await screen.findAllByRole("button", { name: button })).length).toBeGreaterThan(0);
});

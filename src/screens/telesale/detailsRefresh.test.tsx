import { NavigationContainer } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, screen } from "@testing-library/react-native";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { renderScreen } from "../../testing/renderScreen";
import { prepareSandbox } from "../../testing/sandbox";
import { CompanyDetailScreen } from "./company/CompanyDetailScreen";
import { JobDetailScreen } from "./job/detail/JobDetailScreen";
import { TeamDetailScreen } from "./team/TeamDetailScreen";
import { WithdrawDetailScreen } from "./wallet/withdraw/WithdrawDetailScreen";

const sandbox = prepareSandbox();
const Stack = createNativeStackNavigator();

test.each([
  ["a team", TeamDetailScreen, { teamId: 31 }, "/teams/31", "Nhóm Chim Cắt"],
  ["a withdrawal", WithdrawDetailScreen, { withdrawId: 800 }, "/withdraw_request/800", "2,000,000"],
  ["a company", CompanyDetailScreen, { companyId: 11 }, "/companies/11", "Bảo hiểm Mây Lành"],
  ["a job", JobDetailScreen, { jobId: 101 }, "/jobs/101", "Bảo hiểm Mây Lành"],
])(
  "%s stays on the screen when a refresh gets no response, but not when the server rejects the request",
  async (_, component, params, path, text) => {
    const session = await sandbox.login("linh");
    renderScreen(
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="details" component={component} initialParams={params} />
        </Stack.Navigator>
      </NavigationContainer>,
      session,
    );
    await screen.findByText(text);
    expect(screen.queryByText(/1970/)).toBeNull();
    const refresh = async (fault: object) => {
      await sandbox.control("faults", { path, count: 1, ...fault });
      act(() => void screen.UNSAFE_getAllByType(RefreshControl)[0]?.props.onRefresh());
      screen.getByText("Loading...");
    };
    await refresh({ disconnect: true });
    await screen.findByText(text);
    await refresh({ reply: { success: false } });
    await screen.findByText("Not found");
  },
);

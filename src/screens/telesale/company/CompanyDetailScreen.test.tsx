/*
 * Draws the company screen for a logged-in agent, with a prepared reply in place of the sandbox's
 * own company. One test covers a company without jobs; the other opens a job's menu and then tries
 * to chat, first without and then with a chat connection.
 */
import { NavigationRouteContext } from "@react-navigation/native";
import { act, fireEvent, screen } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { RouteNames } from "../../../constants/RouteNames";
import { provideInstance } from "../../../services/waitForInstance";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { CompanyDetailScreen } from "./CompanyDetailScreen";

const sandbox = prepareSandbox();

async function openCompany(jobs: object[]) {
  const reply = { success: true, company: { id: 11, name: "Tea house", logo: "", jobs } };
  // The reply has to be in place before the screen is drawn, since the screen requests the company
  // as it opens.
  await sandbox.control("faults", { path: "/companies/11", reply });
  const name = RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL;
  return renderScreen(
    <NavigationRouteContext value={{ key: name, name, params: { companyId: 11 } }}>
      <CompanyDetailScreen />
    </NavigationRouteContext>,
    await sandbox.login("linh"),
  );
}

test("a message explains that a company has no jobs", async () => {
  await openCompany([]);
  expect(await screen.findByText("Tea house")).toBeOnTheScreen();
  expect(screen.getByText("No job")).toBeOnTheScreen();
});

test("a company is shown with its jobs, and the agent can chat with it", async () => {
  // The jobs do not contain the company's name.
  const jobs = [{ id: 101, title: "Green tea", company_id: 11, status: 1, type: 1 }];
  const { instances } = await openCompany(jobs);
  // The company's name in the menu's title proves that the screen added it to the job, as the
  // reply has it only on the company.
  fireEvent.press(await screen.findByRole("button", { name: "More options: Green tea" }));
  expect(screen.getByText("Green tea (Tea house)")).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("button", { name: "Cancel" }));

  // The spy replaces the real alert, so the tests below read the message from the second argument
  // of its last call.
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  fireEvent.press(screen.getByRole("button", { name: "Start chat" }));
  expect(alert.mock.lastCall?.[1]).toBe("Not connected to chat server yet");
  const getUsersInformation = jest.fn(async () => ({ list: [] }));
  const CorvexCore = { slaveSocketConnected: true, getUsersInformation };
  // The chat instance is provided only now, after the first press has shown the message for a
  // missing connection.
  await act(async () => provideInstance(instances, "CorvexSdk", { CorvexCore } as never));
  await act(async () => fireEvent.press(screen.getByRole("button", { name: "Start chat" })));
  // The chat looks up company 11 under the id "company_11". The empty list in the reply means that
  // no such user exists, which leads to the message below.
  expect(getUsersInformation).toHaveBeenCalledWith({ corVexUserIds: ["company_11"] });
  expect(alert.mock.lastCall?.[1]).toBe("This company is not ready to chat");
});

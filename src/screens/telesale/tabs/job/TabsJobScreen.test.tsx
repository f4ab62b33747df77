import { fireEvent, screen } from "@testing-library/react-native";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { TabsJobScreen } from "./TabsJobScreen";

const sandbox = prepareSandbox();

const pending = "Tư vấn niềng răng trong suốt";
const invited = "Nhận đơn quà biếu cuối năm";

test("shows the jobs of the selected filter, even if the response for the other one arrives later", async () => {
  await sandbox.control("faults", { path: "/pending_jobs", delay: 150, count: 1 });
  const { instances } = renderScreen(<TabsJobScreen />, await sandbox.login("linh"));
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  fireEvent.press(await screen.findByRole("tab", { name: "Invited" }));
  expect(await screen.findByText(invited)).toBeOnTheScreen();
  await expect(screen.findByText(pending, {}, { timeout: 300 })).rejects.toThrow();
  expect(screen.getByRole("tab", { name: "Invited", selected: true })).toBeOnTheScreen();

  fireEvent.press(screen.getByText(invited));
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_JOB_DETAIL", { jobId: 207 });
  fireEvent.press(screen.getByRole("button", { name: `More options: ${invited}` }));
  expect(screen.getByText(`${invited} (Nhà vườn Sáu Thơm)`)).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("button", { name: "Company details" }));
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL", { companyId: 17 });

  fireEvent.press(screen.getByRole("tab", { name: "Pending" }));
  expect(await screen.findByText(pending)).toBeOnTheScreen();
  expect(screen.queryByText(invited)).toBeNull();
});

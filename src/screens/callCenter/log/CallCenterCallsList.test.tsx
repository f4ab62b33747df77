import { fireEvent, screen } from "@testing-library/react-native";
import { RouteNames } from "../../../constants/RouteNames";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { CallCenterCallsList } from "./CallCenterCallsList";

const sandbox = prepareSandbox();

test("a press on a call opens the screen to call the customer back, unless the number is missing", async () => {
  const call = { type: "inbound", status: "missed", to: "0280000001", call_at: 1_800_000_000 };
  const calls = [
    { ...call, id: 1, from: "" },
    { ...call, id: 2, from: "0120000007" },
  ];
  const reply = { success: true, data: { data: calls, current_page: 1, last_page: 1 } };
  await sandbox.control("faults", { path: "/cc/calls", reply });
  const { instances } = renderScreen(<CallCenterCallsList filter="allCalls" />, await sandbox.login("linh"));
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue();

  fireEvent.press(await screen.findByText("Anonymous"));
  fireEvent.press(screen.getByText("0120000007"));
  const toPhoneNumber = "0120000007";
  expect(navigate.mock.calls).toEqual([
    [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT, { toPhoneNumber }],
  ]);
});

import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { changeLanguage } from "../../../store/actions";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { ApplicationFormScreen } from "./ApplicationFormScreen";

const sandbox = prepareSandbox();
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});

const pullToRefresh = () =>
  act(async () => {
    screen.UNSAFE_getByProps({ keyboardShouldPersistTaps: "handled" }).props.refreshControl.props.onRefresh();
  });

test("keeps the entered data after a validation error, a change of language and a failed refresh", async () => {
  const { store } = renderScreen(<ApplicationFormScreen />, await sandbox.login("thao"));
  fireEvent.changeText(await screen.findByLabelText("Fullname"), "Lan");
  fireEvent.press(screen.getByRole("switch", { name: "Female" }));
  fireEvent.press(screen.getByRole("button", { name: "Continue" }));
  expect(alert).toHaveBeenLastCalledWith(
    "Error",
    "Fullname must be at least 4 characters",
    expect.anything(),
  );

  act(() => {
    store.dispatch(changeLanguage("vn"));
  });
  expect(screen.getByLabelText("Tên đầy đủ")).toHaveProp("value", "Lan");

  await sandbox.control("faults", { path: "/user_info", disconnect: true, count: 1 });
  await pullToRefresh();
  expect(await screen.findByLabelText("Tên đầy đủ")).toHaveProp("value", "Lan");
  expect(screen.getByRole("switch")).not.toBeChecked();

  await pullToRefresh();
  expect(await screen.findByLabelText("Tên đầy đủ")).toHaveProp("value", "");
});

test.each([
  ["quang", "NAVIGATION_SCREEN_APPLICATION_UNVERIFIED"],
  ["linh", "NAVIGATION_SCREEN_TELESALE"],
] as const)("%s, who has already applied, is redirected to %s", async (username, route) => {
  const { instances } = renderScreen(<ApplicationFormScreen />, await sandbox.login(username));
  const resetTo = jest.spyOn(instances.NavigationService, "resetTo");
  await waitFor(() => expect(resetTo).toHaveBeenCalledWith(route));
  expect(screen.queryByLabelText("Fullname")).toBeNull();
});

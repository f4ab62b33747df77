/*
 * Drives the screen for pending and rejected agents against the sandbox server, through deletion,
 * refresh, logout and the web page. `renderUnverifiedScreen` logs an account in and mounts the
 * screen with that session, while faults set on the sandbox decide how the following requests end.
 * `Alert.alert` is a mock that shows nothing, so a test replies to a confirmation with `answer`,
 * which works on the last alert recorded.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { RefreshControl } from "react-native";
import { WebView } from "react-native-webview";
import type { AccountName } from "../../../sandbox/accounts";
import { renderScreen } from "../../testing/renderScreen";
import { prepareSandbox } from "../../testing/sandbox";
import { ApplicationUnverifiedScreen } from "./ApplicationUnverifiedScreen";

const sandbox = prepareSandbox();
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});

/**
 * `resetTo` is stubbed, so a redirect is recorded without leaving the screen under test. The login
 * completes before the screen is rendered.
 */
async function renderUnverifiedScreen(username: AccountName) {
  const { instances, store } = renderScreen(<ApplicationUnverifiedScreen />, await sandbox.login(username));
  const resetTo = jest.spyOn(instances.NavigationService, "resetTo").mockReturnValue(undefined);
  return { resetTo, store };
}

/**
 * Presses a button of the latest alert by its text; the buttons are the third argument of
 * `Alert.alert`. A missing alert or button is passed over without an error, so a test has to check
 * the effect itself. The async `act` lets the updates that follow the press settle.
 */
const answer = (name: "OK" | "Cancel") =>
  act(async () => {
    const [, , buttons] = alert.mock.lastCall ?? [];
    buttons?.find(({ text }) => text === name)?.onPress?.();
  });

test("an agent can delete a pending application and start a new one", async () => {
  const { resetTo, store } = await renderUnverifiedScreen("quang");
  fireEvent.press(await screen.findByRole("button", { name: "Remake application" }));
  await answer("Cancel");
  expect(await sandbox.received("/kyc/5004")).toEqual([]);

  // The fault lasts for one request. The check of the user that follows the refused deletion still
  // finds the application, so the error is reported.
  await sandbox.control("faults", { path: "/kyc/*", reply: { success: false }, count: 1 });
  // The cancelled confirmation is still the last alert recorded, so its OK button can be pressed
  // without opening a new one.
  await answer("OK");
  await waitFor(() =>
    expect(alert).toHaveBeenLastCalledWith(
      "Error",
      "Remove application fail, please try again later",
      expect.anything(),
    ),
  );
  expect(resetTo).not.toHaveBeenCalled();

  // The server deletes the KYC application, but its response is lost.
  await sandbox.control("faults", { path: "/kyc/*", losesAnswer: true, count: 1 });
  // The last alert is now the error message, so a new confirmation has to be opened before it can
  // be answered.
  fireEvent.press(screen.getByRole("button", { name: "Remake application" }));
  await answer("OK");
  // The check after the lost response finds no application any more, and the flow continues as
  // after a success.
  await waitFor(() => expect(resetTo).toHaveBeenCalledWith("NAVIGATION_SCREEN_APPLICATION_FORM"));
  expect(store.getState().appAuthenticatedData.current?.user.kyc).toBeUndefined();
});

test("a rejected agent sees the reason, and can switch to the web page about the work", async () => {
  await renderUnverifiedScreen("hoa");
  expect(await screen.findByText("YOU DID NOT PASS THE APPROVAL ROUND")).toBeOnTheScreen();
  expect(screen.getByText(/^Reason: .+/)).toBeOnTheScreen();
  expect(screen.queryByRole("button", { name: "Remake application" })).toBeNull();
  // The button belongs to the web page, which is inert while the result covers it.
  expect(screen.queryByRole("button", { name: "Show result" })).toBeNull();

  fireEvent.press(screen.getByRole("button", { name: /^Read more/ }));
  // The result is taken out of the tree, not merely hidden, so even its text can no longer be
  // found.
  expect(screen.queryByText(/^Reason:/)).toBeNull();
  expect(screen.UNSAFE_getByType(WebView).props.source.uri).toMatch(/\/information$/);
  fireEvent.press(screen.getByRole("button", { name: "Show result" }));
  expect(screen.getByText(/^Reason:/)).toBeOnTheScreen();
});

// Only `false` is a rejection here; a missing or empty value leaves the application pending.
test.each([
  [false, "YOU DID NOT PASS THE APPROVAL ROUND"],
  [undefined, "YOUR REGISTRATION IS SUCCESSFULLY!"],
  ["", "YOUR REGISTRATION IS SUCCESSFULLY!"],
])("the result and the logout button are shown when `verified` is %j", async (verified, result) => {
  // Starts from the account's own user record and changes nothing but `verified`.
  const { user } = await sandbox.login("quang");
  const reply = { success: true, user: { ...user, kyc: { ...user.kyc, verified } } };
  await sandbox.control("faults", { path: "/user_info", reply });
  await renderUnverifiedScreen("quang");
  expect(await screen.findByText(result)).toBeOnTheScreen();
  // Forgets earlier alerts, so that the check below cannot be met by one left from a previous
  // case.
  alert.mockClear();
  fireEvent.press(screen.getByRole("button", { name: "Logout" }));
  expect(alert).toHaveBeenLastCalledWith("Confirmation", "Are you sure to logout?", expect.anything());
  fireEvent.press(screen.getByRole("button", { name: "Change language" }));
  expect(screen.getByRole("button", { name: "Vietnamese" })).toBeOnTheScreen();
});

test("an agent can retry without a connection, and log out if the session has ended", async () => {
  alert.mockClear();
  const user_info = { path: "/user_info", count: 1 };
  await sandbox.control("faults", { ...user_info, reply: { success: false } });
  await renderUnverifiedScreen("quang");
  fireEvent.press(await screen.findByRole("button", { name: "Logout" }));
  expect(alert).toHaveBeenLastCalledWith("Confirmation", "Are you sure to logout?", expect.anything());
  // Calls the handler directly instead of simulating the gesture. `void` hides its result from
  // `act`, which would treat a returned promise as work to wait for.
  const pullToRefresh = () => act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  // The fault was set for one request only, so this refresh gets a real reply.
  pullToRefresh();
  expect(await screen.findByText("YOUR REGISTRATION IS SUCCESSFULLY!")).toBeOnTheScreen();
  // After a failed refresh, the result that is shown could be outdated.
  await sandbox.control("faults", { ...user_info, disconnect: true });
  pullToRefresh();
  expect(await screen.findByRole("button", { name: "Try again" })).toBeOnTheScreen();

  // Starts over, so that this time the very first load fails for want of a connection.
  screen.unmount();
  await sandbox.control("faults", { ...user_info, disconnect: true });
  await renderUnverifiedScreen("quang");
  fireEvent.press(await screen.findByRole("button", { name: "Try again" }));
  expect(await screen.findByText("YOUR REGISTRATION IS SUCCESSFULLY!")).toBeOnTheScreen();
});

test("pulling down shows the current status, and redirects a verified agent to the telesale screens", async () => {
  const { resetTo, store } = await renderUnverifiedScreen("quang");
  await screen.findByText("YOUR REGISTRATION IS SUCCESSFULLY!");
  // The status changes after the screen has loaded, so only the refresh can discover it.
  await sandbox.control("applications", { username: "quang", verified: true });
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await waitFor(() => expect(resetTo).toHaveBeenCalledWith("NAVIGATION_SCREEN_TELESALE"));
  // The sandbox is told `true`, but the user record carries the number 1.
  expect(store.getState().appAuthenticatedData.current?.user.kyc?.verified).toBe(1);
});

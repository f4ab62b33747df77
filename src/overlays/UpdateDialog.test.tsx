/*
 * Runs UpdateDialog against a mocked expo-updates and a stubbed alert, from the offer through the
 * download to the restart. Nothing answers the alert by itself, so each test reads its arguments
 * from the mock and calls the handler of a button. The listeners recorded by the AppState spy
 * serve to simulate a return to the foreground. What a test expects often depends on how many
 * checks ran before, so the order of the steps matters.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import * as Updates from "expo-updates";
import { Alert } from "kit/layers/alert";
import { callLock } from "kit/platform/call/callLock";
import { AppState, type AppStateStatus, BackHandler } from "react-native";
import { renderScreen } from "../testing/renderScreen";
import { UpdateDialog } from "./UpdateDialog";

// The listener mock returns an object with remove, so that code which unsubscribes has a function
// to call.
jest.mock("expo-updates", () => ({
  isEnabled: true,
  checkForUpdateAsync: jest.fn(),
  fetchUpdateAsync: jest.fn(),
  reloadAsync: jest.fn(),
  addUpdatesStateChangeListener: jest.fn(() => ({ remove: jest.fn() })),
}));

const updates = jest.mocked(Updates);
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
const addListener = jest.spyOn(AppState, "addEventListener");
const subscribeToBack = jest.spyOn(BackHandler, "addEventListener");
// Clears the recorded calls but keeps the implementations, so the alert stays stubbed. A result
// set with mockResolvedValue also survives into the next test, which is why each test sets its own
// update.
beforeEach(() => jest.clearAllMocks());

const mockUpdate = (metadata: object) =>
  updates.checkForUpdateAsync.mockResolvedValue({ isAvailable: true, manifest: { metadata } } as never);
/**
 * Expects exactly one alert since the last clearing, so it suits the first offer of a test only.
 * If answer gets a label that no button has, it silently does nothing and the question stays open.
 */
const waitForDialog = async () => {
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1));
  const [, message, buttons] = alert.mock.lastCall ?? [];
  return {
    message,
    buttons,
    answer: (name: string) => buttons?.find(({ text }) => text === name)?.onPress?.(),
  };
};
/**
 * Calls the listeners registered since the last clearing, whatever event they were registered for.
 */
const returnToForeground = () =>
  act(async () => {
    for (const [, onChange] of addListener.mock.calls)
      (onChange as (state: AppStateStatus) => void)("active");
  });
const pressOk = () => act(async () => fireEvent.press(screen.getByRole("button", { name: "OK" })));

test("an ignored update is not installed, and is offered again at the next return to the foreground", async () => {
  mockUpdate({ description: "Faster calls", mandatory: "false" });
  renderScreen(<UpdateDialog />);
  const { message, answer } = await waitForDialog();
  expect(message).toBe("An update is available. Would you like to install it?\nDescription: Faster calls");
  // The question is still unanswered, so this return must not start a second check.
  await returnToForeground();
  expect(updates.checkForUpdateAsync).toHaveBeenCalledTimes(1);

  await act(async () => answer("Ignore"));
  expect(screen.queryByText("Updating Progress")).toBeNull();
  await returnToForeground();
  expect(alert).toHaveBeenCalledTimes(2);
  expect(updates.fetchUpdateAsync).not.toHaveBeenCalled();
});

test("a mandatory update cannot be ignored, and OK restarts the application after the download", async () => {
  mockUpdate({ mandatory: "true" });
  let finish = () => {};
  updates.fetchUpdateAsync.mockReturnValue(
    new Promise((resolve) => {
      finish = () => resolve({} as never);
    }),
  );
  renderScreen(<UpdateDialog />);
  const { buttons, answer } = await waitForDialog();
  expect(buttons).toHaveLength(1);
  expect(alert.mock.lastCall?.[3]).toEqual({ cancelable: false });
  await act(async () => answer("Continue"));
  const [onStateChange] = updates.addUpdatesStateChangeListener.mock.lastCall ?? [];
  // A progress of 0.4 arrives on the screen as 40 of 100.
  act(() => onStateChange?.({ context: { downloadProgress: 0.4 } } as never));
  expect(screen.getByText("Downloading package...")).toBeOnTheScreen();
  expect(screen.getByText("40/100")).toBeOnTheScreen();
  // OK is disabled until the download has ended, so this press must have no effect.
  await pressOk();
  expect(updates.reloadAsync).not.toHaveBeenCalled();
  // Back must not leave the screen below.
  expect(subscribeToBack.mock.lastCall?.[1]({} as never)).toBe(true);

  await act(async () => finish());
  expect(screen.getByText("Update installed")).toBeOnTheScreen();
  // The progress screen is still open, which keeps the dialog from checking again.
  await returnToForeground();
  expect(updates.checkForUpdateAsync).toHaveBeenCalledTimes(1);
  await pressOk();
  expect(updates.reloadAsync).toHaveBeenCalledTimes(1);
});

test("a failed download shows an error, and OK restarts the application", async () => {
  mockUpdate({});
  updates.fetchUpdateAsync.mockRejectedValue(new Error("The signature does not match"));
  renderScreen(<UpdateDialog />);
  const { answer } = await waitForDialog();
  await act(async () => answer("Install"));
  expect(screen.getByText("Unknown error")).toBeOnTheScreen();
  await pressOk();
  expect(updates.reloadAsync).toHaveBeenCalledTimes(1);
});

test("no update is offered during a call or while its result is entered", async () => {
  mockUpdate({});
  // Only the check at the start fails. The later ones find the update again.
  updates.checkForUpdateAsync.mockRejectedValueOnce(new Error("offline"));
  const { instances } = renderScreen(<UpdateDialog />);
  const route = jest.spyOn(instances.NavigationService, "getActiveRouteName");
  route.mockReturnValue("NAVIGATION_SCREEN_TELESALE_JOB_CALL");
  await act(async () => {});
  await returnToForeground();
  route.mockReturnValue("NAVIGATION_SCREEN_CALL_CENTER_CALLIN");
  await returnToForeground();
  route.mockReturnValue("NAVIGATION_SCREEN_TELESALE_TABS_HOME");
  // The active screen is no call screen now, so the taken lock alone must hold back the offer.
  const releasePhone = callLock.take("line");
  await returnToForeground();
  releasePhone?.();
  // One failed check at the start and three returns to the foreground make four checks. An update
  // was found in three of them, but a call held back the offer.
  expect(updates.checkForUpdateAsync).toHaveBeenCalledTimes(4);
  expect(alert).not.toHaveBeenCalled();
  await returnToForeground();
  expect(alert).toHaveBeenCalledTimes(1);
});

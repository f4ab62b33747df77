/*
 * Runs the account tab with a store and with requests to the sandbox, while the picture picker,
 * the gallery permission and the alerts are replaced. The tests follow the agent through the menu,
 * a reload, a change of the avatar, the logout and the guide videos. Faults are set before the
 * request that they should hit, and results are awaited in the store, on the screen or in the list
 * of received requests.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { pickPicture } from "kit/platform/files/pickMedia";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { BackHandler } from "react-native";
import { logout } from "../../../../api/authentication";
import { Avatar } from "../../../../common/Avatar";
import { VideoPlayerModal } from "../../../../common/VideoPlayerModal";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { testPicture } from "../testPicture";
import { TabsMoreScreen } from "./TabsMoreScreen";

// The picker of the device cannot open in a test, so chooseAvatar decides which picture it
// returns.
jest.mock("kit/platform/files/pickMedia", () => ({ pickPicture: jest.fn() }));
jest.mock("../../../../helpers/mediaPermissions", () => ({ requestGalleryPermissions: async () => {} }));

const sandbox = prepareSandbox();
/**
 * No dialog opens; the tests read the recorded calls instead. The spy is shared by the whole file,
 * which is why chooseAvatar clears it first.
 */
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});

/**
 * Goes from login to the press on "Gallery" and returns without waiting for the upload, so callers
 * must wait for the outcome. avatar is a function because it has to read the store anew at each
 * check, while before keeps the picture from the login.
 */
async function chooseAvatar() {
  alert.mockClear();
  const session = await sandbox.login("linh");
  const { store } = renderScreen(<TabsMoreScreen />, session);
  jest.mocked(pickPicture).mockResolvedValue(testPicture);
  fireEvent.press(await screen.findByRole("button", { name: "Change the picture" }));
  fireEvent.press(screen.getByRole("button", { name: "Gallery" }));
  const avatar = () => store.getState().appAuthenticatedData.current?.user.avatar;
  return { avatar, before: session.user.avatar };
}

test("shows the agent's data, and opens the screen of each menu item", async () => {
  const { instances } = renderScreen(<TabsMoreScreen />, await sandbox.login("linh"));
  await screen.findByText("Hi Trần Thùy Linh");
  const texts = [
    ...["Hi Trần Thùy Linh", "100 cuộc gọi đầu tiên", "Cả tuần không nghỉ", "Được khách khen"],
    ...["Notifications", "Leaderboard", "Transactions", "Call logs", "Call center"],
    ...["Language: EN", "Guide", "Logout"],
    ...["Your UID: 1001", "You registered with phone number: 0129010010", "Build version: mock"],
  ];
  // The text of the tree is compared as one string without separators, so this checks the order of
  // the blocks as well as their wording.
  expect(screen.root).toHaveTextContent(texts.join(""));
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  for (const [name, route] of [
    ["Notifications", "NOTIFICATION_HISTORY"],
    ["Leaderboard", "LEADERBOARD_MAIN"],
    ["Transactions", "TRANSACTION_HISTORY"],
    ["Call logs", "CALL_LOG"],
    ["Call center", "CALL_CALL_CENTER"],
  ]) {
    fireEvent.press(screen.getByRole("button", { name }));
    expect(navigate).toHaveBeenLastCalledWith(`NAVIGATION_SCREEN_TELESALE_${route}`);
  }
  // The sheet opens on the same screen, so its options can be looked up without a navigation.
  fireEvent.press(screen.getByRole("button", { name: "Language: EN" }));
  expect(screen.getByRole("button", { name: "Vietnamese" })).toBeOnTheScreen();
});

test("pulling down reloads the account and the banners", async () => {
  const session = await sandbox.login("linh");
  renderScreen(<TabsMoreScreen />, session);
  await screen.findByText("Hi Trần Thùy Linh");
  const bannerRequest = { query: { section: "account-banner" } };
  // Waits until the sandbox has received exactly this number of banner requests, all for the
  // account section.
  const expectBannerRequests = (count: number) =>
    waitFor(async () =>
      expect(await sandbox.received("/banners")).toMatchObject(Array(count).fill(bannerRequest)),
    );
  // The first load must be counted before the pull; otherwise the later count of 2 would not show
  // that the pull caused the second request.
  await expectBannerRequests(1);
  // An agent without a name is greeted with the phone number.
  const reply = { success: true, user: { ...session.user, fullname: "" } };
  // Set after the first load, so the changed account can only reach the screen through the reload.
  await sandbox.control("faults", { path: "/user_info", reply });
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(await screen.findByText("Hi 0129010010")).toBeOnTheScreen();
  await expectBannerRequests(2);
});

test("a chosen picture becomes the agent's avatar", async () => {
  const { avatar, before } = await chooseAvatar();
  // The store changes only after both the upload and the change of the account have succeeded.
  await waitFor(() => expect(avatar()).not.toBe(before));
  expect(await screen.findByText("Hi Trần Thùy Linh")).toBeTruthy();
  // The picture on the screen must be the one in the store, not the one from the login.
  expect(screen.UNSAFE_getByType(Avatar).props.picture).toBe(avatar());
  const requests: { method: string; body: unknown }[] = await sandbox.received("/user_info");
  // Reading and changing the account use the same path, so the method tells them apart. If there
  // was no PUT, the empty object leaves body undefined and the next check fails with a clear
  // message.
  const { body } = requests.find(({ method }) => method === "PUT") ?? {};
  expect(body).toEqual({ uid: 1001, avatar: expect.stringContaining("/files/") });
  expect(alert).not.toHaveBeenCalled();
});

// Each row holds the name of the case, the fault and the expected message. A refused request gets
// the text of its own step, upload or change, while a lost connection gets the general text.
test.each([
  [
    "the upload is rejected",
    { path: "/file", reply: { status: false } },
    "Upload file fail, please try again later",
  ],
  [
    "the change is rejected",
    { path: "/user_info", method: "PUT", reply: {} },
    "Change avatar fail, please try again later",
  ],
  [
    "the connection is lost",
    { path: "/file", disconnect: true },
    "Something went wrong. Please try again later.",
  ],
])("the old avatar stays when %s", async (_, fault, message) => {
  await sandbox.control("faults", fault);
  const { avatar, before } = await chooseAvatar();
  await waitFor(() => expect(alert).toHaveBeenCalled());
  // Comparing all calls also shows that there was just one alert: a failed upload must not go on
  // to the change of the account and report a second error.
  expect(alert.mock.calls).toEqual([["Error", message, expect.anything()]]);
  expect(avatar()).toBe(before);
  // Matches texts that end in three dots, so that no loading message stays behind after the
  // failure.
  expect(screen.queryByText(/\.\.\.$/)).toBeNull();
});

test("an agent whose session the server has ended can still log out", async () => {
  const session = await sandbox.login("linh");
  // Ends the session on the server only. The rendered application still holds the old token, so
  // its requests are made with a session that no longer exists.
  await logout(session.token, { device_id: null });
  const { store, instances } = renderScreen(<TabsMoreScreen />, session);
  fireEvent.press(await screen.findByRole("button", { name: "Logout" }));
  // The third argument of the alert holds its buttons. The last one confirms the logout and is
  // pressed by hand, as the stub shows no dialog.
  const [, , buttons] = alert.mock.lastCall ?? [];
  await act(async () => buttons?.at(-1)?.onPress?.());
  await waitFor(() => expect(store.getState().appAuthenticatedData.current).toBeNull());
  // Nothing may keep covering the application once the agent is logged out.
  await waitFor(() => expect(instances.AppFullscreenModal.getContent()).toBeNull());
});

test("loading the account can be retried after an error", async () => {
  // Only the first request is cut off, so the retry gets an answer.
  await sandbox.control("faults", { path: "/user_info", disconnect: true, count: 1 });
  renderScreen(<TabsMoreScreen />, await sandbox.login("nam"));
  fireEvent.press(await screen.findByRole("button", { name: "Try again" }));
  expect(await screen.findByText("Hi Phạm Hoài Nam")).toBeTruthy();
});

test("closing a guide video opens the menu again, and closing the menu returns to the screen", async () => {
  // Records the handlers for the hardware back button, one of which is called further down.
  const subscribe = jest.spyOn(BackHandler, "addEventListener");
  const { instances } = renderScreen(<TabsMoreScreen />, await sandbox.login("linh"));
  fireEvent.press(await screen.findByRole("button", { name: "Guide" }));
  for (const [name = "", file] of [
    ["User manual", "user_manual_guide_v2.mp4"],
    ["Job subscrible", "job_subscrible_guide_v2.mp4"],
    ["Job Call", "job_call_guide_v2.mp4"],
  ]) {
    fireEvent.press(screen.getByRole("button", { name }));
    const { uri } = screen.UNSAFE_getByType(VideoPlayerModal).props.videoSource;
    expect(uri.split("/").at(-1)).toBe(file);
    // Each round depends on this press bringing the menu back: without it, the next round would
    // not find its button.
    fireEvent.press(screen.getByRole("button", { name: "Close" }));
  }
  fireEvent.press(screen.getByRole("button", { name: "Job Call" }));
  // Calls the handler that was subscribed last, as the back button would with the video open. It
  // has to lead back to the menu just like "Close", which the press on "Cancel" then relies on.
  act(() => void subscribe.mock.lastCall?.[1]({} as never));
  expect(screen.UNSAFE_queryByType(VideoPlayerModal)).toBeNull();
  fireEvent.press(screen.getByRole("button", { name: "Cancel" }));
  expect(instances.AppFullscreenModal.getContent()).toBeNull();
});

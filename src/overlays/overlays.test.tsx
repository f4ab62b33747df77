/*
 * Renders the overlays one at a time and drives them by label, button name and back press, as an
 * agent would. Requests go to a sandbox that records them and can be told to fail. Alerts and the
 * close callback are mocks shared by the tests, which read the last message and count the
 * closings. The table at the end checks the mapping from popup to route without rendering
 * anything.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { BackHandler, Linking } from "react-native";
import { login } from "../api/authentication";
import type { PopupData } from "../api/records/home";
import { getPopupTarget } from "../navigation/targets";
import { renderScreen } from "../testing/renderScreen";
import { prepareSandbox } from "../testing/sandbox";
import { UpdateKyc } from "./UpdateKyc";
import { UpdatePassword } from "./UpdatePassword";
import { UserGuide } from "./UserGuide";
import { UserPopup } from "./UserPopup";

const sandbox = prepareSandbox();
/**
 * Alerts are recorded and not shown, so a test that wants to answer one calls the button's onPress
 * itself.
 */
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
/**
 * Returns true, like a dismissal that found the overlay still open; UserPopup relies on that
 * result.
 */
const close = jest.fn(() => true);
// mockClear forgets the calls but keeps the return values, so the counts start from zero in each
// test.
beforeEach(() => {
  alert.mockClear();
  close.mockClear();
});

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
/**
 * Looks the button up once and presses it twice with no wait between, since a second lookup would
 * fail if the first press had removed the button.
 */
const pressTwice = (name: string) => {
  const button = screen.getByRole("button", { name });
  fireEvent.press(button);
  fireEvent.press(button);
};
/**
 * The message is the second argument of alert, after the title; undefined if there has been no
 * alert yet.
 */
const lastMessage = () => alert.mock.lastCall?.[1];
/**
 * A spy without a mock implementation: the real subscription still takes place, and its handler
 * can be read from the recorded call.
 */
const subscribe = jest.spyOn(BackHandler, "addEventListener");
/**
 * Calls the handler that was subscribed last and asks no earlier one, even if that last one has
 * been removed since.
 */
const pressBack = () => act(() => void subscribe.mock.lastCall?.[1]({} as never));

test("UpdatePassword validates the password, sends it once and keeps the input after an error", async () => {
  renderScreen(<UpdatePassword session={await sandbox.login("khoi")} close={close} />);
  const type = (password: string, confirmPassword: string) => {
    fireEvent.changeText(screen.getByPlaceholderText("Password"), password);
    fireEvent.changeText(screen.getByPlaceholderText("Confirm password"), confirmPassword);
  };
  for (const label of ["Password", "Confirm password"]) {
    expect(screen.getByLabelText(label)).toHaveProp("secureTextEntry", true);
  }
  // With both fields still empty the question is the plain one; after typing, the back press below
  // gets the one about discarding changes.
  press("Cancel");
  expect(lastMessage()).toBe("Are you sure to close?");

  // The rows follow the order of the checks: with both fields blank, the password is reported
  // first. The last pair differs by one trailing space, which shows that the input isn't trimmed
  // before it is compared.
  for (const [password, confirmPassword, message] of [
    ["", "", "Password can't be left blank"],
    ["mưa 1", "", "Confirm password can't be left blank"],
    ["mưa 1", "mưa 1 ", "Password and confirm password are not matched"],
  ] as const) {
    type(password, confirmPassword);
    press("Submit");
    expect(lastMessage()).toBe(message);
  }

  // A count of 1 makes just the next request fail, so the second submit gets through.
  await sandbox.control("faults", { path: "/change_password", status: 500, count: 1 });
  type("mưa 1", "mưa 1");
  press("Submit");
  await waitFor(() => expect(lastMessage()).toBe("Update password fail"));
  expect(screen.getByLabelText("Password")).toHaveProp("value", "mưa 1");
  pressBack();
  expect(lastMessage()).toBe("Are you sure to discard the changes and close?");
  expect(close).not.toHaveBeenCalled();
  // Presses the last button of the question, the one that confirms. That close is called now and
  // not before shows that the back press alone closes nothing.
  alert.mock.lastCall?.[2]?.at(-1)?.onPress?.();
  expect(close).toHaveBeenCalledTimes(1);
  close.mockClear();

  pressTwice("Submit");
  await waitFor(() => expect(lastMessage()).toBe("Update password successfully"));
  expect(close).toHaveBeenCalledTimes(1);
  // One request from the failed submit and one from the double press; if the second press were
  // sent too, there would be three.
  expect(await sandbox.received("/change_password")).toHaveLength(2);
  const device = { device_id: null, os: "ios", app_name: null, app_version: "1" };
  // Logging in with the new password proves that the server stored it as typed, with its space and
  // accented letter.
  expect(await login({ username: "khoi", password: "mưa 1", ...device })).toHaveProperty("token");
});

test("UpdateKyc requires the missing answers, and sends them once with the existing ones", async () => {
  const { token } = await sandbox.login("tam");
  // Has no hourperday, the one answer that the form must ask for. The other two have to come back
  // unchanged in the request.
  const kyc = {
    id: 1,
    verified: 1,
    experiences: "over_one_year",
    expected_income: "an older answer",
  } as const;
  renderScreen(<UpdateKyc token={token} kyc={kyc} close={close} />);
  expect(screen.getByText("Over one year")).toBeOnTheScreen();

  press("Submit");
  expect(lastMessage()).toBe("Intended working time per day can't be left blank");
  press("Your intended working time with Kestrel per day");
  press("2 to 5 hours/day");
  pressTwice("Submit");
  await waitFor(() => expect(lastMessage()).toBe("Update information successfully"));
  expect(close).toHaveBeenCalledTimes(1);
  const requests = await sandbox.received("/kyc");
  // A single body shows that the double press sent one request; it also shows that id and verified
  // stay out of it.
  expect(requests.map(({ body }: { body: unknown }) => body)).toEqual([
    { experiences: "over_one_year", hourperday: "2h_to_5h", expected_income: "an older answer" },
  ]);
});

test.each([
  [
    { experiences: "nothing", hourperday: "about_2h", expected_income: "about_5m" },
    ["Nothing", "About 2 hours/day", "About 5.000.000/month"],
  ],
  [
    { experiences: "about_one_year", hourperday: "over_5h", expected_income: "over_12m" },
    ["About one year", "Over 5 hours/day", "Over 12.000.000/month"],
  ],
])(
  "UpdateKyc shows the answers %j as %j, and the last option of a question removes its answer",
  (answers, shown) => {
    renderScreen(<UpdateKyc token="" kyc={{ id: 1, ...answers }} close={close} />);
    for (const text of shown) {
      // Opens the question by its current answer. The options count from 0, so option 3 is the
      // fourth, and choosing it must make the old answer's text vanish.
      fireEvent.press(screen.getByText(text));
      fireEvent.press(screen.getByTestId("action_sheet_option_3"));
      expect(screen.queryByText(text)).toBeNull();
    }
  },
);

test("Back leads from the guide's videos to its last page, and then closes it like the button there", () => {
  renderScreen(<UserGuide close={close} />);
  expect(screen.getByRole("button", { name: "User manual" })).toBeOnTheScreen();
  pressBack();
  expect(screen.queryByRole("button", { name: "User manual" })).toBeNull();
  expect(close).not.toHaveBeenCalled();
  pressBack();
  expect(close).toHaveBeenCalledTimes(1);
  // close is a mock and unmounts nothing, so the last page is still there for its button to be
  // pressed, which brings the count to 2.
  press("Im ready");
  expect(close).toHaveBeenCalledTimes(2);
});

test("a double press on a popup's button opens its target once, and a phone number in its text is a link", async () => {
  const html = '<p>Tuần lễ cà phê</p><a href="tel:19001234">Tổng đài</a>';
  // The target is a number here, yet the route below must get the text "201".
  const popup = { html, button: "Xem", action: "job", target: 201 };
  const { instances } = renderScreen(<UserPopup popup={popup} dismiss={close} />);
  // Replaces the navigation, so that the press is recorded without a screen being opened.
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  await screen.findByText("Tuần lễ cà phê");
  const openUrl = jest.spyOn(Linking, "openURL").mockResolvedValue(true);
  fireEvent.press(screen.getByText("Tổng đài"));
  expect(openUrl.mock.calls).toEqual([["tel:19001234"]]);
  press("Close");
  expect(close).toHaveBeenCalledTimes(1);
  pressBack();
  expect(close).toHaveBeenCalledTimes(2);
  // The first press finds the popup open and any later one finds it closed, as with a real
  // dismissal; so navigate must be called once.
  close.mockReturnValueOnce(true).mockReturnValue(false);
  pressTwice("Xem");
  expect(navigate.mock.calls).toEqual([["NAVIGATION_SCREEN_TELESALE_JOB_DETAIL", { jobId: "201" }]]);
});

// Each row gives the fields of a popup and the arguments expected for navigate. The rows with null
// cover a missing target, an unknown page, an unknown action and no action.
test.each<[Partial<PopupData>, unknown[] | null]>([
  [
    { action: "website", target: "https://kestrel.example/tet", title: "Tết" },
    ["NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE", { title: "Tết", url: "https://kestrel.example/tet" }],
  ],
  [{ action: "job", target: "201" }, ["NAVIGATION_SCREEN_TELESALE_JOB_DETAIL", { jobId: "201" }]],
  [{ action: "page", target: "home" }, ["NAVIGATION_SCREEN_TELESALE_TABS_HOME"]],
  [{ action: "page", target: "chat" }, ["NAVIGATION_SCREEN_TELESALE_TABS_MESSAGE"]],
  [{ action: "page", target: "job" }, ["NAVIGATION_SCREEN_TELESALE_TABS_JOB"]],
  [{ action: "page", target: "team" }, ["NAVIGATION_SCREEN_TELESALE_TABS_TEAM"]],
  [{ action: "page", target: "call_logs" }, ["NAVIGATION_SCREEN_TELESALE_CALL_LOG"]],
  [
    { action: "social", target: "k-7" },
    ["NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_DETAIL", { feedKey: "k-7" }],
  ],
  [{ action: "page", target: "leaderboard" }, ["NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN"]],
  [{ action: "page", target: "notification" }, ["NAVIGATION_SCREEN_TELESALE_NOTIFICATION_HISTORY"]],
  [{ action: "job" }, null],
  [{ action: "page", target: "somewhere" }, null],
  [{ action: "call", target: "201" }, null],
  [{ action: null, target: "201" }, null],
])("the popup %j opens %j", (popup, target) => {
  expect(getPopupTarget({ html: "", ...popup })).toEqual(target);
});

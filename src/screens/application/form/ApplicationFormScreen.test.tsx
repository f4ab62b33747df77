/*
 * Tests the application form at two levels: the whole screen with a sandbox account behind it, and
 * a single step rendered directly with mock callbacks. The screen tests cover what loading,
 * refreshing and app events do to the entered data, while the step tests check what a button
 * reports through the callbacks. The alert spy, the two callback mocks and the fake video file are
 * shared by the whole module, so calls and changes carry over from one test to the next. A test
 * that compares exact calls on one of these mocks therefore clears it first.
 */
import DateTimeWheel from "@react-native-community/datetimepicker";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { createVideoPlayer } from "expo-video";
import { Alert } from "kit/layers/alert";
import { pickPicture, pickVideo } from "kit/platform/files/pickMedia";
import { pressFilterProps } from "kit/platform/input/pressFilter";
import { BackHandler, Image } from "react-native";
import type { AuthenticatedData } from "../../../api/records/user";
import { EventNames } from "../../../constants/EventNames";
import { changeLanguage } from "../../../store/actions";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { ApplicationForm } from "./ApplicationForm";
import { ApplicationFormScreen } from "./ApplicationFormScreen";
import { emptyApplication, type KycApplication, type Step } from "./kycApplication";

/**
 * Jest lifts the mock factories above the imports and lets them use an outer variable only if its
 * name starts with "mock". Every File built through the mock is this same object, so a test can
 * change its size or existence for later reads. The size is 150 * 1024 * 1024 = 157,286,400 bytes,
 * the largest that the form accepts.
 */
const mockVideo = { exists: true, type: "video/mp4", name: "casting.mp4", size: 150 * 1024 * 1024 };
jest.mock("expo-file-system", () => ({ File: jest.fn(() => mockVideo) }));
jest.mock("kit/platform/files/pickMedia", () => ({ pickPicture: jest.fn(), pickVideo: jest.fn() }));

const sandbox = prepareSandbox();
/**
 * The spy replaces the real dialog, so a test can read the title and message from the call and
 * nothing has to be closed.
 */
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});

/**
 * Pulls the list by calling the handler of the refresh control directly. The element is looked up
 * on each call, so the handler belongs to the latest render, and the lookup throws if the form is
 * not on screen. The async act lets pending promises and their state updates run before the test
 * goes on.
 */
const pullToRefresh = () =>
  act(async () => {
    screen.UNSAFE_getByProps({ keyboardShouldPersistTaps: "handled" }).props.refreshControl.props.onRefresh();
  });

test("keeps the entered data after a validation error, a change of language and a failed refresh", async () => {
  const { store } = renderScreen(<ApplicationFormScreen />, await sandbox.login("thao"));
  // "Lan" has 3 characters, one below the minimum, so Continue stops at this field. The referrer
  // code and the Facebook link come earlier in the check but may stay empty.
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

  // The fault hits one request only, so the first pull fails and the second one below succeeds.
  await sandbox.control("faults", { path: "/user_info", disconnect: true, count: 1 });
  await pullToRefresh();
  // The form is replaced by a loading block during a refresh, so the field has to be awaited and
  // found again. Its old value shows that the data outlives the unmounted form.
  expect(await screen.findByLabelText("Tên đầy đủ")).toHaveProp("value", "Lan");
  // The form starts with Female selected, which is the checked state. The single press above
  // turned it off, and the failed refresh must not turn it on again.
  expect(screen.getByRole("switch")).not.toBeChecked();

  await pullToRefresh();
  expect(await screen.findByLabelText("Tên đầy đủ")).toHaveProp("value", "");
});

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
/**
 * Receives both the new step and the word "logout", so one list of calls shows every way out of a
 * step.
 */
const onLeft = jest.fn();
const onFieldDataChanged = jest.fn();
/**
 * Renders one step without the screen around it. The data callback is a mock, so the application
 * passed in stays as it is and a chosen value never shows up in the fields.
 */
const renderStep = (
  step: Step,
  files: Partial<KycApplication> = {},
  session: AuthenticatedData | null = null,
) =>
  renderScreen(
    <ApplicationForm
      application={{ ...emptyApplication, ...files }}
      onFieldDataChanged={onFieldDataChanged}
      step={step}
      onStepChanged={onLeft}
      onRefresh={jest.fn()}
      onLogoutButtonPressed={() => onLeft("logout")}
    />,
    session,
  );
/**
 * The name is part of the URI, which lets a test tell from a rendered image which file it shows.
 */
const createFile = (name: string) => ({ uri: `data:,${name}`, mimeType: "image/jpeg", name, size: 7 });
const files = {
  personalPicture: createFile("portrait.jpg"),
  identityCardFrontImage: createFile("front.jpg"),
  identityCardBackImage: createFile("back.jpg"),
  videoCastingDemo: createFile("video.mp4"),
};

test.each([
  ["USER_KYC_STEP_BASIC_INFORMATION", "Logout", "logout"],
  ["USER_KYC_STEP_ADVANCED_INFORMATION", "Back", "USER_KYC_STEP_BASIC_INFORMATION"],
  ["USER_KYC_STEP_CASTING_VIDEO_DEMO", "Back", "USER_KYC_STEP_IDENTITY_CARD_IMAGES"],
] as const)("the step %s has the button %s, which leads to %s", (step, name, target) => {
  onLeft.mockClear();
  renderStep(step);
  // Asks the filter directly whether it would take the next touch away from the buttons. True
  // means that the press is swallowed.
  const isPressIgnored = () => pressFilterProps.onStartShouldSetResponderCapture?.({} as never);
  // A fixed clock means that no time passes between the press and the check after it, however
  // slowly the test runs.
  const now = jest.spyOn(performance, "now").mockReturnValue(Date.now() + 1000);
  expect(isPressIgnored()).toBe(false);
  press(name);
  expect(onLeft.mock.calls).toEqual([[target]]);
  // Otherwise, the second press of a double press would reach the same button of the next step.
  expect(isPressIgnored()).toBe(name === "Back");
  // The test environment measures time with `Date.now`, and `mockRestore` would not bring that back.
  now.mockImplementation(Date.now);
  press("Change language");
  expect(screen.getByRole("button", { name: "Vietnamese" })).toBeOnTheScreen();
});

test("a refresh restarts the form at its first step", async () => {
  renderScreen(<ApplicationFormScreen />, await sandbox.login("thao"));
  await screen.findByLabelText("Fullname");
  const inputs = [
    ["Referrer code", "1001"],
    ["Facebook link", "https://social.example/thao"],
    ["Fullname", "Lê Thu Thảo"],
    ["Identity Number", "001199012345"],
    ["Email", "thao.le@example.com"],
  ] as const;
  for (const [label, text] of inputs) fireEvent.changeText(screen.getByLabelText(label), text);
  // The values are checked only after all fields are filled, so a field that overwrote another one
  // would be noticed.
  for (const [label, text] of inputs) expect(screen.getByLabelText(label)).toHaveProp("value", text);
  press("City");
  fireEvent.press(await screen.findByRole("radio", { name: "An Giang" }));
  // Opening the list again shows that the stored city is handed back to the picker and marked as
  // selected.
  fireEvent.press(await screen.findByRole("button", { name: "City: An Giang" }));
  fireEvent.press(await screen.findByRole("radio", { name: "An Giang", checked: true }));
  press("Birthday");
  const { minimumDate, maximumDate } = screen.UNSAFE_getByType(DateTimeWheel).props;
  // Compares calendar years only, so the result does not depend on the day of the test. The
  // minimum date is the earliest birthday and so belongs to the highest age, 50.
  const getAge = (birthday: Date) => new Date().getFullYear() - birthday.getFullYear();
  expect([minimumDate, maximumDate].map(getAge)).toEqual([50, 18]);
  // Months count from zero, so this is 3 February 1999, shown below as 1999-02-03.
  const birthday = new Date(1999, 1, 3);
  fireEvent(screen.UNSAFE_getByType(DateTimeWheel), "valueChange", {}, birthday);
  press("Done");
  fireEvent.press(await screen.findByRole("button", { name: "Birthday: 1999-02-03" }));
  expect(screen.UNSAFE_getByType(DateTimeWheel).props.value).toEqual(birthday);
  press("Done");
  press("Continue");
  expect(screen.queryByLabelText("Fullname")).toBeNull();
  await pullToRefresh();
  expect(await screen.findByLabelText("Fullname")).toHaveProp("value", "");
});

test.each([
  ["USER_KYC_STEP_BASIC_INFORMATION", ["portrait.jpg"]],
  ["USER_KYC_STEP_ADVANCED_INFORMATION", ["portrait.jpg"]],
  ["USER_KYC_STEP_IDENTITY_CARD_IMAGES", ["front.jpg", "back.jpg"]],
] as const)("the step %s shows the chosen pictures %j", (step, names) => {
  renderStep(step, files);
  // Other images of the step may have no URI or a different kind of URI. Only the files made by
  // createFile start with "data:", so the filter below keeps just those, in the order of
  // rendering.
  const uris = screen.UNSAFE_getAllByType(Image).map(({ props }) => props.source.uri);
  expect(uris.filter((uri) => uri?.startsWith("data:"))).toEqual(names.map((name) => `data:,${name}`));
});

test.each([
  ["USER_KYC_STEP_BASIC_INFORMATION", "Choose personal picture from", "personalPicture"],
  ["USER_KYC_STEP_IDENTITY_CARD_IMAGES", "Identity card front", "identityCardFrontImage"],
  ["USER_KYC_STEP_IDENTITY_CARD_IMAGES", "Identity card back", "identityCardBackImage"],
] as const)("in the step %s, the button '%s' changes only its own picture", async (step, name, field) => {
  onFieldDataChanged.mockClear();
  const picture = { ...createFile("new.jpg"), width: 400, height: 300 };
  jest.mocked(pickPicture).mockResolvedValue(picture);
  renderStep(step);
  press(name);
  // The picker answers with a promise, so the async act is needed for the callback to run before
  // the check.
  await act(async () => press("Gallery"));
  // Comparing the whole list of calls also proves that no second field was changed.
  expect(onFieldDataChanged.mock.calls).toEqual([[field, picture]]);
});

test("an email that the server rejects leads back to its step", async () => {
  onLeft.mockClear();
  // The submission gets this reply. The test expects code 3 to be shown as an email error and to
  // lead from the last step back to the first, where the email is entered.
  await sandbox.control("faults", { path: "/kyc", reply: { success: false, code: 3 } });
  const session = await sandbox.login("thao");
  const { instances } = renderStep("USER_KYC_STEP_CASTING_VIDEO_DEMO", files, session);
  press("Submit");
  // The message about the upload covers the form until the response.
  expect(instances.AppFullscreenModal.getContent()).not.toBeNull();
  await waitFor(() => expect(onLeft.mock.calls).toEqual([["USER_KYC_STEP_BASIC_INFORMATION"]]));
  expect(alert).toHaveBeenLastCalledWith("Error", expect.stringMatching(/email/i), expect.anything());
  expect(instances.AppFullscreenModal.getContent()).toBeNull();
});

// The two sizes lie on either side of the limit: 157,286,400 bytes pass and 157,286,401 do not.
test.each([
  ["is used if it has the maximum size", 150 * 1024 * 1024, true],
  ["is rejected if it is too large", 150 * 1024 * 1024 + 1, false],
])("a video from the gallery %s", async (_, size, isUsed) => {
  alert.mockClear();
  onFieldDataChanged.mockClear();
  const video = { ...files.videoCastingDemo, size };
  jest.mocked(pickVideo).mockResolvedValue(video);
  renderStep("USER_KYC_STEP_CASTING_VIDEO_DEMO");
  press("Casting video demo");
  await act(async () => press("Gallery"));
  expect(onFieldDataChanged.mock.calls).toEqual(isUsed ? [["videoCastingDemo", video]] : []);
  expect(alert).toHaveBeenCalledTimes(isUsed ? 0 : 1);
});

test("the script for the video can be read, and closed with its button or the phone's Back button", () => {
  const subscribe = jest.spyOn(BackHandler, "addEventListener");
  renderStep("USER_KYC_STEP_CASTING_VIDEO_DEMO");
  press("Read script");
  expect(screen.getByText("- Hello Ms. Mai")).toBeOnTheScreen();
  press("Back");
  expect(screen.queryByText("- Hello Ms. Mai")).toBeNull();
  press("Read script");
  // The script was opened last, so the latest subscription is its own. The second argument of that
  // call is the handler that the phone's Back button would run. void drops its result, because act
  // expects nothing or a promise.
  act(() => void subscribe.mock.lastCall?.[1]({} as never));
  expect(screen.queryByText("- Hello Ms. Mai")).toBeNull();
});

test("the previous video pauses before another one is recorded", async () => {
  // The spy sits on this one player object, so the test works only while the step receives the
  // same object from the mocked library.
  const pause = jest.spyOn(createVideoPlayer(null), "pause");
  const { instances } = renderStep("USER_KYC_STEP_CASTING_VIDEO_DEMO");
  const navigate = jest.spyOn(instances.NavigationService, "navigate");
  press("Casting video demo");
  press("Create new video");
  await waitFor(() => expect(navigate).toHaveBeenCalledWith("NAVIGATION_SCREEN_APPLICATION_VIDEO_RECORDIND"));
  expect(pause).toHaveBeenCalledTimes(1);
});

test("a recorded video discards no text that was typed meanwhile, and is rejected if it is too large or unreadable", async () => {
  const { instances } = renderScreen(<ApplicationFormScreen />, await sandbox.login("thao"));
  const fullname = await screen.findByLabelText("Fullname");
  alert.mockClear();
  // Sends the event that announces a finished recording. The screen gets only a path and reads
  // size and type from the file, which is the shared fake one here.
  const record = () => {
    const payload = { error: null, result: { recordedFileUrl: "file:///casting.mp4" } };
    instances.EventEmitter.emit(EventNames.EVENT_NAME_APPLICATION_NEW_RECORDED_VIDEO, payload);
  };
  // The text is typed while the file is still being read. The video is stored afterwards, and it
  // must be merged into the newest data instead of the data from the time of the event.
  await act(async () => {
    record();
    fireEvent.changeText(fullname, "Lê Thu Thảo");
  });
  expect(fullname).toHaveProp("value", "Lê Thu Thảo");
  expect(alert).not.toHaveBeenCalled();
  // One byte above the limit. The next recording reads the changed object.
  mockVideo.size += 1;
  await act(async () => record());
  expect(alert).toHaveBeenLastCalledWith("Error", expect.stringMatching(/too big/), expect.anything());
  // A file that does not exist makes the description fail, which leads to the general error
  // instead of the one about the size.
  mockVideo.exists = false;
  await act(async () => record());
  expect(alert).toHaveBeenLastCalledWith(
    "Error",
    expect.stringMatching(/something went wrong/i),
    expect.anything(),
  );
  mockVideo.exists = true;
});

test.each([
  ["quang", "NAVIGATION_SCREEN_APPLICATION_UNVERIFIED"],
  ["linh", "NAVIGATION_SCREEN_TELESALE"],
] as const)("%s, who has already applied, is redirected to %s", async (username, route) => {
  const { instances } = renderScreen(<ApplicationFormScreen />, await sandbox.login(username));
  // The spy can be set after rendering because the redirect has to wait for the response with the
  // user's data.
  const resetTo = jest.spyOn(instances.NavigationService, "resetTo");
  await waitFor(() => expect(resetTo).toHaveBeenCalledWith(route));
  expect(screen.queryByLabelText("Fullname")).toBeNull();
});

/*
 * Submits the create form three times against the sandbox: with a blank name, with an upload that
 * fails, and with a create request whose answer is lost. The steps depend on their order, because
 * the name and picture entered for the second submission stay in the form for the third. Mocks
 * stand in for the picker, the permission request and the alert.
 */
import { fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { pickPicture } from "kit/platform/files/pickMedia";
import { Image } from "react-native";
import { EventNames } from "../../../constants/EventNames";
import { RouteNames } from "../../../constants/RouteNames";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { testPicture } from "../tabs/testPicture";
import { TeamCreateScreen } from "./TeamCreateScreen";

jest.mock("kit/platform/files/pickMedia", () => ({ pickPicture: jest.fn() }));
jest.mock("../../../helpers/mediaPermissions", () => ({ requestGalleryPermissions: async () => {} }));

const sandbox = prepareSandbox();
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});

test("creates a team with the chosen picture, but not if its upload fails, and only once if the response is lost", async () => {
  // The count of 1 uses the fault up on the second submission, so the third one can upload the
  // same picture.
  await sandbox.control("faults", { path: "/file", reply: { status: false }, count: 1 });
  const { instances } = renderScreen(<TeamCreateScreen />, await sandbox.login("huong"));
  const emit = jest.spyOn(instances.EventEmitter, "emit");
  jest.mocked(pickPicture).mockResolvedValue(testPicture);
  const submit = () => fireEvent.press(screen.getByRole("button", { name: "Create" }));
  // The blank name is refused before any request, so the alert can be checked without waiting.
  submit();
  expect(alert).toHaveBeenLastCalledWith("Error", "Team name can't be left blank", expect.anything());

  fireEvent.changeText(screen.getByLabelText("Enter group name"), "Falcons");
  fireEvent.press(screen.getByRole("button", { name: "Choose image from" }));
  fireEvent.press(screen.getByRole("button", { name: "Gallery" }));
  const getImageUrls = () => screen.UNSAFE_getAllByType(Image).map(({ props }) => props.source.uri);
  // The choice arrives asynchronously. Submitting before the picture is shown would skip the
  // upload, and the expected upload error would not appear.
  await waitFor(() => expect(getImageUrls()).toContain(testPicture.uri));
  submit();
  await waitFor(() =>
    expect(alert).toHaveBeenLastCalledWith("Error", "Upload avatar fail", expect.anything()),
  );

  await sandbox.control("faults", { path: "/teams", method: "POST", losesAnswer: true, count: 1 });
  // A customer's call covers the screen in the meantime.
  const { NavigationService } = instances;
  const goBack = jest.spyOn(NavigationService, "goBack");
  const callScreen = RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_CALL_CENTER;
  // With the call screen reported as the active route, going back would close the call instead of
  // this form.
  jest.spyOn(NavigationService, "getActiveRouteName").mockReturnValue(callScreen);
  submit();
  await waitFor(() => expect(emit).toHaveBeenCalledTimes(1));
  expect(emit.mock.lastCall?.[0]).toBe(EventNames.EVENT_NAME_TELESALE_MY_TEAM_DATA_SHOULD_REFRESH);
  expect(goBack).not.toHaveBeenCalled();
  const requests: { body: unknown }[] = await sandbox.received("/teams");
  // A single entry proves two things: the failed upload led to no create request, and the lost
  // answer led to no second one.
  expect(requests.map(({ body }) => body)).toEqual([
    { title: "Falcons", icon: expect.stringContaining("/files/"), chatid: "" },
  ]);
});

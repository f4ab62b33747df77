import { fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { pickPicture } from "kit/platform/files/pickMedia";
import { Image } from "react-native";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { testPicture } from "../tabs/testPicture";
import { TeamCreateScreen } from "./TeamCreateScreen";

jest.mock("kit/platform/files/pickMedia", () => ({ pickPicture: jest.fn() }));
jest.mock("../../../helpers/mediaPermissions", () => ({ requestGalleryPermissions: async () => {} }));

const sandbox = prepareSandbox();
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});

test("creates a team with the chosen picture, but not if its upload fails", async () => {
  await sandbox.control("faults", { path: "/file", reply: { status: false }, count: 1 });
  const { instances } = renderScreen(<TeamCreateScreen />, await sandbox.login("huong"));
  const emit = jest.spyOn(instances.EventEmitter, "emit");
  jest.mocked(pickPicture).mockResolvedValue(testPicture);
  const submit = () => fireEvent.press(screen.getByRole("button", { name: "Create" }));
  submit();
  expect(alert).toHaveBeenLastCalledWith("Error", "Team name can't be left blank", expect.anything());

  fireEvent.changeText(screen.getByLabelText("Enter group name"), "Falcons");
  fireEvent.press(screen.getByRole("button", { name: "Choose image from" }));
  fireEvent.press(screen.getByRole("button", { name: "Gallery" }));
  const getImageUrls = () => screen.UNSAFE_getAllByType(Image).map(({ props }) => props.source.uri);
  await waitFor(() => expect(getImageUrls()).toContain(testPicture.uri));
  submit();
  await waitFor(() =>
    expect(alert).toHaveBeenLastCalledWith("Error", "Upload avatar fail", expect.anything()),
  );

  submit();
  await waitFor(() => expect(emit).toHaveBeenCalledTimes(1));
  const requests: { body: unknown }[] = await sandbox.received("/teams");
  expect(requests.map(({ body }) => body)).toEqual([
    { title: "Falcons", icon: expect.stringContaining("/files/"), chatid: "" },
  ]);
});

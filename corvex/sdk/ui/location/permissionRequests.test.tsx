/*
 * Checks, through the rendered chat, what follows a press that needs an Android permission. The
 * permission methods are mocked, so each test decides when and how a request is answered. If a
 * call starts while the answer is pending, the grant must open nothing, but a later press must
 * work again. A refusal must lead to a dialog that names the missing permission.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { pickPicture } from "kit/platform/files/pickMedia";
import { PermissionsAndroid } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import { confirmDialog, me, nam, openSdk, perform } from "../testing/openSdk";

// Mocks native modules that are not available in tests.
jest.mock("kit/platform/files/pickMedia", () => ({ pickPicture: jest.fn(async () => null) }));
// Selects the Android implementation, because the tests control the answers through
// `PermissionsAndroid`.
jest.mock("kit/platform/device/requestPermission", () =>
  require("kit/platform/device/requestPermission.android"),
);

/**
 * Comes from the other user of the chat. Its address is the text that the tests press to open the
 * map.
 */
const locationMessage = {
  chatType: chatConstants.CHAT_TYPE_USER,
  chatId: nam.userId,
  senderId: nam.userId,
  receiverId: me,
  msgId: 1,
  type: chatConstants.MESSAGE_TYPE_LOCATION,
  status: chatConstants.MESSAGE_STATUS_SEEN,
  location: { address: "12 Lê Lợi", latitude: 10.77, longitude: 106.7 },
  created: 1,
  modified: 1,
};

/** Opens a chat that contains a location message, and the file box. Returns a function that lists the open screens. */
async function openChat() {
  const getModifiedMessages = async () => ({ done: 1, page: 1, list: [locationMessage] });
  const sdk = openSdk({ getModifiedMessages }, { mapTiles: "/{z}/{x}/{y}" });
  await perform(() => sdk.startChat(locationMessage));
  fireEvent.press(screen.getByRole("button", { name: "Attach" }));
  return () => sdk.getSnapshot().navigation.map(({ screen }) => screen);
}

/** Presses a button, without waiting for the permission request that this starts. */
const press = (name: string) =>
  perform(() => {
    fireEvent.press(screen.getByText(name));
  });

test.each([
  ["the map of a location", locationMessage.location.address, "LocationMapComponent"],
  ["the selection of a location", "Location", "SelectLocationComponent"],
])("%s opens once permission is granted, unless a call has started", async (_, pressed, expectedScreen) => {
  // Does nothing until the mock replaces it with the resolver of the latest request, so a test has
  // to press first and grant afterwards.
  let grantPermission = () => {};
  jest.spyOn(PermissionsAndroid, "requestMultiple").mockImplementation(
    () =>
      new Promise((resolve) => {
        grantPermission = () => resolve({ "android.permission.ACCESS_FINE_LOCATION": "granted" } as never);
      }),
  );
  const openScreens = await openChat();
  await press(pressed);
  let endCall = () => {};
  // The call is added before the grant, with a sequence number taken after the press, so it is
  // newer than the request.
  await perform(() => {
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
    grantPermission();
  });
  expect(openScreens()).toEqual(["ChatComponent"]);
  act(endCall);
  // With the call ended, a second press and its own grant must add the screen, and the list must
  // contain it just once.
  await press(pressed);
  await perform(() => grantPermission());
  expect(openScreens()).toEqual(["ChatComponent", expectedScreen]);
});

test("the camera opens once permission is granted, unless a call has started", async () => {
  let grantPermission = () => {};
  // The camera asks for its permission with `request`, while the location tests above mock
  // `requestMultiple`.
  jest.spyOn(PermissionsAndroid, "request").mockImplementation(
    () =>
      new Promise((resolve) => {
        grantPermission = () => resolve("granted");
      }),
  );
  await openChat();
  await press("Camera");
  let endCall = () => {};
  await perform(() => {
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
    grantPermission();
  });
  // The camera is no screen in the navigation, so calls of `pickPicture` are counted instead. A
  // total of one at the end shows that the first grant did not reach it.
  expect(pickPicture).not.toHaveBeenCalled();
  act(endCall);
  await press("Camera");
  await perform(() => grantPermission());
  expect(pickPicture).toHaveBeenCalledTimes(1);
});

test.each([
  [locationMessage.location.address, /location permission is not allowed/],
  ["Location", /location permission is not allowed/],
  ["Camera", /camera permission is not allowed/],
  ["Voice", /microphone permission is not allowed/],
])("a press on '%s' without the permission explains what is missing", async (pressed, explanation) => {
  jest.spyOn(PermissionsAndroid, "request").mockResolvedValue("denied");
  // An empty result has no entry for the location permission, which must count as a refusal.
  jest.spyOn(PermissionsAndroid, "requestMultiple").mockResolvedValue({} as never);
  const openScreens = await openChat();
  await press(pressed);
  expect(await confirmDialog()).toMatch(explanation);
  expect(openScreens()).toEqual(["ChatComponent"]);
});

import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { pickPicture } from "kit/platform/files/pickMedia";
import { Emitter } from "kit/sdk/Emitter";
import { PermissionsAndroid } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { chatConstants } from "../../core/constants/chatConstants";
import { CorvexSdk } from "../CorvexSdk";

// Mocks native modules that are not available in tests, but are imported by other screens of the SDK.
jest.mock("react-native-webrtc", () => ({}));
jest.mock("kit/platform/files/useSoundRecorder", () => ({}));
jest.mock("kit/platform/files/pickMedia", () => ({ pickPicture: jest.fn(async () => null) }));
jest.mock("kit/platform/device/requestPermission", () =>
  require("kit/platform/device/requestPermission.android"),
);

const frame = { x: 0, y: 0, width: 390, height: 844 };
const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const me = 3;
const colleague = { userId: 7, corVexUserId: "telesale_7", fullname: "Phạm Hoài Nam" };
const locationMessage = {
  chatType: chatConstants.CHAT_TYPE_USER,
  chatId: colleague.userId,
  senderId: colleague.userId,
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
  const page = async () => ({ done: 1, page: 1, list: [locationMessage] });
  const CorvexCore = {
    Delegates: {},
    Events: new Emitter(),
    authenticatedUser: { userId: me },
    isAuthenticated: true,
    slaveSocketConnected: true,
    getUsersInformation: async () => ({ list: [colleague] }),
    getUnreadMessages: page,
    getModifiedMessages: page,
    getModifiedFiles: page,
  };
  const sdk = new CorvexSdk({ CorvexCore, mapTiles: "/{z}/{x}/{y}" } as never);
  render(<SafeAreaProvider initialMetrics={{ frame, insets }}>{sdk.renderScreens()}</SafeAreaProvider>);
  await act(async () => sdk.startChat(locationMessage));
  fireEvent.press(await screen.findByRole("button", { name: "Attach" }));
  return () => sdk.getSnapshot().navigation.map(({ screen }) => screen);
}

/** Presses a button, without waiting for the permission request that this starts. */
const press = (name: string) =>
  act(async () => {
    fireEvent.press(screen.getByText(name));
  });

test.each([
  ["the map of a location", locationMessage.location.address, "LocationMapComponent"],
  ["the selection of a location", "Location", "SelectLocationComponent"],
])("%s opens once permission is granted, unless a call has started", async (_, pressed, expectedScreen) => {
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
  await act(async () => {
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
    grantPermission();
  });
  expect(openScreens()).toEqual(["ChatComponent"]);
  act(endCall);
  await press(pressed);
  await act(async () => grantPermission());
  expect(openScreens()).toEqual(["ChatComponent", expectedScreen]);
});

test("the camera opens once permission is granted, unless a call has started", async () => {
  let grantPermission = () => {};
  jest.spyOn(PermissionsAndroid, "request").mockImplementation(
    () =>
      new Promise((resolve) => {
        grantPermission = () => resolve("granted");
      }),
  );
  await openChat();
  await press("Camera");
  let endCall = () => {};
  await act(async () => {
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
    grantPermission();
  });
  expect(pickPicture).not.toHaveBeenCalled();
  act(endCall);
  await press("Camera");
  await act(async () => grantPermission());
  expect(pickPicture).toHaveBeenCalledTimes(1);
});

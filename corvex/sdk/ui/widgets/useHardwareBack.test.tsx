/*
 * Checks that one press of the phone's back button closes one layer: a screen above a chat, a
 * screen that throws, or a box inside the chat. The tests open screens through the SDK's public
 * functions and then call the listener that was registered last with `BackHandler`. The result is
 * read from the navigation snapshot or from the texts on the screen.
 */
import { BackHandler } from "react-native";
import type { CorvexSdk } from "../CorvexSdk";
import { nam, openSdk, perform, pressButton, shownTexts } from "../testing/openSdk";

// Images cannot be loaded in tests.
jest.mock("kit/platform/files/loadPictureSize", () => ({ loadPictureSize: async () => null }));

/**
 * Records the registered listeners, because `pressBack` simulates a press by calling one of them
 * directly.
 */
const listenToBackButton = jest.spyOn(BackHandler, "addEventListener");

/** Presses the hardware back button. If no screen of the SDK handles it, the application below goes back. */
async function pressBack() {
  let isHandled: boolean | null | undefined;
  await perform(() => {
    // React Native asks the newest listener first, so the last registration is used. Its second
    // argument is the handler.
    isHandled = listenToBackButton.mock.lastCall?.[1]({} as never);
  });
  // This also fails if no listener was ever registered, since the result is then undefined.
  expect(isHandled).toBe(true);
}

const group = { type: 0, groupId: 12, name: "Chim Cắt", adminId: nam.userId, memberIds: [], members: [] };
/**
 * The group has the id 12, which the `showGroup` case opens.
 */
const core = {
  getDetailsGroup: async () => group,
  getStickersList: async () => ({ done: 1, list: [] }),
};
const chat = { chatType: 1, chatId: nam.userId };
const location = { address: "12 Lê Lợi", latitude: 10.8, longitude: 106.7 };
const urls = { miniCover: "", fullCover: "", download: "" };
const onSelectDone = () => true;

test.each<[string, (sdk: CorvexSdk) => void]>([
  ["a chat", (sdk) => sdk.startChat(chat)],
  ["the conversations", (sdk) => sdk.showConversations()],
  ["a user", (sdk) => sdk.showUser({ userId: nam.userId })],
  ["a group", (sdk) => sdk.showGroup({ groupId: 12 })],
  ["the number pad", (sdk) => sdk.showNumberPad()],
  ["the call logs", (sdk) => sdk.showCallLogs()],
  ["the selection of users", (sdk) => sdk.showSelectMembers({ headerTitle: "", onSelectDone })],
  ["the selection of a user", (sdk) => sdk.showSelectMember({ headerTitle: "", onSelectDone })],
  ["the selection of a phone number", (sdk) => sdk.showSelectPhoneNumber({ onSelectDone })],
  ["the name of a new group", (sdk) => sdk.showGroupInputName({ onInputDone: () => {} })],
  ["the pictures of a chat", (sdk) => sdk.showImageGallery({ imageFiles: [], initialIndex: -1 })],
  ["the map of a location", (sdk) => sdk.showLocationMap({ location })],
  ["the selection of a location", (sdk) => sdk.showSelectLocation({ onSelectDone })],
  ["a drawing", (sdk) => sdk.showSketchDrawing({ onImageBase64StringGenerated: () => true })],
  ["the sticker packs", (sdk) => sdk.showStickersList()],
  ["a sticker pack", (sdk) => sdk.showStickerDetails({ sticker: { catId: 2, name: "", urls } })],
  ["a menu", (sdk) => sdk.showActionsSheet({ title: "", options: ["Copy"], onOptionSelected: () => {} })],
])("the back button of the phone closes %s, but not the screen below", async (_, open) => {
  const sdk = openSdk(core);
  // This chat is the screen below. One entry has to remain after the press, so closing both
  // screens would fail the test with a length of 0.
  await perform(() => sdk.startChat(chat));
  await perform(() => open(sdk));
  await pressBack();
  expect(sdk.getSnapshot().navigation).toHaveLength(1);
});

test("the back button of the phone closes a screen that fails to render", async () => {
  // React logs errors thrown during rendering, which would clutter the test output here.
  const consoleError = jest.spyOn(console, "error").mockImplementation(() => {});
  const sdk = openSdk();
  // The null list breaks the declared type on purpose, so that the gallery throws while it
  // renders.
  await perform(() => sdk.showImageGallery({ imageFiles: null, initialIndex: 0 } as never));
  await pressBack();
  expect(sdk.getSnapshot().navigation).toEqual([]);
  consoleError.mockRestore();
});

test.each([
  ["Attach", "Gallery"],
  ["Sticker", "Add stickers"],
])("the back button of the phone closes the box of '%s' before the chat", async (button, content) => {
  const sdk = openSdk(core);
  await perform(() => sdk.startChat(chat));
  await pressButton(button);
  // Without this check, the test would also pass if the box had never opened.
  expect(shownTexts()).toContain(content);
  await pressBack();
  expect(shownTexts()).not.toContain(content);
  // With the box gone, the next press reaches the chat and empties the navigation.
  await pressBack();
  expect(sdk.getSnapshot().navigation).toEqual([]);
});

/*
 * Runs the sticker box, the sticker list and the details screen in an opened SDK, with the file
 * layer and the network replaced by mocks. The first test sends stickers and removes a pack, the
 * second starts and stops a download twice. Both check labels, texts and dialogs as the user would
 * meet them.
 */
import { screen } from "@testing-library/react-native";
import { confirmDialog, openSdk, perform, pressButton, pressText, shownTexts } from "../testing/openSdk";

// Gives each picture a size, because a sticker whose size cannot be loaded is not sent.
jest.mock("kit/platform/files/loadPictureSize", () => ({
  loadPictureSize: async () => ({ width: 240, height: 226 }),
}));
// Pack 2 starts out as downloaded. The set is shared by the stores created here, so a removed
// folder is missing from later calls of folders.
jest.mock("kit/platform/files/pictureStore", () => {
  const folders = new Set(["2"]);
  return {
    createPictureStore: () => ({
      folders: async () => [...folders],
      pictures: async () => [{ name: "mèo #1.png", uri: "file:///1.png" }],
      remove: async (folder: string) => void folders.delete(folder),
    }),
  };
});

// A download that never ends.
jest.mock("expo/fetch", () => ({
  // Rejects only on abort, which keeps the download running until the stop is confirmed.
  fetch: (_url: string, { signal }: { signal: AbortSignal }) =>
    new Promise((_, reject) => signal.addEventListener("abort", reject)),
}));

const urls = { fullCover: "", miniCover: "", download: "" };
const packs = [
  { catId: 2, name: "Mèo Mướp", urls },
  { catId: 3, name: "Ếch Ộp", urls },
];

test("stickers of the built-in pack and of downloaded packs can be sent, until the pack is removed", async () => {
  const newMessage = jest.fn(async () => {});
  const getStickersList = async () => ({ done: 1, list: packs });
  const sdk = openSdk({ newMessage, getStickersList }, { fileHost: "https://files.example.com" });
  const chat = { chatType: 1, chatId: 7 };
  const shownPacks = () => screen.getAllByRole("tab").map(({ props }) => props.accessibilityLabel);
  await perform(() => sdk.startChat(chat));
  await pressButton("Sticker");
  expect(shownPacks()).toEqual(["Built-in stickers", "Mèo Mướp"]);
  Object.assign(sdk.CorvexCore, { isAuthenticated: false });
  // This press ends in the error dialog, and the calls checked below show that no message came of
  // it.
  await pressButton("Sticker 3");
  expect(await confirmDialog()).toBe("Can't send message, please try again later.");
  Object.assign(sdk.CorvexCore, { isAuthenticated: true });
  await pressButton("Sticker 2");
  await pressButton("Mèo Mướp", "tab");
  await pressButton("Sticker 1");
  const size = { width: 240, height: 226 };
  // In the second path è, the space and # are percent-encoded. A bare # would cut off the name as
  // a URL fragment.
  const [builtIn, downloaded] = ["1/002.png", "2/m%C3%A8o%20%231.png"].map(
    (path) => `https://files.example.com/sticker/${path}`,
  );
  expect(newMessage.mock.calls).toEqual([
    [{ ...chat, msgId: 6, sticker: { name: "002.png", catId: 1, url: builtIn, ...size } }],
    [{ ...chat, msgId: 7, sticker: { name: "mèo #1.png", catId: 2, url: downloaded, ...size } }],
  ]);

  await pressButton("Add stickers");
  expect(shownTexts()).toEqual([
    ...["Stickers list", "Back", "Search..."],
    ...["Mèo Mướp", "Remove: Mèo Mướp", "Ếch Ộp"],
  ]);
  await pressButton("Remove: Mèo Mướp");
  expect(await confirmDialog()).toBe("Are you sure to remove this sticker?");
  await pressText("Ếch Ộp");
  expect(shownTexts()).toEqual(["Sticker details", "Back", "Ếch Ộp", "Download"]);
  await perform(() => sdk.pop());
  await pressButton("Back");
  // With its folder gone, pack 2 loses its tab although the server still offers it.
  expect(shownPacks()).toEqual(["Built-in stickers"]);
});

test("a download can be stopped after a confirmation, and started again", async () => {
  const sdk = openSdk();
  await perform(() => sdk.showStickerDetails({ sticker: { catId: 3, name: "Ếch Ộp", urls } }));
  const content = ["Sticker details", "Back", "Ếch Ộp"];
  // The second round would fail if progress from the first were left behind.
  for (let attempt = 0; attempt < 2; attempt += 1) {
    await pressButton("Download");
    expect(shownTexts()).toEqual([...content, "downloading...", "Stop download", "×"]);
    await pressButton("Stop download");
    expect(await confirmDialog()).toBe("Are you sure to stop download?");
    // No further dialog follows: a stop is not reported as a failed download.
    expect(await confirmDialog()).toBe("");
    expect(shownTexts()).toEqual([...content, "Download"]);
  }
});

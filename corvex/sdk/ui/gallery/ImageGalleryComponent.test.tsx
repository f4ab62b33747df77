import type { ChatMessage } from "../../core/records/chat";
import { layOutScreens, openSdk, perform, pressButton, shownTexts } from "../testing/openSdk";

test("the gallery starts at the pressed picture, and turns to the next and the previous one", async () => {
  const imageFiles = [1, 2, 3].map((msgId) => {
    const file = { name: `${msgId}.png`, length: 9, type: 1, url: `https://files.example.com/${msgId}` };
    return { chatType: 1, chatId: 7, senderId: 7, msgId, type: 3, file } as ChatMessage;
  });
  const sdk = openSdk();
  await perform(() => sdk.showImageGallery({ imageFiles, initialIndex: 1 }));
  await layOutScreens();
  const shownPage = () => shownTexts().find((text) => text.includes("/"));
  expect(shownPage()).toBe("2/3");
  await pressButton("Next");
  expect(shownPage()).toBe("3/3");
  await pressButton("Previous");
  await pressButton("Previous");
  expect(shownPage()).toBe("1/3");
});

/*
 * Opens the gallery through the SDK and drives it with scroll, press, error and load events. The
 * layout step has to come before any check of a page, because the gallery shows no pictures until
 * it knows its width.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { FlatList } from "react-native";
import type { ChatMessage } from "../../core/records/chat";
import { layOutScreens, openSdk, perform, pressButton, shownTexts } from "../testing/openSdk";

const createPicture = (msgId: number) => {
  const file = { name: `${msgId}.png`, length: 9, type: 1, url: `https://files.example.com/${msgId}` };
  return { chatType: 1, chatId: 7, senderId: 7, msgId, type: 3, file } as ChatMessage;
};

test("the gallery starts at the pressed picture, and turns to the next and the previous one", async () => {
  const sdk = openSdk();
  await perform(() => sdk.showImageGallery({ imageFiles: [1, 2, 3].map(createPicture), initialIndex: 1 }));
  await layOutScreens();
  const shownPage = () => shownTexts().find((text) => text.includes("/"));
  expect(shownPage()).toBe("2/3");
  // With pages 390 wide, an offset of 780 is 780 / 390 = 2, the index of the third page.
  const [contentOffset, layoutMeasurement] = [{ x: 780 }, { width: 390 }];
  const swipe = { nativeEvent: { contentOffset, layoutMeasurement, contentSize: { width: 1170 } } };
  await perform(() => fireEvent.scroll(screen.getByLabelText("2.png"), swipe));
  expect(shownPage()).toBe("3/3");
  // The spy is set up after the swipe, so it records just the jumps made by the buttons.
  const scrollToIndex = jest.spyOn(FlatList.prototype, "scrollToIndex");
  await pressButton("Previous");
  await pressButton("Previous");
  expect(shownPage()).toBe("1/3");
  await pressButton("Next");
  expect(shownPage()).toBe("2/3");
  // The jumps go from index 2 to 1, to 0 and back to 1, which are the pages 2, 1 and 2 of the
  // counter.
  expect(scrollToIndex.mock.calls.map(([{ index }]) => index)).toEqual([1, 0, 1]);
});

test("a picture that cannot be loaded is requested again after each reconnect, until it is loaded", async () => {
  const sdk = openSdk();
  await perform(() => sdk.showImageGallery({ imageFiles: [createPicture(1)], initialIndex: 0 }));
  await layOutScreens();
  const reconnect = async () => {
    const previous = screen.getByLabelText("1.png");
    // Calls the reconnect delegate directly, with no real connection involved.
    await perform(() => sdk.CorvexCore.Delegates.onAutoReconnected(null, null));
    // A new element loads the picture again.
    return screen.getByLabelText("1.png") === previous ? "kept" : "requested";
  };
  // Each round fires one event at the current picture and then reconnects. The second error shows
  // that the retry is not limited to one, and the load shows that a finished picture keeps its
  // element.
  const outcomes: string[] = [];
  for (const event of ["error", "error", "load"]) {
    fireEvent(screen.getByLabelText("1.png"), event);
    outcomes.push(await reconnect());
  }
  expect(outcomes).toEqual(["requested", "requested", "kept"]);
});

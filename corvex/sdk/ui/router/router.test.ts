/*
 * Checks CorvexScreenRouter by opening screens with navigate and reading the result from its
 * snapshots. One test closes screens through the close functions handed to their option callbacks.
 * The other adds a call to openCalls and watches which entry stays visible.
 */
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { CorvexScreenRouter } from "./CorvexScreenRouter";

const options = (onBackButtonPressed: () => void) => ({ withBackButtonHandler: true, onBackButtonPressed });

test("the close function of a screen closes only that screen, wherever it is in the stack, and only once", () => {
  const router = new CorvexScreenRouter();
  const open = () => {
    let closeScreen = () => {};
    router.navigate("StickerListComponent", (close) => {
      closeScreen = close;
      return options(close);
    });
    return closeScreen;
  };
  const keys = () => router.getSnapshot().navigation.map(({ key }) => key);
  const [closeFirst, closeSecond] = [open(), open()];
  closeFirst();
  // A repeated close must not hit the screen that has moved into its place: key 2 stays.
  closeFirst();
  expect(keys()).toEqual([2]);
  open();
  closeSecond();
  expect(keys()).toEqual([3]);
  router.pop();
  router.pop();
  expect(keys()).toEqual([]);
});

test("a customer's call hides the screens that were open before, but not those that open during the call", () => {
  const router = new CorvexScreenRouter();
  const open = () => router.navigate("ChatComponent", (close) => options(close) as never);
  const shown = () => router.getSnapshot().visibleEntry?.key;
  open();
  const chat = shown();
  // The number is drawn after the first chat opened and before the second one does, so the call
  // ranks between the two.
  const endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
  expect(shown()).toBeUndefined();
  open();
  expect(shown()).toBeGreaterThan(chat ?? 0);
  router.pop();
  expect(shown()).toBeUndefined();
  endCall();
  expect(shown()).toBe(chat);
});

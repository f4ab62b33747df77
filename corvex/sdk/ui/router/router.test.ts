import { CorvexScreenRouter } from "./CorvexScreenRouter";

const options = (onBackButtonPressed: () => void) => ({ withBackButtonHandler: true, onBackButtonPressed });

test("a screen closes itself only, once, wherever it stands", () => {
  const router = new CorvexScreenRouter();
  const open = () => {
    let leave = () => {};
    router.navigate("StickerListComponent", (close) => {
      leave = close;
      return options(close);
    });
    return leave;
  };
  const keys = () => router.getSnapshot().navigation.map(({ key }) => key);
  const [closeFirst, closeSecond] = [open(), open()];
  closeFirst();
  closeFirst();
  expect(keys()).toEqual([2]);
  open();
  closeSecond();
  expect(keys()).toEqual([3]);
  router.pop();
  router.pop();
  expect(keys()).toEqual([]);
});

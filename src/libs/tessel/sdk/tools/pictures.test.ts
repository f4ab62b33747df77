/*
 * Checks both branches of pictureFrame with a picture whose size is known.
 */
import { pictureFrame } from "./pictures";

test("pictures keep their proportions: a single one fills the width, several in a row have the same height", () => {
  const picture = { width: 1200, height: 800 };
  // The height is 300 * 800 / 1200 = 200.
  expect(pictureFrame(picture, 300, true)).toEqual({ width: 300, height: 200 });
  // The width is 300 * 1200 / 800 = 450.
  expect(pictureFrame(picture, 300, false)).toEqual({ width: 450, height: 300 });
});

/*
 * Drives the drawing screen through a whole SDK instance, with touch events sent to the canvas and
 * presses sent to the labelled buttons. The mocked picture resolves `toPng` to the strokes it was
 * given, so the list that passes through canvas, screen and callback can be compared as plain
 * data. The order of touches matters: a grant starts a stroke, moves extend it and a release hands
 * it to the screen.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import type { Stroke } from "kit/platform/files/sketchTypes";
import { confirmDialog, openSdk, perform, pressButton } from "../testing/openSdk";
import { palette } from "../widgets/palette";

// The picture is the list of its strokes.
jest.mock("kit/platform/files/SketchPicture", () => {
  const { useImperativeHandle } = jest.requireActual("react");
  const SketchPicture = ({ ref, strokes }: { ref: unknown; strokes: Stroke[] }) => {
    // Without a dependency list the handle is renewed after each render, so `toPng` resolves to
    // the strokes of the latest one.
    useImperativeHandle(ref, () => ({ toPng: async () => strokes }));
    return null;
  };
  return { SketchPicture };
});

const discardQuestion = "Are you sure to discard drawed sketch?";

test("a drawing has all strokes of each pen except the undone one, and Back asks before it discards the drawing", async () => {
  // The host application does not accept the drawing, so it stays open.
  const onImageBase64StringGenerated = jest.fn(() => false);
  const sdk = openSdk();
  await perform(() => sdk.showSketchDrawing({ onImageBase64StringGenerated }));
  // The first number is the grant and the others are moves: draw(2, 3, 4) gives the path M2.0
  // 0.0L2.0 0.0L3.0 0.0L4.0 0.0.
  const draw = async (...points: number[]) => {
    const canvas = screen.getByLabelText("Drawing area");
    for (const [index, locationX] of points.entries()) {
      const name = index === 0 ? "responderGrant" : "responderMove";
      await perform(() => fireEvent(canvas, name, { nativeEvent: { locationX, locationY: 0 } }));
    }
    await perform(() => fireEvent(canvas, "responderRelease"));
  };
  await draw(8);
  await draw(9);
  await pressButton("Clear drawing");
  await draw(1);
  await pressButton("Pen");
  // Color 1 is black, so the second radio button is palette[0].
  await perform(() => fireEvent.press(screen.getByRole("radio", { name: "Pen color 2" })));
  await perform(() => fireEvent(screen.getByLabelText("Pen width"), "slidingComplete", 9));
  await draw(2, 3, 4);
  await draw(5);
  await pressButton("Undo");
  await pressButton("Done");
  expect(onImageBase64StringGenerated.mock.calls).toEqual([
    [
      [
        { color: "#000", size: 3, path: "M1.0 0.0L1.0 0.0" },
        { color: palette[0], size: 9, path: "M2.0 0.0L2.0 0.0L3.0 0.0L4.0 0.0" },
      ],
    ],
  ]);
  // Two strokes are left, so the screen must stay in the navigation until the dialog is confirmed.
  await pressButton("Back");
  expect(sdk.getSnapshot().navigation).toHaveLength(1);
  expect(await confirmDialog()).toBe(discardQuestion);
  expect(sdk.getSnapshot().navigation).toEqual([]);
});

test.each([
  ["an empty drawing", [], ""],
  ["a drawing, once the user has confirmed it,", ["responderGrant", "responderRelease"], discardQuestion],
])("a notification closes %s and opens its target", async (_, touches, question) => {
  const sdk = openSdk();
  const openTarget = jest.fn();
  await perform(() => sdk.showSketchDrawing({ onImageBase64StringGenerated: () => true }));
  const nativeEvent = { locationX: 0, locationY: 0 };
  for (const touch of touches) {
    await perform(() => fireEvent(screen.getByLabelText("Drawing area"), touch, { nativeEvent }));
  }
  // Without strokes the target opens at once. With one, it waits for the confirmed dialog.
  await perform(() => sdk.leaveGuards.leave(openTarget));
  expect(openTarget).toHaveBeenCalledTimes(question ? 0 : 1);
  expect(await confirmDialog()).toBe(question);
  expect(openTarget).toHaveBeenCalledTimes(1);
  expect(sdk.getSnapshot().navigation).toEqual([]);
});

import { fireEvent, screen } from "@testing-library/react-native";
import type { Stroke } from "kit/platform/files/sketchTypes";
import { confirmDialog, openSdk, perform, pressButton } from "../testing/openSdk";

// The picture is the list of its strokes.
jest.mock("kit/platform/files/SketchPicture", () => {
  const { useImperativeHandle } = jest.requireActual("react");
  const SketchPicture = ({ ref, strokes }: { ref: unknown; strokes: Stroke[] }) => {
    useImperativeHandle(ref, () => ({ toPng: async () => strokes.map(({ path }) => path).join(" ") }));
    return null;
  };
  return { SketchPicture };
});

test("Undo removes the last stroke, and Back asks before it discards the drawing", async () => {
  // The host application does not accept the drawing, so it stays open.
  const onImageBase64StringGenerated = jest.fn(() => false);
  const sdk = openSdk();
  await perform(() => sdk.showSketchDrawing({ onImageBase64StringGenerated }));
  for (const locationX of [1, 2, 3]) {
    const canvas = screen.getByLabelText("Drawing area");
    await perform(() => fireEvent(canvas, "responderGrant", { nativeEvent: { locationX, locationY: 0 } }));
    await perform(() => fireEvent(canvas, "responderRelease"));
  }
  await pressButton("Undo");
  await pressButton("Done");
  expect(onImageBase64StringGenerated.mock.calls).toEqual([["M1.0 0.0L1.0 0.0 M2.0 0.0L2.0 0.0"]]);
  await pressButton("Back");
  expect(sdk.getSnapshot().navigation).toHaveLength(1);
  expect(await confirmDialog()).toBe("Are you sure to discard drawed sketch?");
  expect(sdk.getSnapshot().navigation).toEqual([]);
});

/*
 * Holds the finished strokes and the pen, and connects the canvas, the pen settings and the footer
 * that change them. The canvas keeps the stroke in progress to itself and hands it over when the
 * touch ends. Done turns the strokes into a picture through the shared `sketch` ref and offers it
 * to the caller, who can refuse it. The header's Back button, the hardware button and the leave
 * guard share one confirmation, which asks only if there are strokes to lose.
 */
import { useAction } from "kit/hooks/useAction";
import { useBackHandler } from "kit/hooks/useBackHandler";
import type { Sketch, Stroke } from "kit/platform/files/sketchTypes";
import { useRef, useState } from "react";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { useAlerts } from "../widgets/useAlerts";
import { useLeaveGuard } from "../widgets/useLeaveGuard";
import { SketchCanvas } from "./SketchCanvas";
import { SketchDrawingFooterBlockComponent } from "./SketchDrawingFooterBlockComponent";
import { SketchDrawingSettingBlockComponent } from "./SketchDrawingSettingBlockComponent";

/** Lets the user draw a picture and returns it as a PNG. */
export function SketchDrawingComponent(props: ScreenProps<"SketchDrawingComponent">) {
  const { withBackButtonHandler, onBackButtonPressed, onDoneClose, onImageBase64StringGenerated } = props;
  const { Language } = useCorvexSdk();
  const { showError, confirm } = useAlerts();
  const sketch = useRef<Sketch>(null);
  // Each change installs a new array, so that React renders again. Undo on an empty list is
  // harmless, because the slice of an empty array is empty.
  const [strokes, setStrokes] = useState<readonly Stroke[]>([]);
  // The same string as the first colour of the settings, which compare by equality, so black is
  // marked when they first open.
  const [pen, setPen] = useState({ color: "#000", size: 3 });
  const [isSettingShown, showSetting] = useState(false);

  // `onClosed` runs after `onBackButtonPressed`, so a target that it opens comes after the request
  // to close this screen. With strokes, both calls wait for the confirmation.
  const confirmAndClose = (onClosed: () => void) => {
    const close = () => {
      onBackButtonPressed();
      onClosed();
    };
    if (strokes.length) confirm("DISCARD_SKETCH_DRAWING_CONFIRMATION_TEXT", close);
    else close();
  };
  const clearAndClose = () => confirmAndClose(() => {});

  // The first press only hides open settings; the next one tries to leave. The result is true in
  // both cases, because the press has been used.
  const onHardBackButtonPressed = () => {
    if (isSettingShown) showSetting(false);
    else clearAndClose();
    return true;
  };
  useBackHandler(() => withBackButtonHandler && onHardBackButtonPressed());
  useLeaveGuard(confirmAndClose);

  const { run: onDoneButtonPressed } = useAction(
    async () => {
      if (!strokes.length) {
        showError("SKETCH_DRAWING_EMPTY_ERROR_TEXT");
        return;
      }
      const picture = await sketch.current?.toPng();
      // Only an explicit false keeps the screen open here: a callback that returns undefined has
      // accepted the picture.
      if (picture && onImageBase64StringGenerated(picture) !== false) onDoneClose();
    },
    { onError: () => showError("ALERT_GENERAL_ERROR_TEXT") },
  );

  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        look="SKETCH_DRAWING"
        withHeader={props.withHeader}
        title={Language.getText("SKETCH_DRAWING_HEADER_TITLE_TEXT")}
        onBackButtonPressed={clearAndClose}
        onDoneButtonPressed={onDoneButtonPressed}
      />
      <ScreenBodyBlockComponent>
        <SketchCanvas
          sketch={sketch}
          strokes={strokes}
          pen={pen}
          onSketchCanvasStrokeStart={() => showSetting(false)}
          onStrokeDrawn={(stroke) => setStrokes((previous) => [...previous, stroke])}
        />
        {isSettingShown ? (
          <SketchDrawingSettingBlockComponent
            initialColor={pen.color}
            initialSize={pen.size}
            onColorSelected={(color) => setPen((previous) => ({ ...previous, color }))}
            onSizeSelected={(size) => setPen((previous) => ({ ...previous, size }))}
          />
        ) : null}
      </ScreenBodyBlockComponent>
      <SketchDrawingFooterBlockComponent
        onSettingButtonPressed={() => showSetting(!isSettingShown)}
        onUndoButtonPressed={() => setStrokes((previous) => previous.slice(0, -1))}
        onClearButtonPressed={() => setStrokes([])}
      />
    </ScreenBlockComponent>
  );
}

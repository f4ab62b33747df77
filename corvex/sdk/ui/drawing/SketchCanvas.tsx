import { SketchPicture } from "kit/platform/files/SketchPicture";
import type { Sketch, Stroke } from "kit/platform/files/sketchTypes";
import { type Ref, useRef, useState } from "react";
import { type GestureResponderEvent, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  sketch: Ref<Sketch>;
  strokes: readonly Stroke[];
  pen: { color: string; size: number };
  onSketchCanvasStrokeStart: () => void;
  onStrokeDrawn: (stroke: Stroke) => void;
}

const pointOf = ({ nativeEvent: { locationX, locationY } }: GestureResponderEvent) =>
  `${locationX.toFixed(1)} ${locationY.toFixed(1)}`;

/** The drawing area. Each touch draws one stroke. */
export function SketchCanvas({ sketch, strokes, pen, onSketchCanvasStrokeStart, onStrokeDrawn }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [currentStroke, setCurrentStroke] = useState<Stroke | null>(null);
  // The path of the current stroke. It is in a ref, because move events may arrive faster than React renders.
  const path = useRef("");

  const onResponderGrant = (event: GestureResponderEvent) => {
    onSketchCanvasStrokeStart();
    const point = pointOf(event);
    // A line to the same point, so that a touch without a move draws a dot.
    path.current = `M${point}L${point}`;
    setCurrentStroke({ ...pen, path: path.current });
  };
  const onResponderMove = (event: GestureResponderEvent) => {
    path.current += `L${pointOf(event)}`;
    setCurrentStroke({ ...pen, path: path.current });
  };
  const finishStroke = () => {
    onStrokeDrawn({ ...pen, path: path.current });
    setCurrentStroke(null);
  };

  return (
    <View
      style={CustomStyle.getStyle("SKETCH_DRAWING_BLOCK_STYLE")}
      accessibilityLabel={Language.getText("SPOKEN_DRAWING_AREA_TEXT")}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={onResponderGrant}
      onResponderMove={onResponderMove}
      onResponderRelease={finishStroke}
      onResponderTerminate={finishStroke}
    >
      <SketchPicture ref={sketch} strokes={currentStroke ? [...strokes, currentStroke] : strokes} {...size} />
    </View>
  );
}

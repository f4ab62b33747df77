import type { Ref } from "react";

export interface Stroke {
  color: string;
  /** In points. */
  size: number;
  /** As in the `d` of an SVG path. */
  path: string;
}

export interface Sketch {
  /** The whole drawing on nothing, as the Base64 text of a PNG file. */
  toPng: () => Promise<string>;
}

export interface SketchPictureProps {
  ref: Ref<Sketch>;
  strokes: readonly Stroke[];
  /** In points. */
  width: number;
  height: number;
}

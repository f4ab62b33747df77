import type { Ref } from "react";

export interface Stroke {
  color: string;
  /** Width of the line, in points. */
  size: number;
  /** In the format of the `d` attribute of an SVG path. */
  path: string;
}

export interface Sketch {
  /** Resolves with the sketch as a PNG file with a transparent background, in Base64. */
  toPng: () => Promise<string>;
}

export interface SketchPictureProps {
  ref: Ref<Sketch>;
  strokes: readonly Stroke[];
  /** In points. */
  width: number;
  height: number;
}

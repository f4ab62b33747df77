/*
 * Shows the strokes as SVG, but draws them again on a canvas when the parent calls `toPng` through
 * `ref`. Color, width and round ends are set in both places and must stay alike, or the picture
 * differs from the screen.
 */
import { useImperativeHandle } from "react";
import type { SketchPictureProps } from "./sketchTypes";

/** Renders the strokes of a sketch. Browsers support SVG without a library. */
export function SketchPicture({ ref, strokes, width, height }: SketchPictureProps) {
  useImperativeHandle(ref, () => ({
    toPng: async () => {
      const canvas = document.createElement("canvas");
      const scale = window.devicePixelRatio;
      // At a pixel ratio of 2, a sketch of 300 × 200 becomes 600 × 400 pixels. The size must be
      // set before the context is configured, because changing it resets the context.
      Object.assign(canvas, { width: Math.round(width * scale), height: Math.round(height * scale) });
      const context = canvas.getContext("2d");
      if (!context) throw new Error("No PNG was created");
      context.scale(scale, scale);
      context.lineCap = context.lineJoin = "round";
      for (const { color, size, path } of strokes) {
        context.strokeStyle = color;
        context.lineWidth = size;
        context.stroke(new Path2D(path));
      }
      // Keeps only the base64 content after the comma of the data URL.
      const [, content = ""] = canvas.toDataURL("image/png").split(",");
      return content;
    },
  }));
  return (
    <svg width={width} height={height} aria-hidden style={{ display: "block", pointerEvents: "none" }}>
      {strokes.map(({ color, size, path }, index) => (
        <path
          key={index}
          d={path}
          stroke={color}
          strokeWidth={size}
          strokeLinecap="round"
          strokeLinejoin="round"
          fill="none"
        />
      ))}
    </svg>
  );
}

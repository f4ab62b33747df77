/*
 * Draws each stroke as an SVG path and gives the parent a `toPng` method through `ref`. The native
 * SVG view creates the picture from what it has rendered, and its callback settles the promise.
 */
import { useImperativeHandle, useRef } from "react";
import { Platform } from "react-native";
import Svg, { Path } from "react-native-svg";
import type { SketchPictureProps } from "./sketchTypes";

/** Renders the strokes of a sketch. */
export function SketchPicture({ ref, strokes, width, height }: SketchPictureProps) {
  const svg = useRef<Svg>(null);
  // Without a dependency list, the handle is renewed after each render, so `toPng` uses the
  // current size.
  useImperativeHandle(ref, () => ({
    toPng: () =>
      new Promise((resolve, reject) => {
        // Line breaks are removed from the encoded text, and an empty result counts as a failure.
        const onPngCreated = (picture: string) =>
          picture ? resolve(picture.replace(/\s/g, "")) : reject(new Error("No PNG was created"));
        // iPhones require the size. On Android, passing it would crop the sketch.
        svg.current?.toDataURL(onPngCreated, Platform.OS === "ios" ? { width, height } : undefined);
      }),
  }));
  return (
    <Svg ref={svg} width={width} height={height} pointerEvents="none">
      {strokes.map(({ color, size, path }, index) => (
        <Path
          key={index}
          d={path}
          stroke={color}
          strokeWidth={size}
          strokeLinecap="round"
          strokeLinejoin="round"
          fill="none"
        />
      ))}
    </Svg>
  );
}

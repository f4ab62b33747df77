/*
 * Plays a stream in a `video` element that fills the styled frame, cropped if needed. `isOnTop`
 * has no effect here.
 */
import { useEffect, useRef } from "react";
import { View } from "react-native";
import type { StreamViewProps } from "./streamViewTypes";

export function StreamView({ stream, isMirrored = false, style }: StreamViewProps) {
  const video = useRef<HTMLVideoElement>(null);
  // The stream is an object, so it is assigned to the mounted element, and again whenever it
  // changes.
  useEffect(() => {
    if (video.current) video.current.srcObject = stream;
  }, [stream]);
  return (
    <View style={style}>
      <video
        ref={video}
        autoPlay
        muted
        playsInline
        style={{
          width: "100%",
          height: "100%",
          objectFit: "cover",
          transform: isMirrored ? "scaleX(-1)" : undefined,
        }}
      />
    </View>
  );
}

/*
 * Renders a stream in the native `RTCView`, which takes a URL instead of the object; the cast
 * gives access to `toURL`.
 */
import { type MediaStream as PhoneStream, RTCView } from "react-native-webrtc";
import type { StreamViewProps } from "./streamViewTypes";

export const StreamView = ({ stream, isMirrored = false, isOnTop = false, style }: StreamViewProps) => (
  <RTCView
    streamURL={(stream as unknown as PhoneStream).toURL()}
    objectFit="cover"
    mirror={isMirrored}
    zOrder={isOnTop ? 1 : 0}
    style={style}
  />
);

import { VideoView as PlayerView, type VideoViewProps } from "expo-video";
import type { ComponentType } from "react";

/** Shows what a player plays. The library's types for browsers want a player that it never hands out. */
export const VideoView = PlayerView as ComponentType<VideoViewProps>;

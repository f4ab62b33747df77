import { VideoView as PlayerView, type VideoViewProps } from "expo-video";
import type { ComponentType } from "react";

/** Renders the video of a player. The cast is needed because the library's types for browsers expect another player. */
export const VideoView = PlayerView as ComponentType<VideoViewProps>;

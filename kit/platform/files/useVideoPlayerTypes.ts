/*
 * Describes a hook that turns a source and an optional setup callback into a player.
 */
import type { VideoPlayer, VideoSource } from "expo-video";

export type UseVideoPlayer = (source: VideoSource, setup?: (player: VideoPlayer) => void) => VideoPlayer;

/*
 * Hands on the library's hook unchanged, under the signature that browsers share.
 */
import { useVideoPlayer as usePlayer } from "expo-video";
import type { UseVideoPlayer } from "./useVideoPlayerTypes";

export const useVideoPlayer: UseVideoPlayer = usePlayer;

import { useVideoPlayer as usePlayer, type VideoPlayer } from "expo-video";
import { useEffect } from "react";
import type { UseVideoPlayer } from "./useVideoPlayerTypes";

/** Replaces the library's `play`, which neither handles rejected playback nor reloads a video after an error. */
function patchPlay(player: VideoPlayer) {
  const { _mountedVideos: videos } = player as unknown as { _mountedVideos: Set<HTMLVideoElement> };
  player.play = () => {
    for (const video of videos) {
      if (video.error) video.load();
      video.play().catch(() => video.pause());
    }
  };
}

/** In browsers, the library's player emits `timeUpdate` events even after the unmount, unless the interval is 0. */
export const useVideoPlayer: UseVideoPlayer = (source, setup) => {
  const player = usePlayer(source, (newPlayer) => {
    patchPlay(newPlayer);
    setup?.(newPlayer);
  });
  useEffect(
    () => () => {
      player.timeUpdateEventInterval = 0;
    },
    [player],
  );
  return player;
};

import { useVideoPlayer as usePlayer, type VideoPlayer } from "expo-video";
import { useEffect } from "react";
import type { UseVideoPlayer } from "./useVideoPlayerTypes";

/** The library neither notices that a browser cannot begin, nor asks again for what did not arrive. */
function handlePlay(player: VideoPlayer) {
  const { _mountedVideos: videos } = player as unknown as { _mountedVideos: Set<HTMLVideoElement> };
  player.play = () => {
    for (const video of videos) {
      if (video.error) video.load();
      video.play().catch(() => video.pause());
    }
  };
}

/** A browser's player goes on reporting its position when nobody shows it any more. */
export const useVideoPlayer: UseVideoPlayer = (source, setup) => {
  const player = usePlayer(source, (created) => {
    handlePlay(created);
    setup?.(created);
  });
  useEffect(
    () => () => {
      player.timeUpdateEventInterval = 0;
    },
    [player],
  );
  return player;
};

import { useVideoPlayer as usePlayer } from "expo-video";
import { useEffect } from "react";
import type { UseVideoPlayer } from "./useVideoPlayerTypes";

/** A browser's player goes on reporting its position when nobody shows it any more. */
export const useVideoPlayer: UseVideoPlayer = (source, setup) => {
  const player = usePlayer(source, setup);
  useEffect(
    () => () => {
      player.timeUpdateEventInterval = 0;
    },
    [player],
  );
  return player;
};

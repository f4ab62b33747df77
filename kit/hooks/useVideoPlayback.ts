import { useEvent, useEventListener } from "expo";
import type { VideoPlayer } from "expo-video";
import { useEffect, useState } from "react";
import { useShown } from "../layers/places";
import { useVideoPlayer } from "../platform/files/useVideoPlayer";

export interface VideoPlayback {
  player: VideoPlayer;
  playing: boolean;
  /** In seconds, like `duration`, which is 0 until it is known. */
  currentTime: number;
  duration: number;
}

const rewind = (player: VideoPlayer) => {
  player.pause();
  player.currentTime = 0;
};

/** One video from the device or the network, paused until it is told to play; at its end it rewinds. */
export function useVideoPlayback(uri: string | null): VideoPlayback {
  const player = useVideoPlayer(uri ? { uri } : null, (created) => {
    created.timeUpdateEventInterval = 0.25;
  });
  const [currentTime, setCurrentTime] = useState(0);
  const [duration, setDuration] = useState(0);
  const { isPlaying } = useEvent(player, "playingChange", { isPlaying: player.playing });
  // Browsers report no load and take some recordings for endless.
  const takeDuration = (seconds: number) => setDuration(Number.isFinite(seconds) ? seconds : 0);
  useEventListener(player, "sourceLoad", (event) => takeDuration(event.duration));
  useEventListener(player, "timeUpdate", (event) => {
    setCurrentTime(event.currentTime);
    takeDuration(player.duration);
  });
  useEventListener(player, "playToEnd", () => {
    rewind(player);
    setCurrentTime(0);
  });
  const isShown = useShown();
  useEffect(() => {
    // Nobody wants to hear it behind a call.
    if (!isShown) player.pause();
  }, [player, isShown]);
  return { player, playing: isPlaying, currentTime, duration };
}

import type { VideoPlayer } from "expo-video";
import { useEffect, useEffectEvent, useState } from "react";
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

/**
 * One video from the device or the network, paused until it is told to play; at its end it rewinds. Another one
 * that takes its place while it plays goes on.
 */
export function useVideoPlayback(uri: string | null): VideoPlayback {
  const player = useVideoPlayer(uri ? { uri } : null, (created) => {
    created.timeUpdateEventInterval = 0.25;
  });
  const [playing, setPlaying] = useState(false);
  const [currentTime, setCurrentTime] = useState(0);
  const [duration, setDuration] = useState(0);
  const isShown = useShown();

  const goOn = useEffectEvent(() => {
    if (playing && uri) player.play();
  });
  useEffect(() => {
    // Each video has a player of its own, which is at rest and says nothing of it.
    setPlaying(false);
    setCurrentTime(0);
    setDuration(0);
    // Browsers report no load and take some recordings for endless.
    const takeDuration = (seconds: number) => setDuration(Number.isFinite(seconds) ? seconds : 0);
    const listeners = [
      player.addListener("playingChange", ({ isPlaying }) => setPlaying(isPlaying)),
      player.addListener("sourceLoad", (event) => takeDuration(event.duration)),
      player.addListener("timeUpdate", (event) => {
        setCurrentTime(event.currentTime);
        takeDuration(player.duration);
      }),
      player.addListener("playToEnd", () => {
        rewind(player);
        setCurrentTime(0);
      }),
    ];
    goOn();
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [player]);

  useEffect(() => {
    // Nobody wants to hear it behind a call.
    if (!isShown) player.pause();
  }, [player, isShown]);
  return { player, playing, currentTime, duration };
}

import type { VideoPlayer } from "expo-video";
import { useEffect, useEffectEvent, useState } from "react";
import { useIsShown } from "../layers/stackingOrder";
import { useVideoPlayer } from "../platform/files/useVideoPlayer";

export interface VideoPlayback {
  player: VideoPlayer;
  playing: boolean;
  /** Seconds. */
  currentTime: number;
  /** Seconds; 0 until the video is loaded. */
  duration: number;
}

const rewind = (player: VideoPlayer) => {
  player.pause();
  player.currentTime = 0;
};

/**
 * Plays a video from the device or the network. It is paused at first and rewinds at its end. If `uri` changes during
 * playback, the new video plays at once.
 */
export function useVideoPlayback(uri: string | null): VideoPlayback {
  const player = useVideoPlayer(uri ? { uri } : null, (newPlayer) => {
    newPlayer.timeUpdateEventInterval = 0.25;
  });
  const [playing, setPlaying] = useState(false);
  const [currentTime, setCurrentTime] = useState(0);
  const [duration, setDuration] = useState(0);
  const isShown = useIsShown();

  const resumePlayback = useEffectEvent(() => {
    if (playing && uri) player.play();
  });
  useEffect(() => {
    // Each video has its own player. A new player is paused, but emits no event for that, so the state is reset here.
    setPlaying(false);
    setCurrentTime(0);
    setDuration(0);
    // Browsers emit no `sourceLoad`, and report an infinite duration for some recordings.
    const updateDuration = (seconds: number) => setDuration(Number.isFinite(seconds) ? seconds : 0);
    const listeners = [
      player.addListener("playingChange", ({ isPlaying }) => setPlaying(isPlaying)),
      player.addListener("sourceLoad", (event) => updateDuration(event.duration)),
      player.addListener("timeUpdate", (event) => {
        setCurrentTime(event.currentTime);
        updateDuration(player.duration);
      }),
      player.addListener("playToEnd", () => {
        rewind(player);
        setCurrentTime(0);
      }),
    ];
    resumePlayback();
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [player]);

  useEffect(() => {
    // Pauses the video when its screen or layer is covered, for example by a call.
    if (!isShown) player.pause();
  }, [player, isShown]);
  return { player, playing, currentTime, duration };
}

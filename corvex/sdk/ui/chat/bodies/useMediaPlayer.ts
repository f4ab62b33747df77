import { useSnapshot } from "kit/hooks/useSnapshot";
import { useVideoPlayback } from "kit/hooks/useVideoPlayback";
import { callLock } from "kit/platform/call/callLock";
import { useEffect } from "react";
import { useExclusiveMedia } from "../useExclusiveMedia";

/** Plays the sound or video of a message. Pauses during calls and when another player or the voice recorder starts. */
export function useMediaPlayer(url: string, messageKey: string) {
  const playback = useVideoPlayback(url);
  const { player, playing } = playback;
  const stopOthers = useExclusiveMedia(messageKey, () => player.pause());
  const isPhoneInUse = useSnapshot(callLock, ({ owner }) => owner !== null);
  useEffect(() => {
    if (isPhoneInUse) player.pause();
  }, [player, isPhoneInUse]);

  const onTogglePlayState = () => {
    if (playing) {
      player.pause();
    } else if (!isPhoneInUse) {
      stopOthers();
      player.play();
    }
  };
  return { ...playback, playableDuration: Math.max(0, player.bufferedPosition), onTogglePlayState };
}

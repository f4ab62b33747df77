import { useSnapshot } from "kit/hooks/useSnapshot";
import { useVideoPlayback } from "kit/hooks/useVideoPlayback";
import { phoneInUse } from "kit/platform/call/phoneInUse";
import { useEffect } from "react";
import { useExclusiveMedia } from "../useExclusiveMedia";

/** Plays the sound or video of a message. Pauses during calls and when another player or the voice recorder starts. */
export function useMediaPlayer(url: string, messageKey: string) {
  const playback = useVideoPlayback(url);
  const { player, playing } = playback;
  const stopOthers = useExclusiveMedia(messageKey, () => player.pause());
  const isCalling = useSnapshot(phoneInUse, ({ owner }) => owner !== null);
  useEffect(() => {
    if (isCalling) player.pause();
  }, [player, isCalling]);

  const onTogglePlayState = () => {
    if (playing) {
      player.pause();
    } else if (!isCalling) {
      stopOthers();
      player.play();
    }
  };
  return { ...playback, playableDuration: Math.max(0, player.bufferedPosition), onTogglePlayState };
}

import { useSnapshot } from "kit/hooks/useSnapshot";
import { useVideoPlayback } from "kit/hooks/useVideoPlayback";
import { phoneInUse } from "kit/platform/call/phoneInUse";
import { useEffect } from "react";
import { useMediaNotice } from "../useMediaNotice";

/** Plays the file of a message, as the only one of the chat, and never into a call. */
export function useMediaPlayer(url: string, messageKey: string) {
  const playback = useVideoPlayback(url);
  const { player, playing } = playback;
  const tellOthers = useMediaNotice(messageKey, () => player.pause());
  const isCalling = useSnapshot(phoneInUse, ({ owner }) => owner !== null);
  useEffect(() => {
    if (isCalling) player.pause();
  }, [player, isCalling]);

  const onTogglePlayState = () => {
    if (playing) {
      player.pause();
    } else if (!isCalling) {
      tellOthers();
      player.play();
    }
  };
  return { ...playback, playableDuration: Math.max(0, player.bufferedPosition), onTogglePlayState };
}

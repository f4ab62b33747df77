import { VideoView } from "kit/platform/files/VideoView";
import { useEffect, useEffectEvent, useState } from "react";
import type { ChatFile } from "../../../core/records/chat";
import { PlayerControls } from "./PlayerControls";
import { useMediaPlayer } from "./useMediaPlayer";

interface Props {
  audioFile: ChatFile;
  messageKey: string;
}

/**
 * A sound file. Phones allow only a few players at a time, so the player is created when the user presses the play
 * button. If the duration of the file is unknown, the player is created at once to determine it.
 */
export function MessageAudioBlockComponent({ audioFile, messageKey }: Props) {
  const { name, duration = 0 } = audioFile;
  const [isPlayed, setIsPlayed] = useState(false);
  if (isPlayed || !duration) {
    return <AudioPlayer audioFile={audioFile} messageKey={messageKey} shouldAutoplay={isPlayed} />;
  }
  return (
    <PlayerControls
      look="MESSAGE_TYPE_MEDIA_FILE_AUDIO"
      name={name}
      playing={false}
      currentTime={0}
      playableDuration={0}
      duration={duration}
      onTogglePlayState={() => setIsPlayed(true)}
    />
  );
}

function AudioPlayer({ audioFile, messageKey, shouldAutoplay }: Props & { shouldAutoplay: boolean }) {
  const { player, ...playback } = useMediaPlayer(audioFile.url, messageKey);
  const startPlaying = useEffectEvent(playback.onTogglePlayState);
  useEffect(() => {
    if (shouldAutoplay) startPlaying();
  }, [shouldAutoplay]);
  return (
    <>
      <PlayerControls
        look="MESSAGE_TYPE_MEDIA_FILE_AUDIO"
        {...playback}
        name={audioFile.name}
        duration={playback.duration || (audioFile.duration ?? 0)}
      />
      {/* In browsers, a player works only while a view is mounted for it. */}
      <VideoView player={player} nativeControls={false} style={{ width: 0, height: 0 }} />
    </>
  );
}

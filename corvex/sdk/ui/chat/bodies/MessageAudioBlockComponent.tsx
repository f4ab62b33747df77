import { VideoView } from "kit/platform/files/VideoView";
import { useEffect, useEffectEvent, useState } from "react";
import type { ChatFile } from "../../../core/records/chat";
import { PlayerControls } from "./PlayerControls";
import { useMediaPlayer } from "./useMediaPlayer";

interface Props {
  audioFile: ChatFile;
  messageKey: string;
}

/** Phones have few media players, so one is created only when the sound is first played, if its length is known. */
export function MessageAudioBlockComponent({ audioFile, messageKey }: Props) {
  const { name, duration = 0 } = audioFile;
  const [isPlayed, play] = useState(false);
  if (isPlayed || !duration) {
    return <AudioPlayer audioFile={audioFile} messageKey={messageKey} playsAtOnce={isPlayed} />;
  }
  return (
    <PlayerControls
      look="MESSAGE_TYPE_MEDIA_FILE_AUDIO"
      name={name}
      playing={false}
      currentTime={0}
      playableDuration={0}
      duration={duration}
      onTogglePlayState={() => play(true)}
    />
  );
}

function AudioPlayer({ audioFile, messageKey, playsAtOnce }: Props & { playsAtOnce: boolean }) {
  const { player, ...playback } = useMediaPlayer(audioFile.url, messageKey);
  const begin = useEffectEvent(playback.onTogglePlayState);
  useEffect(() => {
    if (playsAtOnce) begin();
  }, [playsAtOnce]);
  return (
    <>
      <PlayerControls
        look="MESSAGE_TYPE_MEDIA_FILE_AUDIO"
        {...playback}
        name={audioFile.name}
        duration={playback.duration || (audioFile.duration ?? 0)}
      />
      {/* Browsers play only what is shown. */}
      <VideoView player={player} nativeControls={false} style={{ width: 0, height: 0 }} />
    </>
  );
}

import { useFocusEffect } from "@react-navigation/native";
import { useEventListener } from "expo";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { callLock } from "kit/platform/call/callLock";
import { useVideoPlayer } from "kit/platform/files/useVideoPlayer";
import { VideoView } from "kit/platform/files/VideoView";
import { useEffect } from "react";
import type { PastCall } from "../../../api/records/call";
import type { Recordings } from "./Recordings";

/** The invisible player for the recordings of a screen. */
export function RecordingSound({ recordings }: { recordings: Recordings }) {
  useFocusEffect(recordings.focusEffect);
  const current = useSnapshot(recordings, (state) => state.current);
  return current ? <Sound key={current.id} call={current} recordings={recordings} /> : null;
}

function Sound({ call, recordings }: { call: PastCall; recordings: Recordings }) {
  const player = useVideoPlayer({ uri: call.recording ?? "" }, (newPlayer) => {
    newPlayer.timeUpdateEventInterval = 0.25;
  });
  const isPhoneInUse = useSnapshot(callLock, ({ owner }) => owner !== null);
  useEventListener(player, "playingChange", ({ isPlaying }) => recordings.onPlayingChanged(call, isPlaying));
  useEventListener(player, "timeUpdate", ({ currentTime }) => {
    recordings.onProgress(call, currentTime);
    // Stores the duration that the player reports, in case `measureDuration` has failed.
    recordings.setDuration(call, player.duration);
  });
  useEventListener(player, "playToEnd", () => recordings.stop());

  useEffect(() => recordings.attach(player), [player, recordings]);
  useEffect(() => {
    // Pauses the recording during a call. Otherwise, the other side would hear it, and on iPhones the player would take
    // the microphone from the call.
    if (isPhoneInUse) recordings.pause();
  }, [isPhoneInUse, recordings]);

  return <VideoView player={player} nativeControls={false} style={{ width: 0, height: 0 }} />;
}

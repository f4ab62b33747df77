import { useFocusEffect } from "@react-navigation/native";
import { useEventListener } from "expo";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { phoneInUse } from "kit/platform/call/phoneInUse";
import { useVideoPlayer } from "kit/platform/files/useVideoPlayer";
import { VideoView } from "kit/platform/files/VideoView";
import { useEffect } from "react";
import type { PastCall } from "../../../api/records/call";
import type { Recordings } from "./Recordings";

/** Makes the recordings of a screen heard, and shows nothing. */
export function RecordingSound({ recordings }: { recordings: Recordings }) {
  useFocusEffect(recordings.enter);
  const current = useSnapshot(recordings, (state) => state.current);
  return current ? <Sound key={current.id} call={current} recordings={recordings} /> : null;
}

function Sound({ call, recordings }: { call: PastCall; recordings: Recordings }) {
  const player = useVideoPlayer({ uri: call.recording ?? "" }, (created) => {
    created.timeUpdateEventInterval = 0.25;
  });
  const isPhoneInUse = useSnapshot(phoneInUse, ({ owner }) => owner !== null);
  useEventListener(player, "playingChange", ({ isPlaying }) => recordings.onPlayingChanged(call, isPlaying));
  useEventListener(player, "timeUpdate", ({ currentTime }) => {
    recordings.onProgress(call, currentTime);
    // It could not be measured if it was out of reach before.
    recordings.onLength(call, player.duration);
  });
  useEventListener(player, "playToEnd", () => recordings.stop());

  useEffect(() => recordings.attach(player), [player, recordings]);
  useEffect(() => {
    // It would be heard by the other side, and take the microphone on iPhones.
    if (isPhoneInUse) recordings.pause();
  }, [isPhoneInUse, recordings]);

  return <VideoView player={player} nativeControls={false} style={{ width: 0, height: 0 }} />;
}

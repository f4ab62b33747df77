/*
 * Connects one call's playback controls to the shared `Recordings`: state is read from it by call
 * id, and pausing goes to it directly, while the owner decides what Play does.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { type ComponentProps, useEffect } from "react";
import type { PastCall } from "../../../api/records/call";
import { VideoControls } from "../../../common/VideoControls";
import type { Recordings } from "./Recordings";

interface Props extends Pick<ComponentProps<typeof VideoControls>, "look"> {
  call: PastCall;
  recordings: Recordings;
  onPlayButtonPressed: () => void;
}

/** The playback controls for a call's recording. Renders nothing if the call was not recorded. */
export function RecordingControls({ look, call, recordings, onPlayButtonPressed }: Props) {
  // `playing` belongs to the current recording, so the id is compared to keep the other rows from
  // showing Pause.
  const playing = useSnapshot(recordings, (state) => state.playing && state.current?.id === call.id);
  const currentTime = useSnapshot(recordings, ({ positions }) => positions[call.id] ?? 0);
  const duration = useSnapshot(recordings, ({ durations }) => durations[call.id] ?? 0);
  // Stands before the return for unrecorded calls, because hooks must run in the same order on
  // every render. `measureDuration` therefore receives those calls too.
  useEffect(() => recordings.measureDuration(call), [recordings, call]);
  if (!call.recording) return null;
  const player = { play: onPlayButtonPressed, pause: () => recordings.pause() };
  return (
    <VideoControls
      look={look}
      player={player}
      playing={playing}
      currentTime={currentTime}
      duration={duration}
    />
  );
}

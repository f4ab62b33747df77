import type { PickedFile } from "./pickedFile";

interface SoundRecorder {
  /** Rejects with a `PermissionRefusedError` when the agent keeps the microphone closed. */
  start: () => Promise<void>;
  /** Answers the recording, in a form that phones and browsers can play. */
  stop: () => Promise<PickedFile>;
}

/** Records one voice note after the other. Whatever still runs when the component goes is dropped. */
export type UseSoundRecorder = () => SoundRecorder;

import type { PickedFile } from "./pickedFile";

interface SoundRecorder {
  /** Rejects with a `PermissionRefusedError` if the microphone permission is denied. */
  start: () => Promise<void>;
  /** Resolves with the recording, in a format that phones and browsers can play. */
  stop: () => Promise<PickedFile>;
}

/** Records voice notes, one at a time. A recording that still runs when the component unmounts is discarded. */
export type UseSoundRecorder = () => SoundRecorder;

import type { CallNotice } from "./backgroundCallTypes";

export interface CallAudio {
  /**
   * Routes sound as for a telephone call. Answers how to end that: call audio goes on until everybody who started it
   * has ended it. A call brings the notice that Android shows while it goes on behind other applications, and keeps
   * the screen on.
   */
  start(notice?: CallNotice): () => void;
  /** Whether the sound can be sent from the ear to the loudspeaker. */
  readonly hasLoudspeaker: boolean;
  /** Off leaves the sound where the phone would have it: in a headset, or at the ear. Ends with call audio. */
  setLoudspeaker(on: boolean): void;
  isHeadsetPluggedIn(): Promise<boolean>;
  /** Tells of every wired headset that is plugged in or out while call audio runs; returns what ends it. */
  onHeadsetChange(listener: (pluggedIn: boolean) => void): () => void;
}

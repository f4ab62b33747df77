export interface CallAudio {
  /** Routes sound as for a telephone call and keeps the phone awake. */
  start(): void;
  stop(): void;
  isHeadsetPluggedIn(): Promise<boolean>;
  /** Tells of every wired headset that is plugged in or out while call audio runs; returns what ends it. */
  onHeadsetChange(listener: (pluggedIn: boolean) => void): () => void;
}

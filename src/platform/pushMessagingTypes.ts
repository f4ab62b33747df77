export interface PushMessaging {
  /** Rejects when the agent does not allow notices. */
  requestPermission(): Promise<void>;
  /** What senders of notices know this device by. */
  getToken(): Promise<string>;
  /** The text that the notice opened last carries; null without one. Each notice is handed out once. */
  takeOpenedNotice(): string | null;
  /** Tells of a notice opened while the application runs; answers how to stop listening. */
  onNoticeOpened(listener: () => void): () => void;
}

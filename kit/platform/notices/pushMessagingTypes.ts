import type { StyleProp, TextStyle, ViewStyle } from "react-native";

/** The card that a browser shows a notice on. */
export interface NoticeStyles {
  notice: StyleProp<ViewStyle>;
  title: StyleProp<TextStyle>;
  body: StyleProp<TextStyle>;
}

export interface PushMessaging {
  /**
   * Rejects when the agent does not allow notices.
   *
   * @param eventsUrl where browsers hear of notices; phones have a service of their own
   */
  requestPermission(eventsUrl: string): Promise<void>;
  /** What senders of notices know this device by. */
  getToken(): Promise<string>;
  /** The text that the notice opened last carries; null without one. Each notice is handed out once. */
  takeOpenedNotice(): string | null;
  /** Tells of a notice opened while the application runs; answers how to stop listening. */
  onNoticeOpened(listener: () => void): () => void;
}

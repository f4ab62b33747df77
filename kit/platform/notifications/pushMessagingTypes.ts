import type { StyleProp, TextStyle, ViewStyle } from "react-native";

/** The styles of a simulated notification in browsers. */
export interface NotificationStyles {
  notice: StyleProp<ViewStyle>;
  title: StyleProp<TextStyle>;
  body: StyleProp<TextStyle>;
}

export interface PushMessaging {
  /**
   * Rejects if the user denies notifications.
   *
   * @param eventsUrl the source of simulated notifications in browsers; not used on phones
   */
  requestPermission(eventsUrl: string): Promise<void>;
  /** Resolves with the push token of this device. */
  getToken(): Promise<string>;
  /** Returns the data of the notification that was opened last, or null. Each notification is returned only once. */
  takeOpenedNotification(): string | null;
  /** Notifies when a notification is opened while the application runs. Returns a function that unsubscribes. */
  onNotificationOpened(listener: () => void): () => void;
}

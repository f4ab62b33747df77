import { pushMessaging } from "kit/platform/notifications/pushMessaging";
import { settings } from "../settings";

/** The data of a push notification: untrusted input. */
export interface PushNotificationData {
  /** Only set in notifications about chat messages. */
  appId?: unknown;
  type?: unknown;
  job?: { id?: unknown } | null;
  withdraw_request?: { id?: unknown } | null;
}

/** Gets the push token and reads opened notifications. Adds no listener before `subscribe`. */
export class PushNotificationManager {
  private stopListening: (() => void) | null = null;

  /** Requests the permission for notifications, then the push token of this device. */
  async init(): Promise<string> {
    await this.requestPermissions();
    return this.getToken();
  }

  requestPermissions(): Promise<void> {
    return pushMessaging.requestPermission(settings.eventsUrl);
  }

  async getToken(): Promise<string> {
    const token = await pushMessaging.getToken();
    if (!token) throw new Error("Token is empty");
    return token;
  }

  /** The data of the notification that the agent has opened. Rejects if it is invalid, missing or was read before. */
  async getInitialNotification(): Promise<PushNotificationData> {
    const text = pushMessaging.takeOpenedNotification();
    if (text === null) throw new Error("No initial notification");
    const data: unknown = JSON.parse(text);
    if (typeof data !== "object" || !data) throw new Error("No notification data");
    return data;
  }

  /** Runs the listener whenever the agent opens a notification. Replaces the previous listener. */
  subscribe(onNotificationOpened: () => void) {
    this.clear();
    this.stopListening = pushMessaging.onNotificationOpened(onNotificationOpened);
  }

  clear() {
    this.stopListening?.();
    this.stopListening = null;
  }
}

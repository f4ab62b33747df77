import { pushMessaging } from "kit/platform/notices/pushMessaging";
import { settings } from "../settings";

/** What a notice tells the application; everything in it is outside input. */
export interface PushNotificationData {
  /** Set when a chat message is announced. */
  appId?: unknown;
  type?: unknown;
  job?: { id?: unknown } | null;
  withdraw_request?: { id?: unknown } | null;
}

/** The way to push messaging. A manager listens to nothing until it is told to. */
export class PushNotificationManager {
  private stopListening: (() => void) | null = null;

  /** Asks for the agent's permission, then for the token that the device is known by. */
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

  /** What the notice that the agent opened carries, once; rejects when there is none or it cannot be read. */
  async getInitialNotification(): Promise<PushNotificationData> {
    const text = pushMessaging.takeOpenedNotice();
    if (text === null) throw new Error("No initial notification");
    const data: unknown = JSON.parse(text);
    if (typeof data !== "object" || !data) throw new Error("No notification data");
    return data;
  }

  /** Calls back whenever the agent opens a notice while the application runs. */
  subscribe(onNotificationOpened: () => void) {
    this.clear();
    this.stopListening = pushMessaging.onNoticeOpened(onNotificationOpened);
  }

  clear() {
    this.stopListening?.();
    this.stopListening = null;
  }
}

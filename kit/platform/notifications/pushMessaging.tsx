import * as Notifications from "expo-notifications";
import type { NotificationStyles, PushMessaging } from "./pushMessagingTypes";

export const notificationChannel = "Kestrel";

Notifications.setNotificationHandler({
  async handleNotification({ request: { content } }) {
    // A message without title and text is only for the application, so no notification is shown.
    const hasText = Boolean(content.title || content.body);
    return {
      shouldShowBanner: hasText,
      shouldShowList: hasText,
      shouldPlaySound: hasText,
      shouldSetBadge: false,
    };
  },
});

export const pushMessaging: PushMessaging = {
  async requestPermission() {
    // Android does not show the permission dialog before a notification channel exists.
    await Notifications.setNotificationChannelAsync(notificationChannel, {
      name: notificationChannel,
      description: "Kestrel channel",
      importance: Notifications.AndroidImportance.MAX,
    });
    const { granted } = await Notifications.requestPermissionsAsync();
    if (!granted) throw new Error("The notification permission is denied");
  },

  async getToken() {
    const { data } = await Notifications.getDevicePushTokenAsync();
    return String(data ?? "");
  },

  takeOpenedNotification() {
    const response = Notifications.getLastNotificationResponse();
    if (!response) return null;
    Notifications.clearLastNotificationResponse();
    const { content, trigger } = response.notification.request;
    // On iPhones, the data that the server has added to a push message is in the payload, not in the content.
    const payload = trigger && "payload" in trigger ? trigger.payload : null;
    const text = (payload ?? content.data)?.data;
    return typeof text === "string" ? text : null;
  },

  onNotificationOpened(listener) {
    const subscription = Notifications.addNotificationResponseReceivedListener(() => listener());
    return () => subscription.remove();
  },
};

/** Phones show notifications by themselves. */
export const NotificationHost = (_props: { styles: NotificationStyles }) => null;

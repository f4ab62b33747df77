import * as Notifications from "expo-notifications";
import type { NoticeStyles, PushMessaging } from "./pushMessagingTypes";

export const noticeChannel = "Kestrel";

Notifications.setNotificationHandler({
  async handleNotification({ request: { content } }) {
    // Messages without a text are for the application, not for the user.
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
    // Android shows the permission dialog only once there is a channel.
    await Notifications.setNotificationChannelAsync(noticeChannel, {
      name: noticeChannel,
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

  takeOpenedNotice() {
    const response = Notifications.getLastNotificationResponse();
    if (!response) return null;
    Notifications.clearLastNotificationResponse();
    const { content, trigger } = response.notification.request;
    // On iPhones, the sender's own data is in the payload, not in the content.
    const payload = trigger && "payload" in trigger ? trigger.payload : null;
    const text = (payload ?? content.data)?.data;
    return typeof text === "string" ? text : null;
  },

  onNoticeOpened(listener) {
    const subscription = Notifications.addNotificationResponseReceivedListener(() => listener());
    return () => subscription.remove();
  },
};

/** Phones show notifications by themselves. */
export const NoticeHost = (_props: { styles: NoticeStyles }) => null;

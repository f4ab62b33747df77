import * as Notifications from "expo-notifications";
import * as TaskManager from "expo-task-manager";
import { AppState } from "react-native";
import type { NotifyOfBackgroundMessages } from "./backgroundMessagesTypes";
import { notificationChannel } from "./pushMessaging";

// Push messages without a notification also reach the closed application: the phone then runs this file without any
// screen. Chat messages are sent like this, and this file shows a notification with their sender and text.

const taskName = "KESTREL_BACKGROUND_MESSAGES";

export const notifyOfBackgroundMessages: NotifyOfBackgroundMessages = (title) => {
  TaskManager.defineTask<Notifications.NotificationTaskPayload>(taskName, async ({ data: message }) => {
    // The phone itself shows the notification of a message that has one.
    if (AppState.currentState === "active" || !("data" in message) || message.notification) return;
    const { dataString, ...data } = message.data;
    if (!data.pushMessage) return;
    await Notifications.scheduleNotificationAsync({
      content: {
        title,
        body: `${data.pushFrom}: ${data.pushMessage}`,
        data: { data: JSON.stringify(data) },
        priority: Notifications.AndroidNotificationPriority.HIGH,
        autoDismiss: true,
      },
      trigger: { channelId: notificationChannel },
    }).catch(() => {});
  });

  Notifications.registerTaskAsync(taskName).catch(() => {
    // The iPhone simulator has no push messages.
  });
};

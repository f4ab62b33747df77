import * as Notifications from "expo-notifications";
import * as TaskManager from "expo-task-manager";
import { AppState } from "react-native";
import type { NotifyOfBackgroundMessages } from "./backgroundMessagesTypes";
import { notificationChannel } from "./pushMessaging";

// Chat messages are sent as push messages without a notification. When such a message arrives in the background, the
// phone runs this file, even if the application is closed. The task below then shows a notification with the sender and
// the text.

const taskName = "KESTREL_BACKGROUND_MESSAGES";

export const notifyOfBackgroundMessages: NotifyOfBackgroundMessages = (title) => {
  TaskManager.defineTask<Notifications.NotificationTaskPayload>(taskName, async ({ data: message }) => {
    // If a message contains a notification, the phone shows it by itself.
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

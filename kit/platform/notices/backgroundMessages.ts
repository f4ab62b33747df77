import * as Notifications from "expo-notifications";
import * as TaskManager from "expo-task-manager";
import { AppState } from "react-native";
import type { AnnounceBackgroundMessages } from "./backgroundMessagesTypes";
import { noticeChannel } from "./pushMessaging";

// Messages that carry no text of their own reach the application even while it is closed; the phone then runs
// this file without any screen. Chat messages come this way, and the agent is told who writes what.

const taskName = "KESTREL_BACKGROUND_MESSAGES";

export const announceBackgroundMessages: AnnounceBackgroundMessages = (title) => {
  TaskManager.defineTask<Notifications.NotificationTaskPayload>(taskName, async ({ data: message }) => {
    // The phone shows a notice with a text by itself.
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
      trigger: { channelId: noticeChannel },
    }).catch(() => {});
  });

  Notifications.registerTaskAsync(taskName).catch(() => {
    // The simulator of an iPhone has no push messaging.
  });
};

/*
 * Lists the agent's notifications page by page and marks them as read. Pressing one tells the
 * server, updates its row and opens it, all without waiting for the reply. The header button asks
 * for confirmation, then marks all of them on the server and loads the list again.
 */
import { usePagedList } from "kit/hooks/usePagedList";
import { Image, View } from "react-native";
import { getNotifications, readAllNotifications, readNotification } from "../../../api/notifications";
import type { Notification } from "../../../api/records/notification";
import { BackHeader } from "../../../common/BackHeader";
import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useTexts } from "../../../languages/useTexts";
import { useOpenNotification } from "../../../navigation/useOpenNotification";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { NotificationList } from "./NotificationList";

/** The list of all notifications that the agent has received. */
export function NotificationHistoryScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const openNotification = useOpenNotification();
  const { showError, confirm } = useAlerts();
  const token = useToken();
  const list = usePagedList(
    async (page) => (await getNotifications(token, { page, limit: 10 })).notifications,
  );
  const { change } = list;

  const onNotificationPressed = (notification: Notification) => {
    // Sent in the background. If it fails, the notification is shown as unread on the next visit.
    readNotification(token, notification.id).catch(() => {});
    // Whole seconds, like sent_at: 1700000000600 ms becomes 1700000001. Any value but 0 takes the
    // row out of bold.
    const seen_at = Math.round(Date.now() / 1000);
    // The pressed row is replaced by a copy and the others are passed on as they are. This changes
    // the list on screen without another request.
    change((rows) => rows.map((row) => (row.id === notification.id ? { ...row, seen_at } : row)));
    openNotification(notification);
  };

  const { run: seenAllNotification } = useAction(
    async () => {
      // The refresh waits for the reply, so that it fetches rows already marked. If the request
      // fails, the refresh is skipped, the list stays as it is and onError shows the message.
      await readAllNotifications(token);
      list.refresh();
    },
    {
      loading: { look: "TELESALE_NOTIFICATION_HISTORY", text: texts.LOADING_TEXT },
      onError: () => showError(texts.TELESALE_NOTIFICATION_HISTORY_MARK_AS_SEEN_ERROR_TEXT),
    },
  );

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_NOTIFICATION_HISTORY"
        title={texts.TELESALE_NOTIFICATION_HISTORY_TITLE_TEXT}
        rightButton={
          <Image
            source={theme.IMAGE_BOX_CHECKED}
            style={theme.TELESALE_NOTIFICATION_HISTORY_HEADER_RIGHT_BUTTON_IMAGE_STYLE}
          />
        }
        rightButtonLabel={texts.SPOKEN_READ_ALL_TEXT}
        onRightButtonPressed={() =>
          confirm(texts.TELESALE_NOTIFICATION_HISTORY_CONFIRMATION_TITLE_TEXT, seenAllNotification)
        }
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <NotificationList list={list} onNotificationPressed={onNotificationPressed} />
      </View>
    </View>
  );
}

/*
 * Draws the notifications as rows of icon, message and age. PagedRows takes the paged list from
 * the screen and calls back for each row, while notificationKinds picks the icon and the wording
 * by type. The rows hold no state: a press is handed up to the screen, whose change to the list
 * then redraws the row as read.
 */
import type { usePagedList } from "kit/hooks/usePagedList";
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import type { Notification } from "../../../api/records/notification";
import { PagedRows } from "../../../common/PagedRows";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { FromNowText } from "./FromNowText";
import { notificationIcon, notificationMessage } from "./notificationKinds";

/**
 * Shared by the list and its rows, as the handler passes through unchanged.
 */
interface ItemProps {
  onNotificationPressed: (notification: Notification) => void;
}

interface ListProps extends ItemProps {
  /**
   * Derived from the hook's own return type, so it follows the hook if that changes.
   */
  list: ReturnType<typeof usePagedList<Notification>>;
}

export function NotificationList({ list, onNotificationPressed }: ListProps) {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <PagedRows
      list={list}
      style={theme.TELESALE_NOTIFICATION_HISTORY_NOTIFICATIONS_LIST_STYLE}
      emptyText={texts.TELESALE_NOTIFICATION_HISTORY_EMPTY_TEXT}
      contentStyle={theme.TELESALE_NOTIFICATION_LIST_BLOCK_STYLE}
      rowKey={({ id }) => `notification_item_${id}`}
      renderRow={(notification, isFirst) => (
        <NotificationListItem
          notification={notification}
          isFirst={isFirst}
          onNotificationPressed={onNotificationPressed}
        />
      )}
    />
  );
}

/**
 * A row is bold until seen_at is set; a missing value and 0 both count as unread. The age needs
 * milliseconds, but sent_at is in seconds, so 1700000000 is passed on as 1700000000000.
 */
function NotificationListItem({
  notification,
  isFirst,
  onNotificationPressed,
}: ItemProps & { notification: Notification; isFirst: boolean }) {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <Touchable
      style={[
        theme.TELESALE_NOTIFICATION_LIST_ITEM_BLOCK_STYLE,
        isFirst && theme.TELESALE_NOTIFICATION_LIST_ITEM_FIRST_STYLE,
      ]}
      onPress={() => onNotificationPressed(notification)}
    >
      <Image
        source={theme[notificationIcon(notification)]}
        style={theme.TELESALE_NOTIFICATION_LIST_ITEM_ICON_STYLE}
      />
      <View style={theme.TELESALE_NOTIFICATION_LIST_ITEM_TEXTS_BLOCK_STYLE}>
        <Text
          style={[
            theme.TELESALE_NOTIFICATION_LIST_ITEM_MESSAGE_STYLE,
            !notification.seen_at && theme.TELESALE_NOTIFICATION_LIST_ITEM_MESSAGE_BOLD_STYLE,
          ]}
        >
          {notificationMessage(notification, texts)}
        </Text>
        <FromNowText
          time={notification.sent_at * 1000}
          style={theme.TELESALE_NOTIFICATION_LIST_ITEM_TIME_STYLE}
        />
      </View>
    </Touchable>
  );
}

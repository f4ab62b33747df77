import { styleTable } from "kit/look/styleTable";
import { card, colors, layer, radius, space, type } from "kit/look/tokens";
import { backHeader, loadingMessage } from "./looks";

/** The styles of the inbox, and of the screen of a single notification. */
export const notificationStyles = styleTable({
  TELESALE_NOTIFICATION_MESSAGE_HEADER: backHeader,
  TELESALE_NOTIFICATION_HISTORY_HEADER: backHeader,
  TELESALE_NOTIFICATION_HISTORY_LOADING: loadingMessage,

  TELESALE_NOTIFICATION_HISTORY_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 26, height: 26 },
  TELESALE_NOTIFICATION_HISTORY_NOTIFICATIONS_LIST_STYLE: {},
  TELESALE_NOTIFICATION_LIST_BLOCK_STYLE: { gap: space.betweenCards, padding: space.screen },
  TELESALE_NOTIFICATION_LIST_ITEM_BLOCK_STYLE: {
    ...card,
    flexDirection: "row",
    alignItems: "flex-start",
    gap: 12,
    paddingHorizontal: space.card,
    paddingVertical: 12,
  },
  TELESALE_NOTIFICATION_LIST_ITEM_FIRST_STYLE: {},
  TELESALE_NOTIFICATION_LIST_ITEM_ICON_STYLE: { width: 35, height: 35 },
  TELESALE_NOTIFICATION_LIST_ITEM_TEXTS_BLOCK_STYLE: { flex: 1, gap: 4 },
  TELESALE_NOTIFICATION_LIST_ITEM_MESSAGE_STYLE: { ...type.body, lineHeight: 24, color: colors.text2 },
  /** For unread notifications. */
  TELESALE_NOTIFICATION_LIST_ITEM_MESSAGE_BOLD_STYLE: {
    ...type.bodyBold,
    lineHeight: 24,
    color: colors.text,
  },
  TELESALE_NOTIFICATION_LIST_ITEM_TIME_STYLE: { ...type.small, color: colors.text2 },
  COMMON_FROM_NOW_TIME_TEXT_STYLE: { color: colors.hint },

  TELESALE_NOTIFICATION_MESSAGE_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 24, height: 24 },
  TELESALE_NOTIFICATION_MESSAGE_CONTENT_BLOCK_STYLE: { gap: 12, padding: space.screen },
  TELESALE_NOTIFICATION_MESSAGE_MESSAGE_TEXT_STYLE: { ...type.title, color: colors.text },
  TELESALE_NOTIFICATION_MESSAGE_DETAILS_TEXT_STYLE: { ...type.body, color: colors.text2 },
  TELESALE_NOTIFICATION_MESSAGE_WEB_VIEW_STYLE: { flex: 1 },
  TELESALE_NOTIFICATION_MESSAGE_MODAL_BLOCK_STYLE: layer,
  TELESALE_NOTIFICATION_MESSAGE_MODAL_CONTENT_BLOCK_STYLE: {
    width: "85%",
    maxHeight: "100%",
    alignSelf: "center",
    backgroundColor: colors.surface,
    borderRadius: radius.card,
    overflow: "hidden",
  },
  TELESALE_NOTIFICATION_MESSAGE_MODAL_HEAD_BLOCK_STYLE: {
    padding: space.card,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  TELESALE_NOTIFICATION_MESSAGE_MODAL_HEAD_TEXT_STYLE: {
    ...type.title,
    color: colors.accent,
    textAlign: "center",
  },
  TELESALE_NOTIFICATION_MESSAGE_MODAL_BODY_BLOCK_STYLE: { flexShrink: 1, padding: space.card },
  TELESALE_NOTIFICATION_MESSAGE_MODAL_BODY_TEXT_STYLE: { ...type.body, color: colors.text },
  TELESALE_NOTIFICATION_MESSAGE_MODAL_FOOT_BLOCK_STYLE: { padding: space.card, paddingTop: 0 },
  TELESALE_NOTIFICATION_MESSAGE_MODAL_FOOT_BUTTON_BLOCK_STYLE: {
    minHeight: 52,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.button,
    backgroundColor: colors.cancel,
  },
  TELESALE_NOTIFICATION_MESSAGE_MODAL_FOOT_BUTTON_TEXT_STYLE: { ...type.title, color: colors.text2 },
});

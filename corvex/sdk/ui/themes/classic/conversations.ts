/*
 * Builds the table of styles for the conversation rows, the floating button over them and the
 * small marks that show how far a message got. In a row, the online dot is placed against the
 * avatar container, and its 3-wide border in the row's own background colour leaves a coloured
 * core of 12 out of 18. The name may shrink while the time may not, so a long name is cut before
 * the time loses space. The unread badge is a circle at its minimum width of 24 and stretches into
 * a pill for longer numbers. Empty entries add nothing to the look.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, truncatedLine, type } from "kit/look/tokens";
import { listRow } from "./shapes";

/**
 * The circle behind a message's status, with the radius at half the side, so a side of 24 would
 * need a radius of 12. The entries for the single states carry no size, just border, fill or
 * opacity, and therefore rely on this shape being applied with them. Sending and sent have the
 * same outline and differ by the opacity of 0.5. The constant assertion keeps "center" a literal
 * type, because a plain string does not fit React Native's style types.
 */
const statusMark = {
  width: 20,
  height: 20,
  borderRadius: 10,
  alignItems: "center",
  justifyContent: "center",
} as const;

/** The list of conversations, and the delivery status of the user's own messages. */
export const conversationStyles = styleTable({
  CONVERSATIONS_SEARCH_BLOCK_STYLE: {},
  CONVERSATIONS_LIST_STYLE: { flex: 1, borderTopWidth: 1, borderTopColor: colors.line },
  // Leaves space for the new-chat button, which would cover the last row.
  CONVERSATIONS_LIST_CONTENT_CONTAINER_STYLE: { paddingBottom: 92 },
  CONVERSATION_NEW_BUTTON_BLOCK_STYLE: {
    position: "absolute",
    right: 16,
    bottom: 16,
    width: 60,
    height: 60,
    borderRadius: 30,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.accent,
  },
  CONVERSATION_NEW_BUTTON_IMAGE_STYLE: { width: 28, height: 28, tintColor: colors.surface },

  CONVERSATION_BLOCK_STYLE: listRow,
  CONVERSATION_AVATAR_CONTAINER_BLOCK_STYLE: { position: "relative" },
  CONVERSATION_AVATAR_BLOCK_STYLE: {},
  CONVERSATION_AVATAR_TEXT_STYLE: {},
  CONVERSATION_STATUS_BLOCK_STYLE: {
    position: "absolute",
    right: -2,
    bottom: -2,
    width: 18,
    height: 18,
    borderRadius: 9,
  },
  CONVERSATION_STATUS_ONLINE_STYLE: {
    borderWidth: 3,
    borderColor: colors.surface,
    backgroundColor: colors.passed,
  },
  CONVERSATION_INFORMATION_BLOCK_STYLE: { flex: 1, minWidth: 0, gap: 2 },
  CONVERSATION_LINE_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 8,
  },
  CONVERSATION_NAME_TEXT_STYLE: { ...type.bodyBold, ...truncatedLine(17), flexShrink: 1, color: colors.text },
  CONVERSATION_FROM_NOW_BLOCK_STYLE: { flexShrink: 0 },
  CONVERSATION_FROM_NOW_TEXT_STYLE: {},
  CONVERSATION_TYPING_TEXT_STYLE: { flex: 1 },
  CONVERSATION_UNREAD_BLOCK_STYLE: {
    minWidth: 24,
    height: 24,
    borderRadius: 12,
    paddingHorizontal: 6,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.text,
  },
  CONVERSATION_UNREAD_TEXT_STYLE: { ...type.smallBold, color: colors.surface },
  CONVERSATION_LAST_MESSAGE_BLOCK_STYLE: { flex: 1, flexDirection: "row", alignItems: "center", gap: 8 },
  CONVERSATION_LAST_MESSAGE_TEXT_STYLE: {
    ...type.secondary,
    ...truncatedLine(15),
    flexShrink: 1,
    color: colors.text2,
  },
  CONVERSATION_LAST_MESSAGE_TEXT_BOLD_STYLE: { fontFamily: type.secondaryBold.fontFamily },
  CONVERSATION_LAST_MESSAGE_STATUS_BLOCK_STYLE: {},
  CONVERSATION_LAST_MESSAGE_STATUS_TEXT_STYLE: {},

  MESSAGE_STATUS_BLOCK_STYLE: statusMark,
  MESSAGE_STATUS_BLOCK_ERROR_STYLE: { backgroundColor: colors.accent },
  MESSAGE_STATUS_BLOCK_SENDING_STYLE: { borderWidth: 1.5, borderColor: colors.text2, opacity: 0.5 },
  MESSAGE_STATUS_BLOCK_SENT_STYLE: { borderWidth: 1.5, borderColor: colors.text2 },
  MESSAGE_STATUS_BLOCK_DELIVERED_STYLE: { backgroundColor: "#94A0B2" },
  MESSAGE_STATUS_BLOCK_SEEN_STYLE: { backgroundColor: colors.text },
  MESSAGE_STATUS_TEXT_STYLE: { fontSize: 11, lineHeight: 16, color: colors.text },
  MESSAGE_STATUS_TEXT_ERROR_STYLE: { ...type.bodyBold, lineHeight: 20, color: colors.surface },
  MESSAGE_STATUS_TEXT_SENDING_STYLE: {},
  MESSAGE_STATUS_TEXT_SENT_STYLE: {},
  MESSAGE_STATUS_TEXT_DELIVERED_STYLE: {},
  MESSAGE_STATUS_TEXT_SEEN_STYLE: { color: colors.surface },
});

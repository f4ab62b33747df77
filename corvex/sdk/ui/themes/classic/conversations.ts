import { colors, styleTable } from "kit/look/tokens";

const mark = {
  width: 20,
  height: 20,
  borderRadius: 10,
  alignItems: "center",
  justifyContent: "center",
} as const;

/** The list of conversations, and the mark that tells how far a message of mine has come. */
export const conversationStyles = styleTable({
  MESSAGE_STATUS_BLOCK_STYLE: mark,
  MESSAGE_STATUS_BLOCK_ERROR_STYLE: { backgroundColor: colors.accent },
  MESSAGE_STATUS_BLOCK_SENDING_STYLE: { opacity: 0.5 },
  MESSAGE_STATUS_BLOCK_SENT_STYLE: { borderWidth: 1.5, borderColor: colors.text2 },
  MESSAGE_STATUS_BLOCK_DELIVERED_STYLE: { backgroundColor: "#94A0B2" },
  MESSAGE_STATUS_BLOCK_SEEN_STYLE: { backgroundColor: colors.text },
  MESSAGE_STATUS_TEXT_STYLE: { fontSize: 11, lineHeight: 16, color: colors.text },
  MESSAGE_STATUS_TEXT_ERROR_STYLE: { fontSize: 14, lineHeight: 18, color: colors.surface },
  MESSAGE_STATUS_TEXT_SENDING_STYLE: {},
  MESSAGE_STATUS_TEXT_SENT_STYLE: {},
  MESSAGE_STATUS_TEXT_DELIVERED_STYLE: {},
  MESSAGE_STATUS_TEXT_SEEN_STYLE: { color: colors.surface },
});

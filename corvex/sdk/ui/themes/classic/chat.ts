/*
 * Builds the part of the classic theme that covers a single chat, from its header down to the text
 * input. The `player` table is made first and then used for both audio and video files, so they
 * cannot differ without being split. Styles for the user's own messages hold only the keys that
 * differ from the general bubble and have to be applied after it; for example, they restore the
 * top left corner and flatten the bottom right one. Players, video frames and maps share a width
 * of 250, which fits into the largest bubble of 272 and should change in all places together.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, fieldInput, fonts, inputProps, radius, space, truncatedLine, type } from "kit/look/tokens";

/** The background of the user's own messages. */
const ownMessageColor = "#FFEFB3";

/**
 * The touch area of the icon buttons, larger than the picture that it centres. The text input
 * matches its height: a line of 26, paddings of 10 above and below, and borders of 1 make 26 + 20
 * + 2 = 48. Because the input row aligns its children at the bottom, the buttons stay level with
 * the last line while the text grows. The maximum height of 150 leaves room for five lines, (150 -
 * 20) / 26.
 */
const button = { width: 48, height: 48, alignItems: "center", justifyContent: "center" } as const;
/**
 * Leaves 11 points on each side within a `button` of 48. It sets no tint, so the pictures of the
 * header keep their own colours, while the sticker and attach buttons in the input row add a grey
 * one themselves.
 */
const icon = { width: 26, height: 26 } as const;
/**
 * The radius is half of 48, which makes a circle. The send button shrinks the sides to 40 but
 * keeps the radius of 24; it stays a circle, since radii that do not fit are scaled down. Its
 * margin of 4 brings it back to 40 + 2 * 4 = 48, level with the other buttons of the row. In a
 * player, the full size leaves 250 - 2 * 14 - 48 - 12 = 162 points for the name and the lines.
 */
const roundButton = { ...button, borderRadius: 24, backgroundColor: colors.text } as const;
/**
 * Stretches over the parent by its four edges, without a known size and without moving the
 * siblings. It has no background, so what lies below stays visible while touches land on this
 * layer. That works only if it is rendered after the content it covers, because later siblings lie
 * on top.
 */
const absoluteFill = { position: "absolute", top: 0, left: 0, right: 0, bottom: 0 } as const;
/**
 * The lines of a player lie on top of each other from the same left edge, so the order in which
 * they are rendered decides which one is seen. Being absolute, they take up no space, which is why
 * `DURATION_LINES_BLOCK_STYLE` repeats the height of 4; change both together. Only the line for
 * the whole duration has a width here. The other two have none and stay invisible until one is
 * supplied: at half of a track, 50% of 162 points is 81.
 */
const progressLine = { position: "absolute", left: 0, top: 0, height: 4 } as const;

/** The controls of a video or an audio file. */
const player = styleTable({
  CONTROL_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    width: 250,
    paddingVertical: 8,
    paddingHorizontal: 14,
  },
  STATE_BUTTON_STYLE: roundButton,
  STATE_IMAGE_STYLE: { width: 20, height: 20, tintColor: colors.surface },
  DURATION_BLOCK_STYLE: { flex: 1, minWidth: 0 },
  NAME_TEXT_STYLE: { ...type.small, ...truncatedLine(13), color: colors.text },
  DURATION_LINES_BLOCK_STYLE: { height: 4, marginTop: 8, marginBottom: 4 },
  DURATION_LINE_STYLE: { ...progressLine, width: "100%", backgroundColor: colors.field },
  PLAYABLE_LINE_STYLE: { ...progressLine, backgroundColor: colors.quiet },
  CURRENT_LINE_STYLE: { ...progressLine, backgroundColor: colors.sheet },
  DURATION_TEXT_STYLE: { ...type.smallBold, fontVariant: ["tabular-nums"], color: colors.text2 },
});

/** One chat: its header, its messages and the text input. */
export const chatStyles = styleTable({
  CHAT_NOT_INPUT_BLOCK_STYLE: { flex: 1 },
  CHAT_NOT_INPUT_DISABLE_TOUCH_BLOCK_STYLE: absoluteFill,
  // Placed in the space below the newest message, so that nothing moves when another user starts typing.
  CHAT_TYPING_BLOCK_STYLE: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: space.screen,
    backgroundColor: colors.background,
  },
  CHAT_TYPING_TEXT_STYLE: { marginBottom: 4 },

  CHAT_HEADER_BLOCK_STYLE: {
    height: 65,
    flexDirection: "row",
    alignItems: "center",
    paddingRight: 4,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  CHAT_HEADER_BACK_BUTTON_STYLE: { ...button, width: 50 },
  CHAT_HEADER_BACK_BUTTON_IMAGE_STYLE: { width: 24, height: 24 },
  CHAT_HEADER_INFO_BLOCK_STYLE: {
    flex: 1,
    minWidth: 0,
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
  },
  CHAT_HEADER_AVATAR_BLOCK_STYLE: { width: 44, height: 44, borderRadius: 22 },
  CHAT_HEADER_AVATAR_TEXT_STYLE: { fontSize: 18, lineHeight: 23 },
  CHAT_HEADER_TEXT_BLOCK_STYLE: { flex: 1, minWidth: 0 },
  CHAT_HEADER_NAME_TEXT_STYLE: { ...type.bodyBold, ...truncatedLine(17), color: colors.text },
  CHAT_HEADER_ONLINE_TEXT_STYLE: { ...type.smallBold, color: colors.online },
  CHAT_HEADER_OFFLINE_TEXT_STYLE: { ...type.small, color: colors.text2 },
  CHAT_HEADER_MEMBERS_TEXT_STYLE: { ...type.small, color: colors.text2 },
  CHAT_HEADER_ACTION_BUTTON_STYLE: button,
  CHAT_HEADER_ACTION_BUTTON_IMAGE_STYLE: icon,

  MESSAGES_LIST_STYLE: { flex: 1 },
  // The list is inverted: its top padding is the space below the newest message.
  MESSAGES_LIST_CONTENT_CONTAINER_STYLE: { paddingTop: 32 },
  MESSAGE_BLOCK_STYLE: { paddingHorizontal: space.screen },
  MESSAGE_TIME_MARK_TEXT_STYLE: {
    ...type.smallBold,
    color: colors.text2,
    textAlign: "center",
    paddingTop: 16,
    paddingBottom: 4,
  },
  MESSAGE_TYPE_ACTION_TEXT_STYLE: {
    ...type.secondary,
    color: colors.text2,
    textAlign: "center",
    paddingTop: 8,
    paddingHorizontal: 24,
  },
  MESSAGE_TYPE_ACTION_BOLD_TEXT_STYLE: fonts.bold,

  MESSAGE_TYPE_MEDIA_BLOCK_STYLE: {},
  MESSAGE_TYPE_MEDIA_SENDER_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    maxWidth: "100%",
    gap: 8,
    paddingTop: 16,
  },
  MESSAGE_TYPE_MEDIA_SENDER_AVATAR_BLOCK_STYLE: { width: 32, height: 32, borderRadius: 16 },
  MESSAGE_TYPE_MEDIA_SENDER_AVATAR_TEXT_STYLE: { fontSize: 13, lineHeight: 17 },
  MESSAGE_TYPE_MEDIA_SENDER_TEXT_STYLE: { ...type.secondaryBold, flexShrink: 1, color: colors.text2 },

  // Aligned with the sender's name, which is to the right of the avatar.
  MESSAGE_TYPE_MEDIA_CONTENT_STYLE: { flexDirection: "row", marginTop: 8, marginLeft: 40 },
  MESSAGE_TYPE_MEDIA_CONTENT_FROM_ME_STYLE: {
    marginLeft: 0,
    justifyContent: "flex-end",
    alignItems: "flex-end",
    gap: 8,
  },
  MESSAGE_TYPE_MEDIA_STATUS_BLOCK_STYLE: {},
  MESSAGE_TYPE_MEDIA_STATUS_TEXT_STYLE: {},
  MESSAGE_TYPE_MEDIA_DETAILS_STATUS_TEXT_STYLE: {
    ...type.small,
    color: colors.text2,
    marginTop: 8,
    marginHorizontal: 40,
  },
  MESSAGE_TYPE_MEDIA_CANCELED_STYLE: { ...fonts.medium, fontSize: 17, lineHeight: 24, color: colors.text2 },

  MESSAGE_TYPE_MEDIA_TEXT_BLOCK_STYLE: {
    maxWidth: 272,
    flexShrink: 1,
    paddingVertical: 8,
    paddingHorizontal: 14,
    backgroundColor: colors.surface,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radius.large,
    borderTopLeftRadius: 8,
  },
  MESSAGE_TYPE_MEDIA_TEXT_FROM_ME_STYLE: {
    backgroundColor: ownMessageColor,
    borderColor: ownMessageColor,
    borderTopLeftRadius: radius.large,
    borderBottomRightRadius: 8,
  },
  MESSAGE_TYPE_MEDIA_TEXT_TEXT_STYLE: { ...fonts.medium, fontSize: 17, lineHeight: 24, color: colors.text },
  MESSAGE_TYPE_MEDIA_TEXT_TEXT_URL_STYLE: { textDecorationLine: "underline" },
  MESSAGE_TYPE_MEDIA_TEXT_TEXT_FROM_ME_STYLE: {},

  MESSAGE_TYPE_MEDIA_STICKER_STYLE: {},
  // No padding, so that pictures fill the whole bubble.
  MESSAGE_TYPE_MEDIA_FILE_BLOCK_STYLE: { paddingVertical: 0, paddingHorizontal: 0, overflow: "hidden" },
  MESSAGE_TYPE_MEDIA_FILE_IMAGE_STYLE: {},
  MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: 14,
  },
  MESSAGE_TYPE_MEDIA_FILE_IMAGE_BLOCK_STYLE: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.line,
  },
  MESSAGE_TYPE_MEDIA_FILE_IMAGE_HOLDER_STYLE: { width: 24, height: 24 },
  MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_INFO_BLOCK_STYLE: { flexShrink: 1 },
  MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_INFO_NAME_TEXT_STYLE: { ...type.secondaryBold, color: colors.text },
  MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_INFO_SIZE_TEXT_STYLE: { ...type.small, color: colors.text2 },

  // Hidden, because the icon in front of the file name is enough.
  MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_IMAGE_BLOCK_STYLE: { display: "none" },
  MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_IMAGE_HOLDER_STYLE: { width: 24, height: 24 },

  MESSAGE_TYPE_MEDIA_FILE_AUDIO: player,
  MESSAGE_TYPE_MEDIA_FILE_VIDEO: player,
  MESSAGE_TYPE_MEDIA_FILE_VIDEO_BLOCK_STYLE: { width: 250 },
  MESSAGE_TYPE_MEDIA_FILE_VIDEO_FRAME_DISPLAY_STYLE: { width: 250, height: 168, alignSelf: "center" },

  MESSAGE_TYPE_MEDIA_LOCATION_BLOCK_STYLE: { width: 250 },
  MESSAGE_TYPE_MEDIA_LOCATION_MAP_BLOCK_STYLE: { height: 140 },
  // Covers the map, so that a touch opens the large map instead of moving this one.
  MESSAGE_TYPE_MEDIA_LOCATION_MAP_COVER_BLOCK_STYLE: absoluteFill,
  MESSAGE_TYPE_MEDIA_LOCATION_ADDRESS_TEXT_STYLE: {
    ...type.secondary,
    color: colors.text,
    paddingTop: 8,
    paddingBottom: 10,
    paddingHorizontal: 14,
  },

  CHAT_INPUT_BLOCK_STYLE: {
    backgroundColor: colors.surface,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  CHAT_INPUT_INPUT_BLOCK_STYLE: {},
  CHAT_INPUT_INPUT_CONTENT_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "flex-end",
    paddingVertical: 8,
    paddingLeft: 4,
    paddingRight: 8,
  },
  CHAT_INPUT_INPUT_DISABLE_TOUCH_BLOCK_STYLE: absoluteFill,
  CHAT_INPUT_STICKER_BUTTON_BLOCK_STYLE: button,
  CHAT_INPUT_STICKER_BUTTON_IMAGE_STYLE: { ...icon, tintColor: colors.text2 },
  CHAT_INPUT_ATTACH_BUTTON_BLOCK_STYLE: button,
  CHAT_INPUT_ATTACH_BUTTON_IMAGE_STYLE: { ...icon, tintColor: colors.text2 },
  CHAT_INPUT_TEXT_INPUT_BLOCK_STYLE: {
    flex: 1,
    minWidth: 0,
    borderWidth: 1,
    borderColor: colors.field,
    borderRadius: radius.large,
  },
  CHAT_INPUT_TEXT_INPUT_STYLE: {
    ...fieldInput,
    minHeight: 46,
    maxHeight: 150,
    lineHeight: 26,
    paddingVertical: 10,
    paddingHorizontal: 16,
    color: colors.text,
  },
  CHAT_INPUT_TEXT_INPUT_PROPS_STYLE: {
    ...inputProps,
    multiline: true,
    returnKeyType: "done",
    autoCapitalize: "none",
  },
  CHAT_INPUT_SEND_BUTTON_BLOCK_STYLE: { ...roundButton, width: 40, height: 40, margin: 4 },
  CHAT_INPUT_SEND_BUTTON_IMAGE_STYLE: { width: 20, height: 20, tintColor: colors.surface },
  CHAT_INPUT_DISABLED_BLOCK_STYLE: {
    alignItems: "center",
    paddingVertical: 20,
    paddingHorizontal: space.screen,
    backgroundColor: colors.surface,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  CHAT_INPUT_DISABLED_TEXT_STYLE: { ...type.secondary, color: colors.text2, textAlign: "center" },
});

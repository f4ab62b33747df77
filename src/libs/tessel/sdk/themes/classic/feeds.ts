/*
 * Sets the look of posts in the list and on their own screen, of comments, and of the field for
 * writing one. The table `post` is entered twice, as FEEDS_LIST_ITEMS_ITEM and
 * FEED_DETAILS_CONTENT_MAIN, so a change to it reaches both places. Where an entry spreads a
 * shared object or a text type, later keys win, so the entry's own values have to follow the
 * spread. An empty entry such as HTML_CONTAINER_STYLE sets nothing but still gives its name a
 * place in the table.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, inputProps, radius, truncatedLine, type } from "kit/look/tokens";
import { messageBox, pictures } from "./looks";

/**
 * A square that centres its icon: the emoji icon of 24 gets 3 on each side, the send icon of 15
 * gets 7.5. The send button spreads this object and adds a radius of 15, half the side, which
 * makes it a circle, so that radius has to follow a change of size. `as const` keeps "center" a
 * literal type; it would otherwise widen to string, which React Native's style types do not
 * accept.
 */
const iconButton = { width: 30, height: 30, alignItems: "center", justifyContent: "center" } as const;
/**
 * Puts an icon and its number side by side, below a post and below a comment. With the icon of 24,
 * the gap of 8 and a number text at least 12 wide, the row comes to at least 44. It has a minimum
 * height instead of a fixed one, so it can grow with large text.
 */
const counter = { flexDirection: "row", alignItems: "center", minHeight: 30, gap: 8 } as const;
/**
 * Shared by the buttons below a post, the like button of a comment and the emoji button. A size
 * above 30 would make the `counter` rows higher, but would stick out of `iconButton`, whose height
 * is fixed.
 */
const icon = { width: 24, height: 24 } as const;

/** The styles of a post without its comments. */
const post = styleTable({
  BLOCK_STYLE: {
    gap: 12,
    paddingHorizontal: 20,
    paddingTop: 16,
    paddingBottom: 12,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  INFORMATION_BLOCK_STYLE: { flexDirection: "row", alignItems: "center", gap: 12 },
  INFORMATION_AUTHOR_AVATAR_STYLE: { width: 45, height: 45, borderRadius: 23 },
  INFORMATION_TEXTS_BLOCK_STYLE: { flex: 1 },
  INFORMATION_AUTHOR_NAME_TEXT_STYLE: { ...type.bodyBold, color: "#323643" },
  INFORMATION_CREATED_DATE_TEXT_STYLE: { ...type.small, color: colors.placeholder },
  HTML_CONTAINER_STYLE: {},
  IMAGES: pictures,
  NUMBERS_BLOCK_STYLE: { flexDirection: "row", alignItems: "center", gap: 20 },
  NUMBERS_TEXT_STYLE: { ...type.small, ...truncatedLine(13), flex: 1, color: colors.placeholder },
  NUMBERS_ITEMS_BLOCK_STYLE: { flexDirection: "row", gap: 20 },
  NUMBERS_ITEMS_ITEM_BLOCK_STYLE: {},
  NUMBERS_ITEMS_ITEM_MARGIN_STYLE: {},
  NUMBERS_ITEMS_ITEM_BUTTON_BLOCK_STYLE: counter,
  NUMBERS_ITEMS_ITEM_BUTTON_IMAGE_STYLE: icon,
  NUMBERS_ITEMS_ITEM_NUMBER_TEXT_STYLE: { ...type.secondaryBold, minWidth: 12, color: colors.text },
});

/** The styles of posts, in a list and on their own screen, and of their comments. */
export const feedStyles = styleTable({
  COMMON_MIDDLE_TEXT_STYLE: { flex: 1 },
  COMMON_MIDDLE_TEXT_CONTENT_STYLE: {
    flexGrow: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: 12,
    paddingHorizontal: 20,
  },
  COMMON_MIDDLE_TEXT_TEXT_STYLE: { ...type.bodyBold, color: colors.hint, textAlign: "center" },
  COMMON_MIDDLE_TEXT_BUTTON_BLOCK_STYLE: {
    alignSelf: "stretch",
    minHeight: 52,
    justifyContent: "center",
    borderRadius: radius.large,
    backgroundColor: colors.text,
  },
  COMMON_MIDDLE_TEXT_BUTTON_TEXT_STYLE: { ...type.title, color: colors.surface, textAlign: "center" },

  FEEDS_LIST_BLOCK_STYLE: { flex: 1 },
  FEEDS_LIST_LOADING_BLOCK_STYLE: messageBox,
  FEEDS_LIST_ITEMS_BLOCK_STYLE: { gap: 15 },

  FEEDS_LIST_ITEMS_ITEM: post,
  FEEDS_LIST_ITEMS_ITEM_FIRST_STYLE: {},
  FEEDS_LIST_ITEMS_ITEM_IMAGES_ITEMS_CONTAINER_BLOCK_STYLE: { gap: 15 },

  FEED_DETAILS_BLOCK_STYLE: { flex: 1 },
  FEEDS_DETAILS_LOADING_BLOCK_STYLE: messageBox,
  FEED_DETAILS_DATA_BLOCK_STYLE: { flex: 1 },
  FEED_DETAILS_CONTENT_BLOCK_STYLE: { flex: 1 },
  FEED_DETAILS_CONTENT_CONTAINER_BLOCK_STYLE: {},
  FEED_DETAILS_CONTENT_MAIN: post,
  FEED_DETAILS_CONTENT_MAIN_IMAGES_ITEMS_CONTAINER_STYLE: { gap: 15 },
  FEED_DETAILS_CONTENT_COMMENTS_BLOCK_STYLE: { backgroundColor: colors.surface },
  FEED_DETAILS_CONTENT_COMMENTS_ITEM_BLOCK_STYLE: {
    flexDirection: "row",
    gap: 12,
    paddingHorizontal: 20,
  },
  FEED_DETAILS_CONTENT_COMMENTS_ITEM_FIRST_STYLE: {},
  FEED_DETAILS_CONTENT_COMMENTS_AVATAR_BLOCK_STYLE: {
    width: 26,
    height: 26,
    borderRadius: 13,
    marginTop: 14,
  },
  FEED_DETAILS_CONTENT_COMMENTS_CONTENT_BLOCK_STYLE: {
    flex: 1,
    paddingTop: 12,
    paddingBottom: 4,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  FEED_DETAILS_CONTENT_COMMENTS_CONTENT_FIRST_STYLE: { borderTopWidth: 0 },
  FEED_DETAILS_CONTENT_COMMENTS_CONTENT_NAME_TEXT_STYLE: { ...type.secondaryBold, color: colors.text },
  FEED_DETAILS_CONTENT_COMMENTS_CONTENT_MESSAGE_TEXT_STYLE: { ...type.body, color: colors.text },
  FEED_DETAILS_CONTENT_COMMENTS_CONTENT_BOTTOM_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 44,
  },
  FEED_DETAILS_CONTENT_COMMENTS_CONTENT_TIME_TEXT_STYLE: {
    ...type.small,
    flex: 0.4,
    color: colors.placeholder,
  },
  FEED_DETAILS_CONTENT_COMMENTS_CONTENT_LIKE_BUTTON_BLOCK_STYLE: counter,
  FEED_DETAILS_CONTENT_COMMENTS_CONTENT_LIKE_BUTTON_IMAGE_STYLE: icon,
  FEED_DETAILS_CONTENT_COMMENTS_CONTENT_LIKE_BUTTON_TEXT_STYLE: {
    ...type.small,
    minWidth: 12,
    color: colors.placeholder,
  },

  FEED_DETAILS_ADD_COMMENT_BLOCK_STYLE: {
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderTopColor: colors.line,
    backgroundColor: colors.background,
  },
  FEED_DETAILS_ADD_COMMENT_EMOJIS_BLOCK_STYLE: { flexGrow: 0 },
  FEED_DETAILS_ADD_COMMENT_EMOJI_BLOCK_STYLE: {
    width: 48,
    height: 48,
    alignItems: "center",
    justifyContent: "center",
  },
  FEED_DETAILS_ADD_COMMENT_EMOJI_TEXT_STYLE: type.figure,
  FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 9,
    minHeight: 52,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: colors.surface,
    borderRadius: 15,
    backgroundColor: colors.surface,
  },
  FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_FOCUSED_STYLE: { borderColor: colors.text },
  FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_EMOJI_BUTTON_BLOCK_STYLE: iconButton,
  FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_EMOJI_BUTTON_IMAGE_STYLE: icon,
  FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_INPUT_STYLE: {
    ...type.body,
    flex: 1,
    minWidth: 0,
    maxHeight: 138,
    paddingHorizontal: 4,
    paddingVertical: 8,
    color: colors.text,
    // Hides the browser's focus outline, because the frame around the input shows the focus.
    outlineStyle: "solid",
    outlineWidth: 0,
  },
  FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_INPUT_PROPS_STYLE: inputProps,
  FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_SEND_BUTTON_BLOCK_STYLE: {
    ...iconButton,
    borderRadius: 15,
    backgroundColor: colors.text,
  },
  FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_SEND_BUTTON_IMAGE_STYLE: {
    width: 15,
    height: 15,
    tintColor: colors.surface,
  },
});

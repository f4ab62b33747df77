/*
 * Styles a sticker panel of fixed height and the screens that list packs and show one in detail.
 * The panel's header of 56 and body of 252 add up to 308, plus 1 for the line on top. In the list,
 * the pack's part stretches and pushes the action button to the right edge; its minimum of 71 and
 * the row's bottom border together give the row's 72. While a pack is downloading, thin lines lie
 * over one another in a strip of height 4, with texts and a stop button styled to match.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, radius, space, truncatedLine, type } from "kit/look/tokens";

/**
 * One object serves the close, action and stop buttons, so a new size applies to them together.
 * The tabs spread it to add rounded corners, which show once the active tab gets its background.
 */
const button = { width: 48, height: 48, alignItems: "center", justifyContent: "center" } as const;
/**
 * The tint paints over the picture's own colours, which suits plain symbols. Tab pictures,
 * stickers and covers therefore have separate entries with a size and no tint.
 */
const icon = { width: 24, height: 24, tintColor: colors.text2 } as const;
/**
 * The absolute position makes the lines overlap instead of standing one below the other. It also
 * means that they give their parent no height, which is why the surrounding block sets 4 itself.
 * The full-length line has a width of 100% and acts as the track; the downloaded and extracting
 * lines have no width in this table, so it has to be set where they are drawn, for example 40% for
 * a part that is two fifths done.
 */
const progressLine = { position: "absolute", left: 0, top: 0, height: 4, borderRadius: 2 } as const;

/** The sticker panel below the chat input, and the screens to download more stickers. */
export const stickerStyles = styleTable({
  CHAT_INPUT_STICKER_BOX_BLOCK_STYLE: {
    backgroundColor: colors.surface,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  CHAT_INPUT_STICKER_BOX_HEADER_BLOCK_STYLE: {
    height: 56,
    flexDirection: "row",
    alignItems: "center",
    paddingLeft: 4,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  CHAT_INPUT_STICKER_BOX_TABS_BLOCK_STYLE: {},
  CHAT_INPUT_STICKER_BOX_TABS_TAB_BUTTON_STYLE: { ...button, borderRadius: radius.button },
  CHAT_INPUT_STICKER_BOX_TABS_TAB_BUTTON_ACTIVE_STYLE: { backgroundColor: colors.line },
  CHAT_INPUT_STICKER_BOX_TABS_TAB_IMAGE_STYLE: { width: 36, height: 36 },
  CHAT_INPUT_STICKER_BOX_ADD_IMAGE_STYLE: icon,
  CHAT_INPUT_STICKER_BOX_CLOSE_BUTTON_BLOCK_STYLE: button,
  CHAT_INPUT_STICKER_BOX_CLOSE_BUTTON_TEXT_STYLE: { ...type.figure, color: colors.text2 },
  CHAT_INPUT_STICKER_BOX_BODY_BLOCK_STYLE: { height: 252, alignItems: "center" },
  CHAT_INPUT_STICKER_BOX_STICKERS_BLOCK_STYLE: {},
  CHAT_INPUT_STICKER_BOX_STICKERS_STICKER_BUTTON_STYLE: { alignItems: "center", justifyContent: "center" },
  CHAT_INPUT_STICKER_BOX_STICKERS_STICKER_IMAGE_STYLE: { width: 56, height: 56 },

  STICKERS_LIST_SEARCH_BLOCK_STYLE: {},
  STICKERS_LIST_BLOCK_STYLE: { flex: 1, borderTopWidth: 1, borderTopColor: colors.line },
  STICKERS_LIST_ITEM_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 72,
    paddingLeft: space.screen,
    paddingRight: 4,
    backgroundColor: colors.surface,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  STICKERS_LIST_ITEM_PACK_STYLE: {
    flex: 1,
    minHeight: 71,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
  },
  STICKERS_LIST_ITEM_MINI_COVER_IMAGE: { width: 48, height: 48 },
  STICKERS_LIST_ITEM_NAME_TEXT_STYLE: {
    ...type.bodyBold,
    ...truncatedLine(17),
    flexShrink: 1,
    color: colors.text,
  },
  STICKERS_LIST_ITEM_ACTION_BUTTON_STYLE: button,
  STICKERS_LIST_ITEM_ACTION_BUTTON_IMAGE_STYLE: icon,

  STICKER_DETAILS_MAIN_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 88,
    paddingLeft: space.screen,
    paddingRight: 4,
    backgroundColor: colors.surface,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  STICKER_DETAILS_LEFT_CONTENT_STYLE: {},
  STICKER_DETAILS_MINI_COVER_IMAGE: { width: 64, height: 64 },
  STICKER_DETAILS_CONTENT_STYLE: { flex: 1, gap: 8 },
  STICKER_DETAILS_NAME_TEXT_STYLE: { ...type.title, color: colors.text },
  STICKER_DETAILS_ACTION_BUTTON_STYLE: button,
  STICKER_DETAILS_ACTION_BUTTON_IMAGE_STYLE: icon,
  STICKER_DETAILS_DOWNLOAD_STOP_BUTTON_BLOCK_STYLE: button,
  STICKER_DETAILS_DOWNLOAD_STOP_BUTTON_TEXT_STYLE: { ...type.figure, color: colors.text2 },
  STICKER_DETAILS_DOWNLOAD_BLOCK_STYLE: { gap: 4 },
  STICKER_DETAILS_DOWNLOAD_LINES_BLOCK_STYLE: { height: 4 },
  STICKER_DETAILS_DOWNLOAD_LENGTH_LINE_STYLE: {
    ...progressLine,
    width: "100%",
    backgroundColor: colors.line,
  },
  STICKER_DETAILS_DOWNLOAD_DOWNLOADED_LINE_STYLE: { ...progressLine, backgroundColor: colors.quiet },
  STICKER_DETAILS_DOWNLOAD_EXTRACTING_LINE_STYLE: { ...progressLine, backgroundColor: colors.passed },
  STICKER_DETAILS_DOWNLOAD_TITLE_TEXT_STYLE: { ...type.small, color: colors.text2 },
  STICKER_DETAILS_FULL_COVER_BLOCK_STYLE: {},
  STICKER_DETAILS_FULL_COVER_CONTAINER_BLOCK_STYLE: { alignItems: "center", padding: 15 },
});

import { styleTable } from "kit/look/styleTable";
import {
  card,
  colors,
  field,
  fieldInput,
  fonts,
  inputProps,
  layer,
  maxScreenWidth,
  space,
  truncatedLine,
  type,
} from "kit/look/tokens";
import { headerButton, icon, screenHeader } from "./shapes";

/** The frame of every screen, and the widgets that all of them share. */
export const frameStyles = styleTable({
  SCREEN_BLOCK_STYLE: { ...layer, backgroundColor: colors.background },
  SCREEN_STATUS_BAR_PROPS_STYLE: {
    backgroundColor: colors.background,
    barStyle: "dark-content",
    translucent: true,
  },
  SCREEN_DARK_STATUS_BAR_PROPS_STYLE: { backgroundColor: "transparent", barStyle: "light-content" },
  SCREEN_CONTENT_BLOCK_STYLE: { flex: 1, width: "100%", maxWidth: maxScreenWidth, alignSelf: "center" },
  SCREEN_BODY_BLOCK_STYLE: { flex: 1, position: "relative" },
  SCREEN_HEADER: screenHeader,

  EMPTY_BLOCK_STYLE: { flex: 1, alignItems: "center", justifyContent: "center", padding: space.screen },
  EMPTY_TEXT_STYLE: { ...type.bodyBold, color: colors.hint, textAlign: "center" },

  SEARCH_BLOCK_STYLE: { ...field, marginHorizontal: space.screen, marginVertical: 12 },
  SEARCH_INPUT_STYLE: { ...fieldInput, paddingRight: 56 },
  SEARCH_INPUT_PROPS_STYLE: inputProps,
  SEARCH_IMAGE_BLOCK_STYLE: { position: "absolute", right: 16, top: 13 },
  SEARCH_IMAGE_STYLE: { ...icon, tintColor: colors.text2 },
  SEARCH_CLEAR_BUTTON_BLOCK_STYLE: {
    position: "absolute",
    top: 1,
    right: 1,
    width: 50,
    height: 50,
    alignItems: "center",
    justifyContent: "center",
  },
  SEARCH_CLEAR_BUTTON_TEXT_STYLE: { ...type.title, color: colors.text2 },

  ACTIONS_SHEET_SCREEN_BLOCK_STYLE: { backgroundColor: colors.backdrop },
  ACTIONS_SHEET_BLOCK_STYLE: { flex: 1, justifyContent: "center", padding: 24 },
  ACTIONS_SHEET_CONTENT_BLOCK_STYLE: { ...card, overflow: "hidden" },
  ACTIONS_SHEET_CONTENT_HEADER_BLOCK_STYLE: { padding: space.card },
  ACTIONS_SHEET_CONTENT_HEADER_TEXT_STYLE: { ...type.title, color: colors.accent, textAlign: "center" },
  ACTIONS_SHEET_CONTENT_BODY_BLOCK_STYLE: {},
  ACTIONS_SHEET_CONTENT_OPTION_BLOCK_STYLE: {
    minHeight: 56,
    alignItems: "center",
    justifyContent: "center",
    padding: 12,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  ACTIONS_SHEET_CONTENT_OPTION_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  // The dark circle makes the white "×" visible on any background.
  ACTIONS_SHEET_CLOSE_BUTTON_BLOCK_STYLE: {
    ...headerButton,
    position: "absolute",
    top: 8,
    right: 8,
    borderRadius: 25,
    backgroundColor: colors.text2,
  },
  ACTIONS_SHEET_CLOSE_BUTTON_TEXT_STYLE: { ...type.balance, color: colors.surface },

  AVATAR_BLOCK_STYLE: {
    width: 52,
    height: 52,
    borderRadius: 26,
    alignItems: "center",
    justifyContent: "center",
  },
  AVATAR_TEXT_STYLE: { ...fonts.extraBold, fontSize: 21, lineHeight: 27, color: colors.text },
  TYPING_BLOCK_STYLE: { ...type.secondary, ...truncatedLine(15), color: colors.online },
  TYPING_BLOCK_BOLD_STYLE: fonts.bold,
  FROM_NOW_TIME_TEXT_STYLE: { ...type.small, color: colors.text2 },

  CONNECTION_BLOCK_STYLE: {
    minHeight: 40,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
  },
  CONNECTION_BLOCK_CONNECTING_STYLE: { backgroundColor: colors.line },
  CONNECTION_BLOCK_CONNECTED_STYLE: { backgroundColor: colors.passed },
  CONNECTION_BLOCK_DISCONNECTED_STYLE: { backgroundColor: colors.text, paddingLeft: 48 },
  CONNECTION_TEXT_STYLE: { ...type.secondaryBold, color: colors.text },
  CONNECTION_TEXT_DISCONNECTED_STYLE: { color: colors.surface },
  CONNECTION_RECONNECT_BUTTON_BLOCK_STYLE: {
    width: 48,
    height: 48,
    alignItems: "center",
    justifyContent: "center",
  },
  CONNECTION_RECONNECT_BUTTON_IMAGE_STYLE: { width: 20, height: 20, tintColor: colors.surface },
});

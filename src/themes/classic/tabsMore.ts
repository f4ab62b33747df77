import { styleTable } from "kit/look/styleTable";
import { colors, space, type } from "kit/look/tokens";
import { loadingMessage } from "./looks";

/** The styles of the More tab, with the agent's account and the menu. */
export const tabsMoreStyles = styleTable({
  TELESALE_TABS_MORE_LOADING: loadingMessage,

  TELESALE_TABS_MORE_CONTENT_BLOCK_STYLE: { flex: 1 },
  TELESALE_TABS_MORE_WELCOME_BLOCK_STYLE: {
    paddingHorizontal: space.screen,
    paddingVertical: 20,
    gap: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  TELESALE_TABS_MORE_NAME_BLOCK_STYLE: { alignItems: "center" },
  TELESALE_TABS_MORE_NAME_TEXT_STYLE: { ...type.figure, color: colors.text, textAlign: "center" },
  TELESALE_TABS_MORE_AVATAR_BLOCK_STYLE: { alignItems: "center" },
  TELESALE_TABS_MORE_AVATAR_BUTTON_STYLE: {
    width: 100,
    height: 100,
    alignItems: "center",
    justifyContent: "center",
    position: "relative",
  },
  TELESALE_TABS_MORE_AVATAR_IMAGE_STYLE: { width: "100%", height: "100%", borderRadius: 50 },
  TELESALE_TABS_MORE_AVATAR_ICON_BLOCK_STYLE: {
    position: "absolute",
    bottom: 0,
    right: 0,
    width: 30,
    height: 30,
    borderRadius: 15,
    backgroundColor: "rgba(0, 0, 0, 0.4)",
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_TABS_MORE_AVATAR_ICON_IMAGE_STYLE: { width: 18, height: 18 },
  TELESALE_TABS_MORE_BADGES_BLOCK_STYLE: {
    minHeight: 100,
    paddingHorizontal: space.screen,
    paddingVertical: 16,
  },
  TELESALE_TABS_MORE_BADGE_ITEM_BLOCK_STYLE: { width: 104, alignItems: "center", gap: 4, marginRight: 8 },
  TELESALE_TABS_MORE_BADGE_IMAGE_STYLE: { width: 70, height: 70 },
  TELESALE_TABS_MORE_BADGE_TEXT_STYLE: {
    ...type.small,
    width: "80%",
    color: colors.text2,
    textAlign: "center",
  },
  TELESALE_TABS_MORE_BUTTON_BLOCK_STYLE: {
    minHeight: 56,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: space.screen,
    paddingVertical: 12,
    backgroundColor: colors.surface,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  TELESALE_TABS_MORE_BUTTON_TEXT_STYLE: { ...type.bodyBold, flex: 1, color: colors.text },
  TELESALE_TABS_MORE_BUTTON_IMAGE_STYLE: { width: 20, height: 20 },
  TELESALE_TABS_MORE_ABOUT_BLOCK_STYLE: { alignItems: "center", padding: space.screen, gap: 4 },
  TELESALE_TABS_MORE_ABOUT_TEXT_STYLE: { ...type.secondary, color: colors.text2, textAlign: "center" },
});

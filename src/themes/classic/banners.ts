import { styleTable } from "kit/look/styleTable";
import { colors, space } from "kit/look/tokens";
import { backHeader } from "./looks";

const dot = {
  width: 10,
  height: 10,
  borderRadius: 5,
  borderWidth: 1,
  borderColor: colors.surface,
} as const;

export const bannerStyles = styleTable({
  TELESALE_BANNER_WEBSITE_HEADER: backHeader,

  TELESALE_BANNERS_DISPLAY_BLOCK_STYLE: { width: "100%", aspectRatio: 4 },
  TELESALE_BANNERS_DISPLAY_ITEMS_BLOCK_STYLE: { width: "100%", height: "100%" },
  TELESALE_BANNERS_DISPLAY_ITEMS_PAGINATION_STYLE: {
    position: "absolute",
    right: 5,
    bottom: 5,
    flexDirection: "row",
    justifyContent: "flex-end",
    gap: 6,
    // The dark background makes the dots visible on light pictures.
    padding: 4,
    borderRadius: 9,
    backgroundColor: colors.backdrop,
  },
  TELESALE_BANNERS_DISPLAY_ITEMS_DOT_STYLE: { ...dot, backgroundColor: "transparent" },
  TELESALE_BANNERS_DISPLAY_ITEMS_DOT_ACTIVE_STYLE: { ...dot, backgroundColor: colors.surface },
  TELESALE_BANNERS_DISPLAY_ITEMS_ITEM_BLOCK_STYLE: {
    width: "100%",
    height: "100%",
    overflow: "hidden",
    // Draws the focus ring inside the banner, because it would be cut off outside. The negative `zIndex` of the content
    // keeps it below the ring.
    outlineOffset: -4,
  },
  TELESALE_BANNERS_DISPLAY_ITEMS_ITEM_IMAGE_STYLE: { width: "100%", height: "100%", zIndex: -1 },
  TELESALE_BANNERS_DISPLAY_ITEMS_ITEM_HTML_STYLE: {
    width: "100%",
    height: "100%",
    zIndex: -1,
    paddingHorizontal: space.screen,
    paddingVertical: 12,
    backgroundColor: colors.line,
  },
  TELESALE_BANNER_WEBSITE_WEBVIEW_BLOCK_STYLE: { flex: 1 },
});

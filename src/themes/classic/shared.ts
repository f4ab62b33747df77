/*
 * Styles what surrounds the content of the screens, from the outer column to the header and the
 * full-screen states. The outer column fills the width up to `maxScreenWidth` and is centred
 * beyond that. The status bar entries also hold props such as `barStyle` and `translucent`, which
 * aren't view styles.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, layer, maxScreenWidth, type } from "kit/look/tokens";

/**
 * Absolute, so the title stays centred whether there are two buttons, one or none. The header is
 * 65 high with a border of 1, which leaves 64 inside: 7 above + 50 + 7 below, so a change of one
 * number needs the others adjusted. The long variant holds only a width and needs the right
 * button's style beneath it. With `right: 0`, it then grows to the left.
 */
const headerButton = {
  width: 50,
  height: 50,
  alignItems: "center",
  justifyContent: "center",
  position: "absolute",
  top: 7,
} as const;

/**
 * The styles of every screen's frame and header, the status bar, the backdrop, the splash screen and the maintenance
 * screen.
 */
export const sharedStyles = styleTable({
  CONTENT_BLOCK_STYLE: {
    flex: 1,
    width: "100%",
    maxWidth: maxScreenWidth,
    alignSelf: "center",
    backgroundColor: colors.background,
    position: "relative",
    overflow: "hidden",
  },
  FULLSCREEN_MODAL_BLOCK_STYLE: layer,
  STATUS_BAR_STYLE: { backgroundColor: colors.background, barStyle: "dark-content", translucent: true },
  STATUS_BAR_STYLE_CONTAINER_STYLE: { backgroundColor: "transparent" },
  STATUS_BAR_FULL_SCREEN_STYLE: {
    backgroundColor: "transparent",
    barStyle: "light-content",
    translucent: true,
  },
  STATUS_BAR_FULL_SCREEN_STYLE_CONTAINER_STYLE: { backgroundColor: "transparent" },
  /** The default colours for the screens of chats and calls between users. */
  CORVEX_SDK_SCREEN_STYLE: { backgroundColor: colors.background },
  CORVEX_SDK_STATUSBAR_STYLE: { backgroundColor: colors.background },
  SCREEN_BLOCK_STYLE: { flex: 1, backgroundColor: colors.background },
  SCREEN_BODY_BLOCK_STYLE: { flex: 1, position: "relative" },
  SCREEN_HEADER_BLOCK_STYLE: {
    height: 65,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
    backgroundColor: colors.background,
  },
  SCREEN_HEADER_CONTENT_BLOCK_STYLE: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    position: "relative",
  },
  SCREEN_HEADER_LEFT_BUTTON_BLOCK_STYLE: { ...headerButton, left: 0 },
  SCREEN_HEADER_RIGHT_BUTTON_BLOCK_STYLE: { ...headerButton, right: 0 },
  SCREEN_HEADER_RIGHT_BUTTON_BLOCK_LONG_STYLE: { width: 100 },
  SPLASH_BLOCK_STYLE: { alignItems: "center", justifyContent: "center" },
  SPLASH_LOGO_IMAGE_STYLE: { width: 117, height: 35 },
  MAINTAIN_BLOCK_STYLE: { alignItems: "center", justifyContent: "center" },
  MAINTAIN_IMAGE_STYLE: { width: 150, height: 150, opacity: 0.5 },
  MAINTAIN_TEXT_STYLE: {
    ...type.title,
    width: "75%",
    textAlign: "center",
    marginTop: 40,
    color: colors.hint,
  },
});

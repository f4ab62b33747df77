import { styleTable } from "kit/look/styleTable";
import { colors, darkBadge, fonts, inputProps, layer, radius, truncatedLine, type } from "kit/look/tokens";

// The styles that several areas share. Each area has them under its own names.

/** The styles of a screen header with a back arrow. */
export const backHeader = {
  CONTENT_TEXT_STYLE: { ...type.bodyBold, ...truncatedLine(17), color: colors.text, maxWidth: "60%" },
  LEFT_BUTTON_IMAGE_STYLE: { width: 24, height: 24 },
} as const;

/**
 * The styles of a loading message. It dims the screen as much as sheets do. Otherwise the screen would flicker when the
 * message follows a sheet.
 */
export const loadingMessage = {
  BLOCK_STYLE: { backgroundColor: colors.backdrop },
  TEXT_STYLE: { ...darkBadge, paddingHorizontal: 12, paddingVertical: 4 },
} as const;

/** The styles of two or three adjacent buttons, one of which is selected. */
export const filterSwitch = {
  BLOCK_STYLE: { flexDirection: "row", justifyContent: "center", flexShrink: 1 },
  BUTTON_BLOCK_STYLE: {
    width: 110,
    flexShrink: 1,
    minHeight: 40,
    justifyContent: "center",
    paddingHorizontal: 6,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  BUTTON_LEFT_STYLE: { borderTopLeftRadius: radius.button, borderBottomLeftRadius: radius.button },
  BUTTON_RIGHT_STYLE: { borderTopRightRadius: radius.button, borderBottomRightRadius: radius.button },
  BUTTON_ACTIVE_STYLE: { backgroundColor: colors.accent, borderColor: colors.accent },
  BUTTON_TEXT_STYLE: { ...type.title, color: colors.hint, textAlign: "center" },
  BUTTON_TEXT_ACTIVE_STYLE: { color: colors.surface },
} as const;

/** The styles of a filter switch in a header. The margin is the space for the header's buttons. */
export const headerSwitch = {
  ...filterSwitch,
  BLOCK_STYLE: { ...filterSwitch.BLOCK_STYLE, marginHorizontal: 60 },
} as const;

/** The styles of a filter switch in a header, for longer titles. */
export const wideHeaderSwitch = {
  ...headerSwitch,
  BUTTON_BLOCK_STYLE: { ...filterSwitch.BUTTON_BLOCK_STYLE, width: 130, paddingHorizontal: 3 },
  BUTTON_TEXT_STYLE: { ...filterSwitch.BUTTON_TEXT_STYLE, fontSize: 19 },
} as const;

/** Sheets consist of two cards, the options and Cancel. These are the rounded corners where they meet. */
export const upperCardCorners = {
  borderBottomLeftRadius: radius.card,
  borderBottomRightRadius: radius.card,
} as const;
export const lowerCardCorners = {
  borderTopLeftRadius: radius.card,
  borderTopRightRadius: radius.card,
} as const;

/** The frame around a search input and its button. */
export const searchFrame = {
  flexDirection: "row",
  alignItems: "center",
  minHeight: 52,
  borderWidth: 1,
  borderColor: colors.field,
  borderRadius: radius.large,
  backgroundColor: colors.surface,
} as const;

export const searchBox = {
  INPUT_STYLE: {
    ...fonts.medium,
    fontSize: 17,
    flex: 1,
    minWidth: 0,
    minHeight: 50,
    paddingLeft: 18,
    paddingRight: 48,
    paddingVertical: 8,
    color: colors.text2,
    borderRadius: radius.large - 1,
  },
  INPUT_PROPS_STYLE: inputProps,
  /** On top of the right end of the input. */
  BUTTON_BLOCK_STYLE: {
    position: "absolute",
    right: 0,
    width: 48,
    height: 48,
    borderRadius: radius.large - 1,
    alignItems: "center",
    justifyContent: "center",
  },
  BUTTON_IMAGE_STYLE: { width: 25, height: 25 },
} as const;

/** The styles of a dialog header above a searchable list. */
export const dialogHeader = {
  paddingVertical: 12,
  borderBottomWidth: 1,
  borderBottomColor: colors.line,
} as const;
export const dialogTitle = { ...type.title, color: colors.accent, textAlign: "center" } as const;

const playerButton = {
  width: 35,
  height: 35,
  borderRadius: 18,
  borderWidth: 1,
  borderColor: "#4A4A4A",
  alignItems: "center",
  justifyContent: "center",
} as const;

/** The styles of the controls of a video or a recording. */
export const player = {
  BLOCK_STYLE: { flexDirection: "row", alignItems: "center", gap: 12, padding: 16 },
  PLAY_BUTTON_BLOCK_STYLE: playerButton,
  PLAY_BUTTON_IMAGE_STYLE: { width: 15, height: 15, marginLeft: 3 },
  PAUSE_BUTTON_BLOCK_STYLE: playerButton,
  PAUSE_BUTTON_IMAGE_STYLE: { width: 15, height: 15 },
  INFORMATION_TEXT_STYLE: { flex: 1, gap: 6 },
  PROGRESS_BLOCK_STYLE: { height: 4, backgroundColor: colors.quiet },
  PROGRESS_PLAYING_STYLE: { height: 4, backgroundColor: colors.sheet },
  TIMES_TEXT_STYLE: { ...type.small, color: "#4A4A4A" },
} as const;

/** The styles of the dialog that plays a video on top of the application. */
export const videoPlayer = styleTable({
  BLOCK_STYLE: { ...layer, padding: 30 },
  CONTENT_BLOCK_STYLE: {
    flex: 1,
    position: "relative",
    backgroundColor: colors.surface,
    borderRadius: radius.card,
    overflow: "hidden",
  },
  CONTENT_BODY_BLOCK_STYLE: { flex: 1, backgroundColor: colors.text },
  CONTENT_BODY_VIDEO_BLOCK_STYLE: { flex: 1, width: "100%", height: "100%" },
  CONTENT_FOOTER: player,
  CONTENT_CLOSE_BUTTON_BLOCK_STYLE: {
    position: "absolute",
    top: 10,
    right: 10,
    width: 30,
    height: 30,
    borderRadius: 15,
    backgroundColor: colors.surface,
    alignItems: "center",
    justifyContent: "center",
  },
  CONTENT_CLOSE_BUTTON_IMAGE_STYLE: { width: 20, height: 20 },
});

import { colors, space, truncatedLine, type } from "kit/look/tokens";

/** A row of a list, as wide as the screen. */
export const listRow = {
  flexDirection: "row",
  alignItems: "center",
  gap: 12,
  minHeight: 72,
  paddingVertical: 8,
  paddingHorizontal: space.screen,
  backgroundColor: colors.surface,
  borderBottomWidth: 1,
  borderBottomColor: colors.line,
} as const;

export const headerButton = {
  width: 50,
  height: 50,
  alignItems: "center",
  justifyContent: "center",
} as const;
export const icon = { width: 24, height: 24 } as const;

export const screenHeader = {
  BLOCK_STYLE: {
    height: 65,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  TITLE_TEXT_STYLE: { ...type.bodyBold, ...truncatedLine(17), color: colors.text, maxWidth: "60%" },
  BACK_BUTTON_STYLE: { ...headerButton, position: "absolute", top: 7, left: 0 },
  BACK_BUTTON_IMAGE_STYLE: icon,
} as const;

/** The header of a screen with a Done button, which returns a result. */
export const doneHeader = {
  ...screenHeader,
  DONE_BUTTON_STYLE: { ...headerButton, position: "absolute", top: 7, right: 0 },
  DONE_BUTTON_IMAGE_STYLE: icon,
} as const;

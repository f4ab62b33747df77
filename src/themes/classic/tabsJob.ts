import { colors, radius, styleTable, type } from "kit/look/tokens";

export const tabsJobStyles = styleTable({
  TELESALE_TABS_HEADER_LEFT_BUTTON_IMAGE_STYLE: {
    width: 36,
    height: 36,
    borderRadius: 18,
    marginLeft: 18,
  },
  TELESALE_TABS_JOB_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 26, height: 26, marginRight: 8 },
  // On narrow phones the buttons give way to the pictures on both sides.
  TELESALE_TABS_JOB_FILTER_BLOCK_STYLE: { flexDirection: "row", flexShrink: 1, marginHorizontal: 60 },
  TELESALE_TABS_JOB_FILTER_BUTTON_BLOCK_STYLE: {
    width: 110,
    flexShrink: 1,
    minHeight: 40,
    justifyContent: "center",
    paddingHorizontal: 6,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  TELESALE_TABS_JOB_FILTER_BUTTON_LEFT_STYLE: {
    borderTopLeftRadius: radius.button,
    borderBottomLeftRadius: radius.button,
  },
  TELESALE_TABS_JOB_FILTER_BUTTON_RIGHT_STYLE: {
    borderTopRightRadius: radius.button,
    borderBottomRightRadius: radius.button,
  },
  TELESALE_TABS_JOB_FILTER_BUTTON_ACTIVE_STYLE: {
    backgroundColor: colors.accent,
    borderColor: colors.accent,
  },
  TELESALE_TABS_JOB_FILTER_BUTTON_TEXT_STYLE: { ...type.title, color: colors.hint, textAlign: "center" },
  TELESALE_TABS_JOB_FILTER_BUTTON_TEXT_ACTIVE_STYLE: { color: colors.surface },
});

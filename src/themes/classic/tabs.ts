/*
 * Supplies the styles of the tabs' headers, the home screen's sections and the home screen's
 * charts, and joins them into one exported object. Headers and sections go through `styleTable`,
 * while the chart entries are plain props for SVG elements and are added as they are. The home
 * sections share a few building blocks: a placeholder card while data loads, a full-width
 * horizontal list and a text line for the balance. Spacing comes from the tokens, so sections and
 * lists stay aligned with each other.
 */
import { styleTable } from "kit/look/styleTable";
import { card, colors, fonts, radius, space, switchProps, truncatedLine, type } from "kit/look/tokens";
import { backHeader, headerSwitch, wideHeaderSwitch } from "./looks";

/** The agent's avatar in the header, which opens the More tab. */
const avatar = {
  width: 36,
  height: 36,
  borderRadius: 18,
  marginLeft: 18,
} as const;
/**
 * Stands in for the content of five home sections while they load: call numbers, call history,
 * companies, contacts to try again and jobs. The fixed height gives each section a visible size
 * before there is data, but the real content can be higher, so what follows may still move.
 */
const messageCard = { ...card, height: 100 } as const;
// For horizontal lists: they reach the edges of the screen, so that no card is cut off before the edge.
const fullWidthList = { marginHorizontal: -space.screen } as const;
/**
 * The value and its loading text use the same type and differ only in colour, so the line keeps
 * its text size when the value arrives. `lineHeight` stands after the spread, so 26 wins over any
 * line height in `type.secondary`. The experience line spreads this group and replaces the whole
 * value style, which is why it names `type.bodyBold` again and changes only the colour.
 */
const balanceLine = {
  TEXT_STYLE: { ...type.secondary, lineHeight: 26, color: colors.surface },
  TEXT_VALUE_STYLE: { ...type.bodyBold, color: colors.surface },
  TEXT_LOADING_STYLE: { ...type.bodyBold, color: colors.hint },
} as const;

/**
 * The four avatar entries point to the same object, so the picture has the same size and place on
 * each of these tabs. Its radius of 18 is half of 36, which makes it a circle; change both
 * together. The filter and the team switch take their complete groups from `./looks`, so an edit
 * there changes these headers as well.
 */
const headerStyles = styleTable({
  TELESALE_TABS_MESSAGE_HEADER_CONTENT_TEXT_STYLE: backHeader.CONTENT_TEXT_STYLE,
  TELESALE_TABS_JOB_FILTER: headerSwitch,
  TELESALE_TABS_TEAM_TAB: wideHeaderSwitch,

  TELESALE_TABS_HOME_HEADER_LEFT_BUTTON_IMAGE_STYLE: avatar,
  TELESALE_TABS_MESSAGE_HEADER_LEFT_BUTTON_IMAGE_STYLE: avatar,
  TELESALE_TABS_JOB_HEADER_LEFT_BUTTON_IMAGE_STYLE: avatar,
  TELESALE_TABS_TEAM_HEADER_LEFT_BUTTON_IMAGE_STYLE: avatar,
  TELESALE_TABS_JOB_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 26, height: 26, marginRight: 8 },
  TELESALE_TABS_JOB_LIST_BLOCK_STYLE: { flex: 1 },
  TELESALE_TABS_JOB_LIST_CONTENT_BLOCK_STYLE: {},
});

/**
 * Horizontal lists cancel the screen padding with a negative margin, and their content adds the
 * same padding again. So the first card lines up with the other sections while scrolled cards
 * reach the edge; all three must use `space.screen`. The title's button is 44 wide with an image
 * of 24, which leaves 10 on each side, and `marginRight: -10` moves the image to the section's
 * edge. `minWidth: 0` lets the balance shrink beside the withdraw block, which takes at most half
 * the row. The chart's ratio of 3 / 2 reserves a height of 200 for a width of 300.
 */
const homeStyles = styleTable({
  TELESALE_TABS_HOME_BLOCK_STYLE: { flex: 1 },
  TELESALE_TABS_HOME_PARTS_BLOCK_STYLE: {
    padding: space.screen,
    paddingBottom: 24,
    gap: space.betweenSections,
  },
  TELESALE_TABS_HOME_HEADER_CONTENT_IMAGE_STYLE: { width: 117, height: 35 },
  TELESALE_TABS_HOME_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 26, height: 26 },
  TELESALE_TABS_HOME_PART_BLOCK_STYLE: { position: "relative", gap: 4 },
  TELESALE_TABS_HOME_PART_TITLE_BLOCK_STYLE: { flexDirection: "row", alignItems: "center", minHeight: 44 },
  TELESALE_TABS_HOME_PART_TITLE_TEXT_STYLE: { ...type.title, flex: 1, color: colors.text },
  TELESALE_TABS_HOME_PART_TITLE_TEXT_HIGHLIGHT_STYLE: { color: colors.sheet },
  TELESALE_TABS_HOME_PART_BUTTON_BLOCK_STYLE: {
    width: 44,
    height: 44,
    marginRight: -10,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_TABS_HOME_PART_BUTTON_IMAGE_STYLE: { width: 24, height: 24 },
  TELESALE_TABS_HOME_PART_SWITCH_BLOCK_STYLE: {},
  TELESALE_TABS_HOME_PART_SWITCH_PROPS_STYLE: switchProps,
  /** The content of horizontal lists. */
  TELESALE_TABS_HOME_LIST_CONTENT_STYLE: { paddingHorizontal: space.screen, gap: space.betweenCards },

  TELESALE_TABS_HOME_BALANCE_BLOCK_STYLE: {
    position: "relative",
    borderRadius: radius.card,
    overflow: "hidden",
    // Visible until the background picture has loaded.
    backgroundColor: colors.text,
  },
  TELESALE_TABS_HOME_BALANCE_BACKGROUND_BLOCK_STYLE: {
    position: "absolute",
    top: 0,
    left: 0,
    width: "100%",
    height: "100%",
  },
  TELESALE_TABS_HOME_BALANCE_BACKGROUND_IMAGE_STYLE: { width: "100%", height: "100%" },
  TELESALE_TABS_HOME_BALANCE_CONTENT_BLOCK_STYLE: {
    position: "relative",
    paddingVertical: 16,
    paddingHorizontal: 20,
    gap: 2,
  },
  TELESALE_TABS_HOME_BALANCE_TITLE_TEXT_STYLE: { ...type.secondary, color: colors.surface },
  TELESALE_TABS_HOME_BALANCE_LINE_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    marginBottom: 8,
  },
  TELESALE_TABS_HOME_BALANCE_PRICE_TEXT_STYLE: { flex: 1, minWidth: 0 },
  TELESALE_TABS_HOME_BALANCE_AMOUNT_TEXT_STYLE: { ...type.balance, color: colors.surface },
  TELESALE_TABS_HOME_BALANCE_LOADING_TEXT_STYLE: { ...type.balance, color: colors.hint },
  /** Limits the width, so that all digits of the balance fit beside it. */
  TELESALE_TABS_HOME_BALANCE_WITHDRAW_BLOCK_STYLE: { maxWidth: "50%" },
  TELESALE_TABS_HOME_BALANCE_WITHDRAW_ACTION_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "flex-end",
    gap: 8,
  },
  TELESALE_TABS_HOME_BALANCE_WITHDRAW_TITLE_STYLE: { ...type.secondaryBold, color: colors.surface },
  TELESALE_TABS_HOME_BALANCE_WITHDRAW_BUTTON_BLOCK_STYLE: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.surface,
  },
  TELESALE_TABS_HOME_BALANCE_WITHDRAW_BUTTON_IMAGE_STYLE: { width: 16, height: 16 },
  TELESALE_TABS_HOME_BALANCE_WITHDRAWN_TEXT_STYLE: {
    ...type.small,
    marginTop: 4,
    color: colors.surface,
    textAlign: "right",
  },
  TELESALE_TABS_HOME_BALANCE_WITHDRAWN_LOADING_STYLE: { color: colors.hint },
  TELESALE_TABS_HOME_BALANCE_AVAILABLE: balanceLine,
  TELESALE_TABS_HOME_BALANCE_EXP: {
    ...balanceLine,
    TEXT_VALUE_STYLE: { ...type.bodyBold, color: colors.experience },
  },

  TELESALE_TABS_HOME_CALL_NUMBERS_LOADING_BLOCK_STYLE: messageCard,
  TELESALE_TABS_HOME_CALL_NUMBERS_BLOCK_STYLE: {
    ...card,
    flexDirection: "row",
    alignItems: "center",
    padding: space.card,
    gap: 12,
  },
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_BLOCK_STYLE: { position: "relative", width: "45%", aspectRatio: 1 },
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_BOUND_BLOCK_STYLE: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_TEXT_BLOCK_STYLE: {
    position: "absolute",
    top: 0,
    left: 0,
    width: "100%",
    height: "100%",
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "transparent",
  },
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_TITLE_TEXT_STYLE: { ...type.small, color: colors.text2 },
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_PERCENT_TEXT_STYLE: { ...type.figure, color: colors.text },
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_BLOCK_STYLE: { flex: 1, gap: 16 },
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "flex-start",
    gap: 8,
  },
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_FIRST_STYLE: {},
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_RECT_BLOCK_STYLE: {
    width: 16,
    height: 16,
    borderRadius: 4,
    marginTop: 3,
  },
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_RECT_SUCCESS_BLOCK_STYLE: {
    backgroundColor: colors.passed,
  },
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_RECT_FAIL_BLOCK_STYLE: { backgroundColor: colors.accent },
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_TEXT_BLOCK_STYLE: { flex: 1 },
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_TITLE_TEXT_BLOCK_STYLE: {
    ...type.secondary,
    color: colors.text2,
  },
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_PERCENTAGE_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "flex-start",
    gap: 6,
    marginLeft: -2,
  },
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_PERCENTAGE_IMAGE_STYLE: { width: 20, height: 20, marginTop: 4 },
  TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_PERCENTAGE_TEXT_STYLE: {
    ...type.title,
    flex: 1,
    color: colors.text,
  },

  TELESALE_TABS_HOME_CALL_HISTORY_LOADING_BLOCK_STYLE: messageCard,
  TELESALE_TABS_HOME_CALL_HISTORY_BLOCK_STYLE: { ...card, width: "100%", paddingVertical: 8 },
  // Reserves the height of the chart, which is rendered only after its width is measured. So the content below does not
  // move.
  TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_BLOCK_STYLE: { aspectRatio: 3 / 2 },

  TELESALE_TABS_HOME_COMPANY_LOADING_BLOCK_STYLE: messageCard,
  TELESALE_TABS_HOME_COMPANY_LIST_BLOCK_STYLE: fullWidthList,
  TELESALE_TABS_HOME_COMPANY_LIST_ITEM_BLOCK_STYLE: {
    ...card,
    width: 100,
    height: 100,
    padding: 12,
    justifyContent: "center",
  },
  TELESALE_TABS_HOME_COMPANY_LIST_ITEM_FIRST_STYLE: {},
  TELESALE_TABS_HOME_COMPANY_LIST_ITEM_IMAGE_STYLE: {
    width: "100%",
    height: "100%",
    borderRadius: radius.button,
  },
  TELESALE_TABS_HOME_COMPANY_LIST_ITEM_NAME_STYLE: {
    ...type.smallBold,
    ...truncatedLine(13),
    color: colors.text2,
    textAlign: "center",
  },

  TELESALE_TABS_HOME_TRY_AGAIN_DATA_LOADING_BLOCK_STYLE: messageCard,
  TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_BLOCK_STYLE: fullWidthList,
  TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_BLOCK_STYLE: { ...card, width: 200, padding: 12, gap: 4 },
  TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_FIRST_STYLE: {},
  TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_JOB_TITLE_STYLE: {
    ...type.secondary,
    ...truncatedLine(15),
    color: colors.text2,
  },
  TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_CONTACT_NAME_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text,
  },
  TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_CONTACT_PHONE_TEXT_STYLE: {
    ...type.secondary,
    color: colors.text2,
  },
  TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_TRY_AGAIN_TIME_STYLE: {
    ...type.secondary,
    color: colors.text2,
  },

  TELESALE_TABS_HOME_JOB_LOADING_BLOCK_STYLE: messageCard,
  TELESALE_TABS_HOME_JOB_LIST_BLOCK_STYLE: { padding: 0, gap: space.betweenCards },
});

/** The props of the SVG elements in the charts. */
const homeCharts = {
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_OUTSIDE_BACKGROUND_COLOR_STYLE: { fill: colors.passed },
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_OUTSIDE_ARC_COLOR_STYLE: { fill: colors.accent },
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_OUTSIDE_COVER_COLOR_STYLE: { fill: colors.surface },
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_INSIDE_BACKGROUND_COLOR_STYLE: { fill: colors.passed },
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_INSIDE_ARC_COLOR_BLOCK_STYLE: { fill: colors.surface },
  TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_INSIDE_COVER_COLOR_STYLE: { fill: colors.surface },
  TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_GRADIENT_STYLE: { x1: "0", y1: "0", x2: "100%", y2: "100%" },
  TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_GRADIENT_FIRST_COLOR_STYLE: {
    offset: "0",
    stopColor: "#FFCF00",
    stopOpacity: "1",
  },
  TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_GRADIENT_SECOND_COLOR_STYLE: {
    offset: "1",
    stopColor: colors.accent,
    stopOpacity: "1",
  },
  TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_XAXIS_COLOR_STYLE: { stroke: colors.accent },
  TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_DASHED_COLOR_STYLE: { stroke: "#8CA0B3" },
  TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_XTITLES_STYLE: {
    ...fonts.medium,
    fill: "#000A12",
    textAnchor: "middle",
  },
  TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_YTITLES_STYLE: {
    ...fonts.medium,
    fill: "#000A12",
    fontSize: "12",
    textAnchor: "start",
  },
} as const;

/**
 * In a spread, a later group silently replaces an earlier entry of the same name, so names must
 * stay unique across the three groups. The chart props stay out of `styleTable` because `fill`,
 * `stroke` and gradient stops belong to SVG elements. The outer circle uses `colors.passed` and
 * `colors.accent`, the same pair as the squares in the legend, so change them together or the
 * legend no longer explains the circle. The column gradient runs from the upper left to the lower
 * right, from yellow at offset 0 to the accent colour at offset 1.
 */
export const tabStyles = { ...headerStyles, ...homeStyles, ...homeCharts };

/*
 * Builds the style table for the call center's log, the key pad and the screens of incoming and
 * outgoing calls. `callScreen` holds the frame, the dark call panel and the history list, and both
 * call screens refer to the same object, so a change there affects both directions. What differs
 * between them has its own flat key with a CALLIN or CALLOUT prefix. Call results take their
 * colours from three constants, used as they are in the call panel and passed through `onLight`
 * for the lists. Empty objects keep a key present without changing the look.
 */
import { onLight } from "kit/look/onLight";
import { styleTable } from "kit/look/styleTable";
import {
  card,
  colors,
  fonts,
  inputProps,
  lightBadge,
  radius,
  space,
  truncatedLine,
  type,
} from "kit/look/tokens";
import { fieldFrame } from "./fields";
import { backHeader, filterSwitch, headerSwitch, loadingMessage, searchBox, searchFrame } from "./looks";

/**
 * Shows success in two ways. The status text of an incoming call takes this value as it is, on the
 * dark panel, while the numbers in the log and the history badges get it through `onLight` in
 * `outcomeStyles.passed`. A change here therefore moves both. It doesn't reach the Continue button
 * of the key pad, which uses `colors.passed`, or the call log in `callLog.ts`, which writes the
 * same hex value itself.
 */
const passedColor = "#1BBC9B";
/**
 * As it is, this colour fills only the bar that announces a second caller; the text and the close
 * button on that bar have dark boxes of their own, so their contrast doesn't depend on it. Through
 * `outcomeStyles.missed` it also marks calls that were not answered in the log, and unknown
 * results in the history. Despite the name, the log's MISS_CALL style doesn't use it: that one
 * takes `outcomeStyles.failed`.
 */
const missedColor = "#F3C200";
/**
 * Follows the accent colour of the theme, so changing the accent also recolours failed calls. The
 * incoming call panel uses it directly for its status text. The log uses the `onLight` result for
 * both unsuccessful and missed calls, and the history for unsuccessful ones. These result styles
 * hold nothing but a colour, so they must come after the base text style in a style list, where
 * React Native lets the later entry win. The Stop button is independent of it and uses
 * `colors.stop`.
 */
const failedColor = colors.accent;

/** The colours of call results in lists. The black call panel uses the original colours above. */
const outcomeStyles = {
  passed: { color: onLight(passedColor) },
  missed: { color: onLight(missedColor) },
  failed: { color: onLight(failedColor) },
} as const;

/**
 * The base of the Start and Stop buttons, which add only their background. `flex: 1` shares the
 * row equally: in a row with 330 of inner width and a gap of 10, two buttons get 160 each, and a
 * single one gets all 330. For this reason the incoming call has a gap style that also has `flex:
 * 1`: it takes the place of the missing button, and Stop stays 160 wide on its own side. The
 * height of 56 matches `minHeight` in `CONTROL_BLOCK_STYLE`; change both together, or the row
 * changes its height when the buttons disappear.
 */
const panelButton = {
  flex: 1,
  minHeight: 56,
  alignItems: "center",
  justifyContent: "center",
  paddingHorizontal: 8,
  borderRadius: radius.button,
} as const;
/**
 * `fonts.bold` comes after `type.figure` so that its values win where both set the same property.
 * Stop uses this object unchanged. Start adds `tabular-nums`, which gives all digits the same
 * width, so that a changing number in the label doesn't make the centred text jitter. When the
 * outgoing Start button is disabled, its opacity of 0.5 applies to this text as well, since
 * opacity in React Native covers the children too.
 */
const panelButtonText = {
  ...type.figure,
  ...fonts.bold,
  color: colors.surface,
  textAlign: "center",
} as const;

/** The styles that the screens of incoming and outgoing calls share. */
const callScreen = styleTable({
  HEADER: backHeader,
  BODY_BLOCK_STYLE: { flex: 1, paddingTop: 12 },
  CONTENT_BLOCK_STYLE: {
    flex: 1,
    backgroundColor: colors.surface,
    borderTopLeftRadius: radius.large,
    borderTopRightRadius: radius.large,
    overflow: "hidden",
  },

  CALL_INFORMATION: {
    BLOCK_STYLE: { backgroundColor: colors.text, paddingVertical: 16 },
    CONTACT_BLOCK_STYLE: {
      flexDirection: "row",
      gap: 12,
      paddingHorizontal: space.screen,
      marginBottom: 12,
    },
    CONTACT_AVATAR_BLOCK_STYLE: {},
    CONTACT_AVATAR_IMAGE_STYLE: { width: 60, height: 60, borderRadius: 7 },
    TEXTS_BLOCK_STYLE: { flex: 1 },
    CONTACT_NAME_TEXT_STYLE: { ...type.title, ...truncatedLine(20), color: colors.surface },
    /** Keeps its height when there are no buttons, so that the content below does not move when the call ends. */
    CONTROL_BLOCK_STYLE: {
      flexDirection: "row",
      gap: 10,
      minHeight: 56,
      paddingHorizontal: space.screen,
    },
    START_CALL_BUTTON_BLOCK_STYLE: { ...panelButton, backgroundColor: colors.call },
    START_CALL_BUTTON_TEXT_STYLE: { ...panelButtonText, fontVariant: ["tabular-nums"] },
    STOP_CALL_BUTTON_BLOCK_STYLE: { ...panelButton, backgroundColor: colors.stop },
    STOP_CALL_BUTTON_TEXT_STYLE: panelButtonText,
  },

  HISTORY: {
    BLOCK_STYLE: { flex: 1 },
    LIST_BLOCK_STYLE: { padding: space.screen, paddingTop: 12, gap: 12 },
    LIST_ITEM_BLOCK_STYLE: { ...card, paddingHorizontal: space.card, paddingVertical: 12 },
    LIST_ITEM_FIRST_STYLE: {},
    LIST_ITEM_CONTENT_BLOCK_STYLE: { gap: 8 },
    LIST_ITEM_LINE_STYLE: { flexDirection: "row", alignItems: "center", gap: 12 },
    LIST_ITEM_LINE_FIRST_STYLE: {},
    LIST_ITEM_LINE_IMAGE_STYLE: { width: 20, height: 20 },
    LIST_ITEM_LINE_TEXT_STYLE: { ...type.secondary, color: colors.text2, flexShrink: 1 },
    LIST_ITEM_DURATION_TEXT_STYLE: {},
    LIST_ITEM_DATE_TEXT_STYLE: {},
  },
});

/**
 * The badge with the result of an earlier call, shared by the histories of both call screens: as
 * the call status for incoming calls and as the conversation status for outgoing ones.
 * `TEXT_STYLE` gives the font and the badge shape, and one of the other three adds the colour, so
 * it has to be applied after `TEXT_STYLE`. An unknown result gets the colour of missed calls, so
 * it differs from both success and failure. The colours come from `outcomeStyles`, not from the
 * raw constants, because the history cards are light.
 */
const historyStatus = {
  TEXT_STYLE: { ...type.secondaryBold, ...lightBadge },
  SUCCESS_STYLE: outcomeStyles.passed,
  UNSUCCESS_STYLE: outcomeStyles.failed,
  UNKNOWN_STYLE: outcomeStyles.missed,
} as const;

/** The styles of the call center's log, key pad and call screens. */
export const callCenterStyles = styleTable({
  TELESALE_CALL_CALL_CENTER_HEADER_LEFT_BUTTON_IMAGE_STYLE: backHeader.LEFT_BUTTON_IMAGE_STYLE,
  TELESALE_CALL_CALL_CENTER_FILTER: headerSwitch,
  TELESALE_CALL_CALL_CENTER_CALLS_SEARCH: searchBox,
  TELESALE_CALL_CALL_CENTER_CALLS_SEARCH_INPUT_BLOCK_STYLE: searchFrame,

  TELESALE_CALL_CALL_CENTER_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 26, height: 26 },
  TELESALE_CALL_CALL_CENTER_CALLS_BLOCK_STYLE: { flex: 1 },
  TELESALE_CALL_CALL_CENTER_CALLS_SEARCH_BLOCK_STYLE: { paddingHorizontal: space.screen, paddingTop: 12 },
  TELESALE_CALL_CALL_CENTER_CALLS_CONTENT_BLOCK_STYLE: { flex: 1 },
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_BLOCK_STYLE: { padding: space.screen, paddingTop: 12, gap: 12 },
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_BLOCK_STYLE: {
    ...card,
    flexDirection: "row",
    alignItems: "flex-start",
    gap: 12,
    paddingLeft: space.card,
    // Small, so that the number and the time fit on one line.
    paddingRight: 4,
    paddingVertical: 12,
  },
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_FIRST_STYLE: {},
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_ICON_STYLE: { width: 30, height: 30 },
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_CONTENT_STYLE: { flex: 1, gap: 4 },
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_NUMBER_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 8,
    rowGap: 2,
  },
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_NUMBER_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text,
    fontVariant: ["tabular-nums"],
  },
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_NUMBER_SUCCESS_CALL_TEXT_STYLE: outcomeStyles.passed,
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_NUMBER_NOT_ANSWER_CALL_TEXT_STYLE: outcomeStyles.missed,
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_NUMBER_UNSUCCESS_CALL_TEXT_STYLE: outcomeStyles.failed,
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_NUMBER_MISS_CALL_TEXT_STYLE: outcomeStyles.failed,
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_FULLNAME_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.text,
  },
  TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_DATE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },

  TELESALE_CALL_KEY_PAD_HEADER: backHeader,
  TELESALE_CALL_KEY_PAD_SCREEN_BODY_BLOCK_STYLE: {
    flexGrow: 1,
    justifyContent: "center",
    paddingHorizontal: space.screen,
    paddingVertical: 12,
  },
  TELESALE_CALL_KEY_PAD_SCREEN_BODY_INPUT_BLOCK_STYLE: {
    ...type.balance,
    minHeight: 45,
    textAlign: "center",
    fontVariant: ["tabular-nums"],
    color: colors.text,
  },
  /** Empty, because the number is not in a text input: the agent can type it only with the keys on the screen. */
  TELESALE_CALL_KEY_PAD_SCREEN_BODY_INPUT_PROPS_STYLE: {},
  TELESALE_CALL_KEY_PAD_NUMBERS_BLOCK_STYLE: { gap: 20, marginTop: 32, alignItems: "center" },
  TELESALE_CALL_KEY_PAD_NUMBERS_ROW_BLOCK_STYLE: { flexDirection: "row" },
  TELESALE_CALL_KEY_PAD_NUMBERS_ROW_ITEM_BLOCK_STYLE: {
    width: 60,
    height: 60,
    borderRadius: 30,
    borderWidth: 1,
    borderColor: "#94A0B2",
    backgroundColor: colors.surface,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_CALL_KEY_PAD_NUMBERS_ROW_ITEM_MIDDLE_STYLE: { marginHorizontal: 25 },
  TELESALE_CALL_KEY_PAD_NUMBERS_ROW_ITEM_TEXT_STYLE: {
    ...type.callTitle,
    ...fonts.bold,
    color: colors.text,
  },
  TELESALE_CALL_KEY_PAD_NUMBERS_ROW_ITEM_IMAGE_STYLE: { width: 25, height: 25 },
  TELESALE_CALL_KEY_PAD_NUMBERS_ACTIONS_BLOCK_STYLE: { marginTop: 36 },
  TELESALE_CALL_KEY_PAD_NUMBERS_ACTIONS_CONTINUE_BUTTON_BLOCK_STYLE: {
    minHeight: 56,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.large,
    backgroundColor: colors.passed,
  },
  TELESALE_CALL_KEY_PAD_NUMBERS_ACTIONS_CONTINUE_BUTTON_TEXT_STYLE: { ...type.title, color: colors.text },

  CALL_CENTER_LOADING: loadingMessage,
  CALL_CENTER_FILTER: {
    ...filterSwitch,
    BLOCK_STYLE: {
      ...filterSwitch.BLOCK_STYLE,
      flexShrink: 0,
      paddingHorizontal: space.screen,
      paddingTop: 12,
      paddingBottom: 4,
    },
    BUTTON_MIDDLE_STYLE: { borderLeftWidth: 0, borderRightWidth: 0 },
  },

  CALL_CENTER_CALLIN: callScreen,
  CALL_CENTER_CALLIN_TABS_BLOCK_STYLE: { flex: 1 },
  CALL_CENTER_CALLIN_CALL_INFORMATION_WAITING_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.surface,
    textAlign: "center",
    fontVariant: ["tabular-nums"],
  },
  CALL_CENTER_CALLIN_CALL_INFORMATION_CONTACT_PHONE_TEXT_STYLE: {
    ...type.secondary,
    ...truncatedLine(17),
    color: colors.field,
  },
  CALL_CENTER_CALLIN_CALL_INFORMATION_CONTACT_PHONE_FOCUS_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.surface,
    fontVariant: ["tabular-nums"],
  },
  CALL_CENTER_CALLIN_CALL_INFORMATION_CALL_STATUS_TEXT_STYLE: {
    ...type.title,
    minHeight: 28,
    color: colors.surface,
    fontVariant: ["tabular-nums"],
  },
  CALL_CENTER_CALLIN_CALL_INFORMATION_CALL_STATUS_SUCCESS_TEXT_STYLE: { color: passedColor },
  CALL_CENTER_CALLIN_CALL_INFORMATION_CALL_STATUS_UNSUCCESS_TEXT_STYLE: { color: failedColor },
  CALL_CENTER_CALLIN_CALL_INFORMATION_STOP_CALL_BUTTON_MARGIN_LEFT_STYLE: {},
  /** An empty space in place of the Answer button. If Stop moved there, a double press on Answer would end the call. */
  CALL_CENTER_CALLIN_CALL_INFORMATION_CONTROL_GAP_STYLE: { flex: 1 },
  CALL_CENTER_CALLIN_HISTORY_LIST_ITEM_CALL_STATUS: historyStatus,
  CALL_CENTER_CALLIN_HISTORY_LIST_ITEM_WAIT_TEXT_STYLE: {},

  CALL_CENTER_CALLIN_PENDING_CALL_BLOCK_STYLE: {
    flexDirection: "row",
    gap: 8,
    minHeight: 56,
    paddingHorizontal: space.screen,
    paddingVertical: 8,
    backgroundColor: missedColor,
  },
  CALL_CENTER_CALLIN_PENDING_CALL_TEXT_BLOCK_STYLE: {
    flex: 1,
    minHeight: 40,
    justifyContent: "center",
    paddingHorizontal: 8,
    borderRadius: radius.button,
    backgroundColor: colors.text,
  },
  // Small enough for one line on narrow phones, so that nothing moves when a second customer calls.
  CALL_CENTER_CALLIN_PENDING_CALL_TEXT_STYLE: {
    ...type.secondary,
    ...truncatedLine(15),
    color: colors.surface,
    textAlign: "center",
    fontVariant: ["tabular-nums"],
  },
  CALL_CENTER_CALLIN_PENDING_CALL_TEXT_BOLD_STYLE: fonts.bold,
  CALL_CENTER_CALLIN_PENDING_CALL_BUTTON_CLOSE_BLOCK_STYLE: {
    width: 40,
    height: 40,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.button,
    backgroundColor: colors.text,
  },
  CALL_CENTER_CALLIN_PENDING_CALL_BUTTON_CLOSE_IMAGE_STYLE: { width: 15, height: 15 },

  CALL_CENTER_CALLOUT: callScreen,
  CALL_CENTER_CALLOUT_FROM_NUMBER_BLOCK_STYLE: {
    paddingHorizontal: space.screen,
    paddingTop: 20,
    paddingBottom: 12,
  },
  CALL_CENTER_CALLOUT_FROM_NUMBER_INPUT_BLOCK_STYLE: {
    ...fieldFrame,
    justifyContent: "center",
    paddingVertical: 10,
    paddingRight: 36,
  },
  CALL_CENTER_CALLOUT_FROM_NUMBER_INPUT_INPUT_STYLE: {
    ...type.body,
    ...truncatedLine(17),
    color: colors.text2,
  },
  CALL_CENTER_CALLOUT_FROM_NUMBER_INPUT_PROP_STYLE: inputProps,
  CALL_CENTER_CALLOUT_FROM_NUMBER_INPUT_ICON_RIGHT_STYLE: {
    position: "absolute",
    right: 11,
    width: 16,
    height: 16,
  },
  CALL_CENTER_CALLOUT_FROM_NUMBER_INPUT_ICON_RIGHT_IOS_STYLE: {},
  CALL_CENTER_CALLOUT_CALL_INFORMATION_CONTACT_PHONE_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.surface,
    fontVariant: ["tabular-nums"],
  },
  // During a call, the disabled button shows the state of the call. The dark background keeps this text readable from a
  // distance, despite the opacity.
  CALL_CENTER_CALLOUT_CALL_INFORMATION_START_CALL_BUTTON_DISABLE_STYLE: {
    opacity: 0.5,
    backgroundColor: colors.text2,
  },
  CALL_CENTER_CALLOUT_HISTORY_LIST_ITEM_CONVERSATION_STATUS: historyStatus,
  CALL_CENTER_CALLOUT_HISTORY_LIST_ITEM_JOB_TEXT_STYLE: {},
});

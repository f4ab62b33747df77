/*
 * Builds the style table for the app's pickers: date and time wheels, a general option picker and
 * the address selection. Small shared objects for rows, buttons and sheets are spread into larger
 * groups, which `styleTable` receives under the names of the exported table. The values are
 * computed once when the module loads, so a change to a shared object reaches every group that
 * spreads it.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, darkBadge, fonts, layer, radius, type } from "kit/look/tokens";
import { lowerCardCorners, searchBox, searchFrame, upperCardCorners } from "./looks";

/** The styles of a row in a list from which one option is picked. */
const option = {
  BLOCK_STYLE: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: 48, paddingVertical: 8 },
  CHECK_BOX_BLOCK_STYLE: {
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 1.5,
    borderColor: colors.text2,
    alignItems: "center",
    justifyContent: "center",
  },
  CHECK_BOX_ACTIVE_BLOCK_STYLE: { width: 10, height: 10, borderRadius: 5, backgroundColor: colors.dot },
  TEXT_STYLE: { ...type.body, color: colors.text, flexShrink: 1 },
} as const;

/**
 * Sets a minimum height, not a fixed one, so larger text makes the button taller instead of being
 * cut off. It has no background: the Cancel button below the list adds one, while the wheel's
 * Cancel and Done rely on the bar or sheet behind them.
 */
const barButton = { minHeight: 56, justifyContent: "center", paddingHorizontal: 20 } as const;

/** The styles of the Cancel button below the list. */
const cancelButton = {
  BLOCK_STYLE: { ...barButton, backgroundColor: colors.surface },
  TEXT_STYLE: { ...type.title, ...fonts.extraBold, color: colors.sheet, textAlign: "center" },
} as const;

/**
 * Puts the sheet at the bottom of the layer and keeps 20 free on each side, unlike the date and
 * time pickers, which touch the screen's edges.
 */
const sheetLayer = { ...layer, justifyContent: "flex-end", alignItems: "center", padding: 20 } as const;
/**
 * Clips the children to the rounded corners. The background is left to the users, because one
 * sheet is transparent and the other is filled.
 */
const sheet = {
  width: "100%",
  maxHeight: "100%",
  borderRadius: radius.card,
  overflow: "hidden",
} as const;

/** The styles of a wheel picker, with Cancel and Done above it. */
const wheelControls = {
  CONTROL_BLOCK_STYLE: {
    flexDirection: "row",
    justifyContent: "space-between",
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  CANCEL_BUTTON_BLOCK_STYLE: barButton,
  CANCEL_BUTTON_TEXT_STYLE: { ...type.title, color: "#94A0B2" },
  DONE_BUTTON_BLOCK_STYLE: barButton,
  DONE_BUTTON_TEXT_STYLE: { ...type.title, color: "#578EBE" },
  PICKER_BLOCK_STYLE: {},
} as const;

/**
 * Rounds only the upper corners, since this sheet has no padding around it and ends at the lower
 * edge. The date and time pickers share this one object, so they can't differ without separate
 * copies.
 */
const dateTimePicker = {
  ...wheelControls,
  BLOCK_STYLE: { ...layer, justifyContent: "flex-end" },
  CONTENT_BLOCK_STYLE: {
    backgroundColor: colors.surface,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    overflow: "hidden",
  },
  /** For the browser's date or time input, which replaces the wheel. */
  INPUT_TEXT_STYLE: { ...fonts.bold, fontSize: 24, borderRadius: radius.button },
} as const;

/**
 * Spreads are shallow: a nested style that is set again replaces the whole earlier one, so it must
 * spread the shared style first. Without that, the iOS control bar would lose its row direction
 * and bottom line. The Android sheet is transparent, so the gap of 15 above Cancel shows what lies
 * behind, and each part brings its own background. Its list may shrink but not grow, which leaves
 * at least 56 + 15 = 71 for Cancel. The address sheet is filled and separates Cancel with a line
 * instead.
 */
export const pickerStyles = styleTable({
  COMMON_DATE_PICKER: dateTimePicker,
  COMMON_TIME_PICKER: dateTimePicker,

  COMMON_PICKER_BLOCK_STYLE: sheetLayer,
  COMMON_PICKER_CONTENT_BLOCK_STYLE: { ...sheet, backgroundColor: "transparent" },
  COMMON_PICKER_IOS: {
    ...wheelControls,
    CONTROL_BLOCK_STYLE: { ...wheelControls.CONTROL_BLOCK_STYLE, backgroundColor: colors.surface },
    PICKER_BLOCK_STYLE: { backgroundColor: colors.surface },
    PICKER_ITEM_STYLE: {},
  },
  COMMON_PICKER_ANDROID_COMBOBOX_BLOCK_STYLE: {
    ...upperCardCorners,
    backgroundColor: colors.surface,
    paddingHorizontal: 20,
    flexGrow: 0,
    flexShrink: 1,
  },
  COMMON_PICKER_ANDROID_COMBOBOX_OPTION: option,
  COMMON_PICKER_ANDROID_CANCEL_BUTTON: {
    ...cancelButton,
    BLOCK_STYLE: { ...cancelButton.BLOCK_STYLE, ...lowerCardCorners, marginTop: 15 },
  },

  COMMON_ADDRESS_SELECTION_BLOCK_STYLE: sheetLayer,
  COMMON_ADDRESS_SELECTION_MESSAGE_BLOCK_STYLE: { flex: 1, width: "100%" },
  COMMON_ADDRESS_SELECTION_MESSAGE_TEXT_STYLE: {
    ...darkBadge,
    paddingHorizontal: 12,
    paddingVertical: 4,
  },
  COMMON_ADDRESS_SELECTION_CONTENT_BLOCK_STYLE: { ...sheet, backgroundColor: colors.surface },
  COMMON_ADDRESS_SELECTION_CONTENT_HAS_KEYBOARD_STYLE: {},
  COMMON_ADDRESS_SELECTION_SEARCH_BLOCK_STYLE: { ...searchFrame, margin: 16, marginBottom: 4 },
  COMMON_ADDRESS_SELECTION_SEARCH_INPUT_STYLE: { ...searchBox.INPUT_STYLE, paddingRight: 18 },
  COMMON_ADDRESS_SELECTION_SEARCH_INPUT_PROPS_STYLE: searchBox.INPUT_PROPS_STYLE,
  COMMON_ADDRESS_SELECTION_COMBOBOX_BLOCK_STYLE: { backgroundColor: colors.surface, maxHeight: 250 },
  COMMON_ADDRESS_SELECTION_COMBOBOX_CONTAINER_BLOCK_STYLE: { paddingHorizontal: 20 },
  COMMON_ADDRESS_SELECTION_COMBOBOX_OPTION: option,
  COMMON_ADDRESS_SELECTION_CANCEL_BUTTON: {
    ...cancelButton,
    BLOCK_STYLE: { ...cancelButton.BLOCK_STYLE, borderTopWidth: 1, borderTopColor: colors.line },
  },
});

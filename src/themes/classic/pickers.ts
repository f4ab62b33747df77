import { styleTable } from "kit/look/styleTable";
import { colors, fonts, inkBadge, inputProps, layer, radius, type } from "kit/look/tokens";
import { player } from "./looks";

const control = { minHeight: 56, justifyContent: "center", paddingHorizontal: 20 } as const;
const cancelStrip = {
  backgroundColor: colors.surface,
  minHeight: 56,
  justifyContent: "center",
  paddingHorizontal: 20,
} as const;
const cancelText = { ...type.title, ...fonts.extraBold, color: colors.sheet, textAlign: "center" } as const;
const sheetLayer = { ...layer, justifyContent: "flex-end", alignItems: "center", padding: 20 } as const;
const sheet = {
  width: "100%",
  maxHeight: "100%",
  borderRadius: radius.card,
  overflow: "hidden",
} as const;

/** The pickers of forms and the video player. */
export const pickerStyles = styleTable({
  USER_GUIDE_VIDEO_CONTENT_FOOTER: player,

  COMMON_DATE_PICKER_BLOCK_STYLE: { ...layer, justifyContent: "flex-end" },
  COMMON_DATE_PICKER_CONTENT_BLOCK_STYLE: {
    backgroundColor: colors.surface,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    overflow: "hidden",
  },
  COMMON_DATE_PICKER_CONTROL_BLOCK_STYLE: {
    flexDirection: "row",
    justifyContent: "space-between",
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  COMMON_DATE_PICKER_BUTTON_BLOCK_STYLE: control,
  COMMON_DATE_PICKER_CANCEL_BUTTON_TEXT_STYLE: { ...type.title, color: "#94A0B2" },
  COMMON_DATE_PICKER_INPUT_TEXT_STYLE: { ...fonts.bold, fontSize: 24, borderRadius: radius.button },
  COMMON_DATE_PICKER_DONE_BUTTON_TEXT_STYLE: { ...type.title, color: "#578EBE" },
  COMMON_PICKER_BLOCK_STYLE: sheetLayer,
  COMMON_PICKER_CONTENT_BLOCK_STYLE: { ...sheet, backgroundColor: "transparent" },
  COMMON_PICKER_ANDROID_COMBOBOX_BLOCK_STYLE: {
    backgroundColor: colors.surface,
    paddingHorizontal: 20,
    flexGrow: 0,
    flexShrink: 1,
  },
  COMMON_PICKER_ANDROID_COMBOBOX_OPTION_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 48,
    paddingVertical: 8,
  },
  COMMON_PICKER_ANDROID_COMBOBOX_OPTION_CHECK_BOX_BLOCK_STYLE: {
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 1.5,
    borderColor: colors.text2,
    alignItems: "center",
    justifyContent: "center",
  },
  COMMON_PICKER_ANDROID_COMBOBOX_OPTION_CHECK_BOX_ACTIVE_BLOCK_STYLE: {
    width: 10,
    height: 10,
    borderRadius: 5,
    backgroundColor: colors.dot,
  },
  COMMON_PICKER_ANDROID_COMBOBOX_OPTION_TEXT_STYLE: { ...type.body, color: colors.text, flexShrink: 1 },
  COMMON_PICKER_ANDROID_CANCEL_BUTTON_BLOCK_STYLE: { ...cancelStrip, marginTop: 15 },
  COMMON_PICKER_ANDROID_CANCEL_BUTTON_TEXT_STYLE: cancelText,
  COMMON_ADDRESS_SELECTION_BLOCK_STYLE: sheetLayer,
  COMMON_ADDRESS_SELECTION_MESSAGE_BLOCK_STYLE: { flex: 1, width: "100%" },
  COMMON_ADDRESS_SELECTION_MESSAGE_TEXT_STYLE: {
    ...inkBadge,
    paddingHorizontal: 12,
    paddingVertical: 4,
  },
  COMMON_ADDRESS_SELECTION_CONTENT_BLOCK_STYLE: { ...sheet, backgroundColor: colors.surface },
  COMMON_ADDRESS_SELECTION_SEARCH_BLOCK_STYLE: {
    borderWidth: 1,
    borderColor: colors.field,
    borderRadius: radius.button,
    margin: 16,
    marginBottom: 4,
    paddingHorizontal: 16,
    height: 48,
    justifyContent: "center",
  },
  COMMON_ADDRESS_SELECTION_SEARCH_INPUT_STYLE: {
    ...type.body,
    width: "100%",
    padding: 0,
    color: colors.text2,
  },
  COMMON_ADDRESS_SELECTION_COMBOBOX_BLOCK_STYLE: { backgroundColor: colors.surface, maxHeight: 250 },
  COMMON_ADDRESS_SELECTION_COMBOBOX_CONTAINER_BLOCK_STYLE: { paddingHorizontal: 20 },
  COMMON_ADDRESS_SELECTION_CANCEL_BUTTON_BLOCK_STYLE: {
    ...cancelStrip,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  COMMON_ADDRESS_SELECTION_CANCEL_BUTTON_TEXT_STYLE: cancelText,

  USER_GUIDE_VIDEO_BLOCK_STYLE: { ...layer, padding: 30 },
  USER_GUIDE_VIDEO_CONTENT_BLOCK_STYLE: {
    flex: 1,
    position: "relative",
    backgroundColor: colors.surface,
    borderRadius: radius.card,
    overflow: "hidden",
  },
  USER_GUIDE_VIDEO_CONTENT_BODY_BLOCK_STYLE: { flex: 1, backgroundColor: colors.text },
  USER_GUIDE_VIDEO_CONTENT_BODY_VIDEO_BLOCK_STYLE: { flex: 1, width: "100%", height: "100%" },
  USER_GUIDE_VIDEO_CONTENT_CLOSE_BUTTON_BLOCK_STYLE: {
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
  USER_GUIDE_VIDEO_CONTENT_CLOSE_BUTTON_IMAGE_STYLE: { width: 20, height: 20 },
});

/** Element properties of the search input. */
export const pickerInputs = { COMMON_ADDRESS_SELECTION_SEARCH_INPUT_PROPS_STYLE: inputProps } as const;

import { styleTable } from "kit/look/styleTable";
import {
  card,
  colors,
  field,
  fieldInput,
  fonts,
  inputProps,
  layer,
  radius,
  space,
  type,
} from "kit/look/tokens";
import { backHeader, player, waiting } from "./looks";

const pill = {
  minHeight: 56,
  borderRadius: radius.large,
  alignItems: "center",
  justifyContent: "center",
  paddingHorizontal: 20,
  paddingVertical: 8,
} as const;
const pillText = { ...type.title, color: colors.surface, textAlign: "center" } as const;
const inkPill = { ...pill, alignSelf: "stretch", backgroundColor: colors.text } as const;
const link = { minHeight: 48, alignItems: "center", justifyContent: "center", alignSelf: "center" } as const;
const linkText = { ...type.secondary, color: colors.text2, textDecorationLine: "underline" } as const;
const frame = {
  width: "100%",
  backgroundColor: colors.field,
  borderRadius: radius.card,
  overflow: "hidden",
  alignItems: "center",
  justifyContent: "center",
} as const;
const filled = { position: "absolute", top: 0, left: 0, width: "100%", height: "100%" } as const;
const edgeBar = { alignItems: "center", paddingVertical: 8, paddingHorizontal: 16 } as const;

/** The application form with its recorder, and the screen of an application under review. */
export const applicationStyles = styleTable({
  APPLICATION_VIDEO_RECORDING_HEADER: backHeader,
  APPLICATION_FORM_LOADING: waiting,
  APPLICATION_UNVERIFIED_LOADING: waiting,
  APPLICATION_FORM_STEP_ADD_VIDEO_CONTROL: player,

  APPLICATION_FORM_CONTENT_BLOCK_STYLE: { flex: 1 },
  APPLICATION_FORM_CONTENT_CONTAINER_BLOCK_STYLE: { paddingBottom: 24 },
  APPLICATION_FORM_ACTIONS_BLOCK_STYLE: {
    flexDirection: "row",
    justifyContent: "space-between",
    gap: 16,
    borderTopWidth: 1,
    borderTopColor: colors.line,
    paddingTop: 12,
    paddingHorizontal: space.login,
  },
  APPLICATION_FORM_RETURN_BUTTON_BLOCK_STYLE: { minHeight: 56, minWidth: 72, justifyContent: "center" },
  APPLICATION_FORM_RETURN_BUTTON_TEXT_STYLE: { ...type.body, color: colors.text2 },
  APPLICATION_FORM_ACTION_BUTTON_BLOCK_STYLE: {
    ...pill,
    flexShrink: 1,
    width: 190,
    backgroundColor: colors.accent,
  },
  APPLICATION_FORM_ACTION_BUTTON_TEXT_STYLE: pillText,
  APPLICATION_FORM_CHANGE_LANGUAGE_BUTTON_BLOCK_STYLE: link,
  APPLICATION_FORM_CHANGE_LANGUAGE_BUTTON_TEXT_STYLE: linkText,

  APPLICATION_FORM_STEP_TOP_BLOCK_STYLE: {
    position: "relative",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: space.login,
    paddingTop: 20,
    paddingBottom: 20,
  },
  APPLICATION_FORM_STEP_TOP_SQUARE_BLOCK_STYLE: filled,
  APPLICATION_FORM_STEP_TOP_TITLE_TEXT_STYLE: { ...type.title, color: colors.surface, textAlign: "center" },
  APPLICATION_FORM_STEP_TOP_INTRODUCTION_TEXT_STYLE: {
    ...type.secondary,
    width: "100%",
    color: colors.surface,
    textAlign: "center",
  },
  APPLICATION_FORM_STEP_TOP_COLUMNS_BLOCK_STYLE: { width: "100%", flexDirection: "row", gap: 12 },
  APPLICATION_FORM_STEP_TOP_COLUMNS_COLUMN_HALF_BLOCK_STYLE: { flex: 0.5, gap: 4 },
  APPLICATION_FORM_STEP_TOP_COLUMNS_COLUMN_TEXT_STYLE: { ...type.secondaryBold, color: colors.surface },
  APPLICATION_FORM_STEP_TOP_AVATAR_BUTTON_BLOCK_STYLE: {
    position: "relative",
    width: 120,
    height: 120,
    borderRadius: 60,
    borderWidth: 3,
    borderColor: colors.surface,
  },
  APPLICATION_FORM_STEP_TOP_AVATAR_BUTTON_IMAGE_STYLE: { width: 114, height: 114, borderRadius: 57 },
  APPLICATION_FORM_STEP_TOP_AVATAR_ADD_BUTTON_BLOCK_STYLE: {
    position: "absolute",
    bottom: 0,
    right: 0,
    width: 30,
    height: 30,
    borderRadius: 15,
    backgroundColor: colors.accent,
    alignItems: "center",
    justifyContent: "center",
  },
  APPLICATION_FORM_STEP_TOP_AVATAR_ADD_BUTTON_IMAGE_STYLE: { width: 17, height: 17 },

  APPLICATION_FORM_STEP_INPUTS_BLOCK_STYLE: { paddingHorizontal: space.login, marginTop: 20, gap: 12 },
  APPLICATION_FORM_STEP_SWITCH_BLOCK_STYLE: {
    flexDirection: "row",
    alignSelf: "center",
    borderRadius: 24,
    backgroundColor: colors.field,
  },
  APPLICATION_FORM_STEP_SWITCH_OPTIONS_BLOCK_STYLE: {
    minWidth: 110,
    minHeight: 48,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 16,
    borderRadius: 24,
    backgroundColor: colors.field,
  },
  APPLICATION_FORM_STEP_SWITCH_OPTIONS_BLOCK_ACTIVE_STYLE: { backgroundColor: colors.accent },
  APPLICATION_FORM_STEP_SWITCH_OPTIONS_TEXT_STYLE: { ...type.title, color: colors.text },
  APPLICATION_FORM_STEP_SWITCH_OPTIONS_TEXT_ACTIVE_STYLE: { color: colors.surface },
  APPLICATION_FORM_STEP_INPUT_TITLE_STYLE: { ...type.bodyBold, color: colors.text },
  APPLICATION_FORM_STEP_INPUT_BLOCK_STYLE: { ...field, minHeight: 52, justifyContent: "center" },
  /** A title and what belongs to it. */
  APPLICATION_FORM_STEP_INPUT_BLOCK_WITH_TITLE_STYLE: { gap: 8, marginTop: 8 },
  APPLICATION_FORM_STEP_INPUT_STYLE: fieldInput,
  /** The text of a field that opens a picker. */
  APPLICATION_FORM_STEP_INPUT_CHOICE_TEXT_STYLE: {
    ...type.body,
    paddingLeft: 18,
    paddingRight: 44,
    paddingVertical: 8,
    color: colors.text2,
  },
  APPLICATION_FORM_STEP_INPUT_CHOICE_TEXT_EMPTY_STYLE: { color: colors.placeholder },
  APPLICATION_FORM_STEP_INPUT_ICON_RIGHT_STYLE: {
    position: "absolute",
    top: 17,
    right: 18,
    width: 16,
    height: 16,
  },
  APPLICATION_FORM_STEP_INPUT_HINT_STYLE: {
    ...type.small,
    color: colors.text2,
    marginTop: -8,
    paddingHorizontal: 18,
  },

  APPLICATION_FORM_STEP_ADD_IMAGE_BLOCK_STYLE: { ...frame, aspectRatio: 1.8 },
  APPLICATION_FORM_STEP_ADD_IMAGE_PREVIEW_IMAGE_STYLE: { width: "100%", height: "100%" },
  APPLICATION_FORM_STEP_ADD_IMAGE_COVER_ICON_BLOCK_STYLE: {
    width: 30,
    height: 30,
    borderRadius: 15,
    backgroundColor: colors.accent,
    alignItems: "center",
    justifyContent: "center",
  },
  APPLICATION_FORM_STEP_ADD_IMAGE_COVER_ICON_IMAGE_STYLE: { width: 17, height: 17 },

  APPLICATION_FORM_STEP_SHOW_SCRIPT_DETAILS_BUTTON_BLOCK_STYLE: {
    ...pill,
    flexDirection: "row",
    justifyContent: "space-between",
    borderWidth: 1.5,
    borderColor: colors.text2,
    backgroundColor: colors.surface,
  },
  APPLICATION_FORM_STEP_SHOW_SCRIPT_DETAILS_BUTTON_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text2,
    flexShrink: 1,
  },
  APPLICATION_FORM_STEP_SHOW_SCRIPT_DETAILS_BUTTON_IMAGE_STYLE: { width: 20, height: 20 },

  APPLICATION_FORM_STEP_ADD_VIDEO_BLOCK_STYLE: { ...frame, aspectRatio: 1.6 },
  APPLICATION_FORM_STEP_ADD_VIDEO_PREVIEW_VIDEO_STYLE: { flex: 1, width: "100%", height: "100%" },
  APPLICATION_FORM_STEP_ADD_VIDEO_COVER_ICON_BLOCK_STYLE: {
    width: 45,
    height: 45,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: colors.accent,
    alignItems: "center",
    justifyContent: "center",
  },
  APPLICATION_FORM_STEP_ADD_VIDEO_COVER_ICON_IMAGE_STYLE: { width: 20, height: 20, marginLeft: 3 },

  APPLICATION_FORM_SCRIPT_DETAILS_BLOCK_STYLE: { ...layer, padding: 30 },
  APPLICATION_FORM_SCRIPT_DETAILS_CONTENT_BLOCK_STYLE: {
    ...card,
    flex: 1,
    position: "relative",
    padding: 20,
  },
  APPLICATION_FORM_SCRIPT_DETAILS_CONTENT_SCROLL_BLOCK_STYLE: { flex: 1 },
  APPLICATION_FORM_SCRIPT_DETAILS_TITLE_TEXT_STYLE: {
    ...type.title,
    color: colors.accent,
    textAlign: "center",
  },
  APPLICATION_FORM_SCRIPT_DETAILS_DESCRIPTION_TEXT_STYLE: {
    ...type.secondary,
    color: colors.text2,
    marginTop: 8,
  },
  APPLICATION_FORM_SCRIPT_DETAILS_DESCRIPTION_BOLD_STYLE: fonts.extraBold,
  APPLICATION_FORM_SCRIPT_DETAILS_STEP_BLOCK_STYLE: { marginTop: 16 },
  APPLICATION_FORM_SCRIPT_DETAILS_STEP_TITLE_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  APPLICATION_FORM_SCRIPT_DETAILS_STEP_CONTENT_TEXT_STYLE: { ...type.body, color: colors.text },
  APPLICATION_FORM_SCRIPT_DETAILS_HOOK_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text,
    textAlign: "center",
    marginVertical: 16,
  },
  APPLICATION_FORM_SCRIPT_DETAILS_CLOSE_BUTTON_BLOCK_STYLE: {
    ...inkPill,
    borderRadius: radius.button,
    marginTop: 12,
  },
  APPLICATION_FORM_SCRIPT_DETAILS_CLOSE_BUTTON_TEXT_STYLE: pillText,

  APPLICATION_VIDEO_RECORDING_CAMERA_PREVIEW_BLOCK_STYLE: { ...filled, backgroundColor: colors.text },
  APPLICATION_VIDEO_RECORDING_VIDEO_PREVIEW_BLOCK_STYLE: { ...filled, backgroundColor: colors.text },
  APPLICATION_VIDEO_RECORDING_HEADER_CONTAINER_STYLE: { backgroundColor: colors.ground },
  APPLICATION_VIDEO_RECORDING_CONTENT_BLOCK_STYLE: {
    flex: 1,
    position: "relative",
    alignItems: "center",
    justifyContent: "flex-end",
    backgroundColor: "transparent",
  },
  APPLICATION_VIDEO_RECORDING_CONTROLS_BLOCK_STYLE: {
    alignSelf: "stretch",
    alignItems: "center",
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 16,
    backgroundColor: "rgba(0, 0, 0, 0.6)",
  },
  /** At the top, so that the agent's face shows between it and the button on small phones, too. */
  APPLICATION_VIDEO_RECORDING_HINT_BLOCK_STYLE: {
    ...edgeBar,
    alignSelf: "stretch",
    marginBottom: "auto",
    backgroundColor: "rgba(0, 0, 0, 0.6)",
  },
  APPLICATION_VIDEO_RECORDING_HINT_TITLE_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.surface,
    textAlign: "center",
  },
  APPLICATION_VIDEO_RECORDING_HINT_INTRUCTION_TEXT_STYLE: {
    ...type.secondary,
    color: colors.surface,
    textAlign: "center",
  },
  APPLICATION_VIDEO_RECORDING_TIME_TEXT_STYLE: {
    ...type.title,
    color: colors.surface,
    fontVariant: ["tabular-nums"],
  },
  APPLICATION_VIDEO_RECORDING_BUTTONS_BLOCK_STYLE: {
    flexDirection: "row",
    justifyContent: "center",
    gap: 25,
  },
  /** Every button of the recorder: a ring with a picture in it. */
  APPLICATION_VIDEO_RECORDING_BUTTON_BLOCK_STYLE: {
    width: 56,
    height: 56,
    marginBottom: 4,
    borderRadius: 28,
    borderWidth: 1.5,
    borderColor: colors.surface,
    backgroundColor: "rgba(0, 0, 0, 0.6)",
    alignItems: "center",
    justifyContent: "center",
  },
  APPLICATION_VIDEO_RECORDING_BUTTON_DISABLE_STYLE: { opacity: 0.5 },
  APPLICATION_VIDEO_RECORDING_BUTTON_IMAGE_STYLE: { width: 24, height: 24 },
  APPLICATION_VIDEO_RECORDING_SCRIPTS_BLOCK_STYLE: {
    height: "35%",
    maxHeight: 250,
    backgroundColor: colors.ground,
  },
  APPLICATION_VIDEO_RECORDING_SCRIPTS_BLOCK_SCROLL_STYLE: { flex: 1, paddingHorizontal: space.screen },
  APPLICATION_VIDEO_RECORDING_SCRIPTS_TITLE_STYLE: { ...type.bodyBold, color: colors.text, marginTop: 12 },
  APPLICATION_VIDEO_RECORDING_SCRIPTS_HINT_STYLE: { ...type.secondary, color: colors.text2 },

  APPLICATION_UNVERIFIED_SHOW_RESULT_BUTTON_BLOCK_STYLE: { ...edgeBar, minHeight: 56 },
  APPLICATION_UNVERIFIED_SHOW_RESULT_BUTTON_TEXT_STYLE: { ...type.bodyBold, color: colors.text2 },
  APPLICATION_UNVERIFIED_SHOW_RESULT_BUTTON_IMAGE_STYLE: { width: 20, height: 20 },
  APPLICATION_UNVERIFIED_WEBVIEW_CONTAINER_BLOCK_STYLE: { flex: 1 },
  APPLICATION_UNVERIFIED_CONTENT_BLOCK_STYLE: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    bottom: 0,
    backgroundColor: "rgba(0, 0, 0, 0.6)",
  },
  APPLICATION_UNVERIFIED_CONTENT_CONTAINER_STYLE: {
    alignItems: "center",
    gap: 12,
    backgroundColor: colors.surface,
    borderBottomLeftRadius: radius.large,
    borderBottomRightRadius: radius.large,
    paddingTop: 32,
    paddingHorizontal: space.login,
  },
  APPLICATION_UNVERIFIED_PENDING_CONGRAT_TEXT_STYLE: {
    ...type.figure,
    color: colors.accent,
    textAlign: "center",
  },
  APPLICATION_UNVERIFIED_PENDING_RESULT_TEXT_STYLE: {
    ...type.title,
    color: colors.accent,
    textAlign: "center",
  },
  APPLICATION_UNVERIFIED_PENDING_MESSAGE_TEXT_STYLE: {
    ...type.body,
    color: colors.text,
    textAlign: "center",
  },
  APPLICATION_UNVERIFIED_LOGOUT_BUTTON_BLOCK_STYLE: { ...inkPill, marginTop: 12 },
  APPLICATION_UNVERIFIED_LOGOUT_BUTTON_TEXT_STYLE: pillText,
  APPLICATION_UNVERIFIED_REMAKE_BUTTON_BLOCK_STYLE: { ...inkPill, backgroundColor: colors.cancel },
  APPLICATION_UNVERIFIED_REMAKE_BUTTON_TEXT_STYLE: { ...pillText, color: colors.text2 },
  APPLICATION_UNVERIFIED_CHANGE_LANGUAGE_BUTTON_BLOCK_STYLE: link,
  APPLICATION_UNVERIFIED_CHANGE_LANGUAGE_BUTTON_TEXT_STYLE: linkText,
  APPLICATION_UNVERIFIED_READ_MORE_BUTTON_BLOCK_STYLE: { ...edgeBar, alignSelf: "stretch", minHeight: 56 },
  APPLICATION_UNVERIFIED_READ_MORE_BUTTON_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.text2,
    textAlign: "center",
  },
  APPLICATION_UNVERIFIED_READ_MORE_BUTTON_IMAGE_STYLE: { width: 20, height: 20 },
});

/** Element properties: of the text inputs, and of the gradient behind each step's title. */
export const applicationProps = {
  APPLICATION_FORM_STEP_INPUT_PROPS_STYLE: inputProps,
  APPLICATION_FORM_STEP_TOP_SQUARE_STYLE: {
    colors: [colors.text, colors.text2],
    start: { x: 0, y: 0 },
    end: { x: 1, y: 1 },
  },
} as const;

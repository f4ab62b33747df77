/*
 * Styles the application form, its video recorder and the screen with an application's result.
 * Shared pieces are built from the design tokens first, and the table at the end uses them under
 * its flat names, so changing a piece changes each entry that uses it. Overrides stand after a
 * spread, because the later key wins. Some entries hold a group of styles for a widget's parts,
 * and empty ones only keep a name available. Some sizes depend on each other: the avatar image is
 * 114 wide because its button is 120 with a border of 3 on both sides.
 */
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
import { backHeader, loadingMessage, player, videoPlayer } from "./looks";

/**
 * Centres the children on both axes, whatever the `flexDirection`, since both properties have the
 * same value. `helpButton` gets it through `pillButton` and overrides only `justifyContent`, which
 * moves its text and icon to the two ends of the row but keeps them centred vertically. `as const`
 * keeps literal types such as "center". Widened to `string`, they would no longer fit the style
 * types of React Native.
 */
const centered = { alignItems: "center", justifyContent: "center" } as const;
/**
 * Covers the parent without taking up space in its layout, so the siblings are placed as if it
 * were not there. Later siblings are drawn above earlier ones. A background such as
 * `APPLICATION_FORM_STEP_TOP_SQUARE_BLOCK_STYLE` must therefore be rendered before the texts that
 * belong on top of it, and a `cover` after the picture it covers.
 */
const absoluteFill = { position: "absolute", top: 0, left: 0, width: "100%", height: "100%" } as const;
/**
 * The base of the recorder's hint and of the two link-like buttons on the result screen. It sets
 * no height: the hint is as high as its text plus 16 of padding. The buttons add `minHeight: 56`,
 * which leaves 40 for the content before they grow.
 */
const edgeBar = { alignItems: "center", paddingVertical: 8, paddingHorizontal: 16 } as const;

/**
 * The base of the large rounded buttons. `minHeight` instead of `height` lets a button grow when
 * its label wraps or the phone uses a larger font. Up to 40 of content fits into the 56, after 8
 * of padding above and below. Width and background are left to the entries: the form's action
 * button is 190 wide but may shrink beside the return button, `darkPillButton` stretches, and
 * `helpButton` becomes a bordered row.
 */
const pillButton = {
  ...centered,
  minHeight: 56,
  borderRadius: radius.large,
  paddingHorizontal: 20,
  paddingVertical: 8,
} as const;
/**
 * The label of a filled pill button. It has the surface colour, so it needs a contrasting
 * background such as the accent or text colour. The remake button has the `cancel` background
 * instead, and therefore sets `colors.text2` after the spread. Before the spread, that colour
 * would be lost.
 */
const pillText = { ...type.title, color: colors.surface, textAlign: "center" } as const;
/**
 * A pill button as wide as its parent. Without `alignSelf: "stretch"`, a parent that centres its
 * children, as `APPLICATION_UNVERIFIED_CONTENT_CONTAINER_STYLE` does, would make it only as wide
 * as its label. Entries adjust it after the spread: the script's close button changes the radius,
 * the logout button adds a margin, and the remake button replaces the dark background.
 */
const darkPillButton = { ...pillButton, alignSelf: "stretch", backgroundColor: colors.text } as const;

/**
 * The form and the result screen share this group, so the button looks the same on both. The table
 * holds it as one object under one name, not as a separate entry for each part. The minimum height
 * of 48 gives the small text an area that is easy to press, while `alignSelf` keeps that area from
 * filling the whole width. With no border or background, the underline is what marks it as a
 * button.
 */
const languageButton = {
  BLOCK_STYLE: { ...centered, minHeight: 48, alignSelf: "center" },
  TEXT_STYLE: { ...type.secondary, color: colors.text2, textDecorationLine: "underline" },
} as const;

/** The styles of a button that opens help for the application video: the script or an example. */
const helpButton = {
  BLOCK_STYLE: {
    ...pillButton,
    flexDirection: "row",
    justifyContent: "space-between",
    borderWidth: 1.5,
    borderColor: colors.text2,
    backgroundColor: colors.surface,
  },
  TEXT_STYLE: { ...type.bodyBold, color: colors.text2, flexShrink: 1 },
  IMAGE_STYLE: { width: 20, height: 20 },
} as const;

/** The frame around a picture or a video. While there is none, `cover` fills the frame and shows an icon. */
const frame = {
  width: "100%",
  backgroundColor: colors.field,
  borderRadius: radius.card,
  overflow: "hidden",
} as const;
/**
 * Relies on `frame` for its size and for the rounded corners, which `overflow: "hidden"` cuts. It
 * has no background of its own, so the field colour of the frame shows behind the icon. The
 * entries give the frame its height through `aspectRatio`: at a width of 360, the picture frame
 * with 1.8 is 200 high and the video frame with 1.6 is 225.
 */
const cover = { ...absoluteFill, ...centered } as const;

/** The styles of a call script step, which the applicant reads aloud in the application video. */
const scriptStep = {
  BLOCK_STYLE: { marginTop: 16 },
  FIRST_STYLE: {},
  TITLE_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  CONTENT_TEXT_STYLE: { ...type.body, color: colors.text },
} as const;

/** The styles of the video recorder's buttons. Their white ring is visible on any video. */
const ringButton = {
  BLOCK_STYLE: {
    ...centered,
    width: 56,
    height: 56,
    marginBottom: 4,
    borderRadius: 28,
    borderWidth: 1.5,
    borderColor: colors.surface,
    backgroundColor: "rgba(0, 0, 0, 0.6)",
  },
  IMAGE_STYLE: { width: 24, height: 24 },
} as const;
/** Moves the play icon to the right. Without that, the triangle would not look centred. */
const playButton = {
  ...ringButton,
  IMAGE_STYLE: { ...ringButton.IMAGE_STYLE, marginLeft: 3 },
} as const;

/**
 * The heading of the result, used for both the pending and the rejected application, so the two
 * outcomes differ in their words and not in their look. It has no margins, because the `gap` of 12
 * in the content container separates the texts. The logout button adds a margin of 12 to that gap,
 * which sets it 24 below whatever precedes it.
 */
const resultTitle = { ...type.figure, color: colors.accent, textAlign: "center" } as const;
/**
 * The line with the result itself, again the same for both outcomes. It shares the accent colour
 * with `resultTitle` and differs from it only in the type token, so change the colour in both
 * places to keep them matching.
 */
const resultText = { ...type.title, color: colors.accent, textAlign: "center" } as const;
/**
 * The longer texts: the message and the appointment of a pending application, and the reason for a
 * rejection. They use the normal text colour, which sets them apart from the two accented lines.
 * To restyle just one of them, give its entry a spread with an override, because a change here
 * reaches all three.
 */
const resultMessage = { ...type.body, color: colors.text, textAlign: "center" } as const;

/** The styles of the application form with its video recorder, and of the screen of an application under review. */
export const applicationStyles = styleTable({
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
    ...pillButton,
    flexShrink: 1,
    width: 190,
    backgroundColor: colors.accent,
  },
  APPLICATION_FORM_ACTION_BUTTON_TEXT_STYLE: pillText,
  APPLICATION_FORM_CHANGE_LANGUAGE_BUTTON: languageButton,
  APPLICATION_FORM_LOADING: loadingMessage,

  APPLICATION_FORM_STEP_BASIC_INFORMATION_BLOCK_STYLE: {},
  APPLICATION_FORM_STEP_ADVANCED_INFORMATION_BLOCK_STYLE: {},
  APPLICATION_FORM_STEP_IDENTITY_CARD_IMAGES_BLOCK_STYLE: {},
  APPLICATION_FORM_STEP_VIDEO_CASTING_DEMO_BLOCK_STYLE: {},

  APPLICATION_FORM_STEP_TOP_BLOCK_STYLE: {
    position: "relative",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: space.login,
    paddingTop: 20,
    paddingBottom: 20,
  },
  APPLICATION_FORM_STEP_TOP_BLOCK_WITH_HEIGHT_STYLE: {},
  APPLICATION_FORM_STEP_TOP_SQUARE_BLOCK_STYLE: absoluteFill,
  APPLICATION_FORM_STEP_TOP_SQUARE_STYLE: {
    colors: [colors.text, colors.text2],
    start: { x: 0, y: 0 },
    end: { x: 1, y: 1 },
  },
  APPLICATION_FORM_STEP_TOP_TITLE_TEXT_STYLE: { ...type.title, color: colors.surface, textAlign: "center" },
  APPLICATION_FORM_STEP_TOP_TITLE_TEXT_NO_MARGIN_STYLE: {},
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
    ...centered,
    position: "absolute",
    bottom: 0,
    right: 0,
    width: 30,
    height: 30,
    borderRadius: 15,
    backgroundColor: colors.accent,
  },
  APPLICATION_FORM_STEP_TOP_AVATAR_ADD_BUTTON_IMAGE_STYLE: { width: 17, height: 17 },

  APPLICATION_FORM_STEP_INPUTS_BLOCK_STYLE: { paddingHorizontal: space.login, marginTop: 20, gap: 12 },
  APPLICATION_FORM_STEP_INPUTS_BLOCK_PADDING_60_STYLE: {},
  APPLICATION_FORM_STEP_INPUTS_BLOCK_NO_MARGIN_TOP_STYLE: {},
  APPLICATION_FORM_STEP_SWITCH_BLOCK_BOUND_STYLE: { alignItems: "center" },
  APPLICATION_FORM_STEP_SWITCH_BLOCK_STYLE: {
    flexDirection: "row",
    borderRadius: 24,
    backgroundColor: colors.field,
  },
  APPLICATION_FORM_STEP_SWITCH_OPTIONS_BLOCK_STYLE: {
    ...centered,
    minWidth: 110,
    minHeight: 48,
    paddingHorizontal: 16,
    borderRadius: 24,
    backgroundColor: colors.field,
  },
  APPLICATION_FORM_STEP_SWITCH_OPTIONS_BLOCK_ACTIVE_STYLE: { backgroundColor: colors.accent },
  APPLICATION_FORM_STEP_SWITCH_OPTIONS_TEXT_STYLE: { ...type.title, color: colors.text },
  APPLICATION_FORM_STEP_SWITCH_OPTIONS_TEXT_ACTIVE_STYLE: { color: colors.surface },
  /** A title with the fields or the video below it. */
  APPLICATION_FORM_STEP_TITLED_BLOCK_STYLE: { gap: 8, marginTop: 8 },
  APPLICATION_FORM_STEP_INPUT_TITLE_STYLE: { ...type.bodyBold, color: colors.text },
  APPLICATION_FORM_STEP_INPUT_TITLE_MIDDLE_STYLE: {},
  APPLICATION_FORM_STEP_INPUT_TITLE_MARGIN_TOP_30_STYLE: {},
  APPLICATION_FORM_STEP_INPUT_BLOCK_STYLE: { ...field, minHeight: 52, justifyContent: "center" },
  APPLICATION_FORM_STEP_INPUT_BLOCK_WITH_TITLE_STYLE: {},
  APPLICATION_FORM_STEP_INPUT_STYLE: fieldInput,
  APPLICATION_FORM_STEP_INPUT_PROPS_STYLE: inputProps,
  /** Added to fields that open a picker, because they show a text instead of an input. */
  APPLICATION_FORM_STEP_INPUT_CHOICE_TEXT_STYLE: { lineHeight: 26, minHeight: 0, paddingRight: 44 },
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
  APPLICATION_FORM_STEP_ADD_IMAGE_COVER_BLOCK_STYLE: cover,
  APPLICATION_FORM_STEP_ADD_IMAGE_COVER_ICON_BLOCK_STYLE: {
    ...centered,
    width: 30,
    height: 30,
    borderRadius: 15,
    backgroundColor: colors.accent,
  },
  APPLICATION_FORM_STEP_ADD_IMAGE_COVER_ICON_IMAGE_STYLE: { width: 17, height: 17 },

  APPLICATION_FORM_STEP_SHOW_SCRIPT_DETAILS_BUTTON: helpButton,
  APPLICATION_FORM_STEP_SHOW_EXAMPLE_VIDEO_BUTTON: helpButton,

  APPLICATION_FORM_STEP_ADD_VIDEO_BLOCK_STYLE: { ...frame, aspectRatio: 1.6 },
  APPLICATION_FORM_STEP_ADD_VIDEO_PREVIEW_VIDEO_STYLE: { flex: 1, width: "100%", height: "100%" },
  APPLICATION_FORM_STEP_ADD_VIDEO_COVER_BLOCK_STYLE: cover,
  APPLICATION_FORM_STEP_ADD_VIDEO_COVER_ICON_BLOCK_STYLE: {
    ...centered,
    width: 45,
    height: 45,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: colors.accent,
  },
  APPLICATION_FORM_STEP_ADD_VIDEO_COVER_ICON_IMAGE_STYLE: { width: 20, height: 20 },
  APPLICATION_FORM_STEP_ADD_VIDEO_COVER_ICON_IMAGE_MARGIN_LEFT_STYLE: { marginLeft: 3 },
  APPLICATION_FORM_STEP_ADD_VIDEO_CONTROL: player,

  APPLICATION_FORM_EXAMPLE_VIDEO: videoPlayer,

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
  APPLICATION_FORM_SCRIPT_DETAILS_STEP: scriptStep,
  APPLICATION_FORM_SCRIPT_DETAILS_HOOK_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text,
    textAlign: "center",
    marginVertical: 16,
  },
  APPLICATION_FORM_SCRIPT_DETAILS_ACTIONS_BLOCK_STYLE: { marginTop: 12 },
  APPLICATION_FORM_SCRIPT_DETAILS_CLOSE_BUTTON_BLOCK_STYLE: {
    ...darkPillButton,
    borderRadius: radius.button,
  },
  APPLICATION_FORM_SCRIPT_DETAILS_CLOSE_BUTTON_TEXT_STYLE: pillText,

  APPLICATION_VIDEO_RECORDING_CAMERA_PREVIEW_BLOCK_STYLE: { ...absoluteFill, backgroundColor: colors.text },
  APPLICATION_VIDEO_RECORDING_VIDEO_PREVIEW_BLOCK_STYLE: { ...absoluteFill, backgroundColor: colors.text },
  APPLICATION_VIDEO_RECORDING_HEADER_CONTAINER_STYLE: { backgroundColor: colors.background },
  APPLICATION_VIDEO_RECORDING_HEADER: backHeader,
  APPLICATION_VIDEO_RECORDING_CONTENT_BLOCK_STYLE: {
    flex: 1,
    position: "relative",
    alignItems: "center",
    justifyContent: "flex-end",
    backgroundColor: "transparent",
  },
  /** At the top, so that even on small phones the agent's face is visible between the hint and the button. */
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
  APPLICATION_VIDEO_RECORDING_START_RECORD_BUTTON: playButton,
  APPLICATION_VIDEO_RECORDING_BUTTON_DISABLE_STYLE: { opacity: 0.5 },
  /** Has little height, because the controls would otherwise cover the agent's face on small phones. */
  APPLICATION_VIDEO_RECORDING_CONTROLS_BLOCK_STYLE: {
    alignSelf: "stretch",
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "center",
    columnGap: 16,
    paddingTop: 4,
    paddingHorizontal: 16,
    backgroundColor: "rgba(0, 0, 0, 0.6)",
  },
  APPLICATION_VIDEO_RECORDING_TIME_BLOCK_STYLE: {},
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
  APPLICATION_VIDEO_RECORDING_STOP_RECORD_BUTTON: ringButton,
  APPLICATION_VIDEO_RECORDING_CLEAR_BUTTON: ringButton,
  APPLICATION_VIDEO_RECORDING_START_PLAY_BUTTON: playButton,
  APPLICATION_VIDEO_RECORDING_PAUSE_PLAY_BUTTON: ringButton,
  APPLICATION_VIDEO_RECORDING_DONE_BUTTON: ringButton,
  APPLICATION_VIDEO_RECORDING_SCRIPTS_BLOCK_STYLE: {
    height: "35%",
    maxHeight: 250,
    backgroundColor: colors.background,
  },
  APPLICATION_VIDEO_RECORDING_SCRIPTS_BLOCK_SCROLL_STYLE: { flex: 1, paddingHorizontal: space.screen },
  APPLICATION_VIDEO_RECORDING_SCRIPTS_TITLE_STYLE: { ...type.bodyBold, color: colors.text, marginTop: 12 },
  APPLICATION_VIDEO_RECORDING_SCRIPTS_HINT_STYLE: { ...type.secondary, color: colors.text2 },
  APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP: scriptStep,

  APPLICATION_UNVERIFIED_BLOCK_STYLE: { flex: 1, position: "relative" },
  APPLICATION_UNVERIFIED_MESSAGE_TEXT_STYLE: {},
  APPLICATION_UNVERIFIED_WEBVIEW_BLOCK_STYLE: { flex: 1 },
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
  APPLICATION_UNVERIFIED_PENDING_CONGRAT_TEXT_STYLE: resultTitle,
  APPLICATION_UNVERIFIED_PENDING_RESULT_TEXT_STYLE: resultText,
  APPLICATION_UNVERIFIED_PENDING_MESSAGE_TEXT_STYLE: resultMessage,
  APPLICATION_UNVERIFIED_PENDING_APPOINTMENT_TEXT_STYLE: resultMessage,
  APPLICATION_UNVERIFIED_REJECTED_CONDOLATORY_TEXT_STYLE: resultTitle,
  APPLICATION_UNVERIFIED_REJECTED_RESULT_TEXT_STYLE: resultText,
  APPLICATION_UNVERIFIED_REJECTED_REASON_TEXT_STYLE: resultMessage,
  APPLICATION_UNVERIFIED_LOGOUT_BUTTON_BLOCK_STYLE: { ...darkPillButton, marginTop: 12 },
  APPLICATION_UNVERIFIED_LOGOUT_BUTTON_TEXT_STYLE: pillText,
  APPLICATION_UNVERIFIED_REMAKE_BUTTON_BLOCK_STYLE: { ...darkPillButton, backgroundColor: colors.cancel },
  APPLICATION_UNVERIFIED_REMAKE_BUTTON_TEXT_STYLE: { ...pillText, color: colors.text2 },
  APPLICATION_UNVERIFIED_CHANGE_LANGUAGE_BUTTON: languageButton,
  APPLICATION_UNVERIFIED_READ_MORE_BUTTON_BLOCK_STYLE: { ...edgeBar, alignSelf: "stretch", minHeight: 56 },
  APPLICATION_UNVERIFIED_READ_MORE_BUTTON_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.text2,
    textAlign: "center",
  },
  APPLICATION_UNVERIFIED_READ_MORE_BUTTON_IMAGE_STYLE: { width: 20, height: 20 },
  APPLICATION_UNVERIFIED_LOADING: loadingMessage,
});

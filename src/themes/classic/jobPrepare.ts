/*
 * Lays out a column of checks, each with a title and a result badge, and a wrapping row of buttons
 * below. The unsuffixed result styles carry the whole layout in the running color. The ERROR,
 * WARNING and PASS variants mostly hold just a color, so they have to be applied after the base
 * style, not instead of it. The four result colors are computed once, when the module loads, and
 * are shared by border, icon and text.
 */
import { onLight } from "kit/look/onLight";
import { styleTable } from "kit/look/styleTable";
import { card, colors, fonts, lightBadge, radius, space, type } from "kit/look/tokens";

/**
 * The buttons block has its side padding inside its width, so it adds `2 * space.screen` to this
 * maximum. With a padding of 16 it may be 350 + 32 = 382 wide, which leaves 350 for the buttons,
 * as wide as the card with the messages.
 */
const column = { width: "100%", maxWidth: 350 } as const;

/**
 * Spread first in each button, so that later keys win: the back button narrows the side padding
 * from 12 to 8. `minHeight` lets a button grow with large text.
 */
const button = {
  minHeight: 56,
  borderRadius: radius.large,
  alignItems: "center",
  justifyContent: "center",
  paddingHorizontal: 12,
} as const;
/**
 * Back and retry use this same object, so a change affects both.
 */
const secondaryTitle = { ...type.bodyBold, color: colors.text2, textAlign: "center" } as const;
/**
 * The line height fills the icon's circle exactly: 20 minus two borders of 1.5 leaves 17. Change
 * these numbers together.
 */
const iconText = { ...fonts.extraBold, fontSize: 13, lineHeight: 17 } as const;

/**
 * Also the color of a result that has no variant on top.
 */
const runningColor = onLight(colors.hint);
const errorColor = onLight(colors.stop);
/**
 * Made from a literal, so a change of the color tokens doesn't reach it. The pending state in
 * `jobs.ts` starts from the same literal.
 */
const warningColor = onLight("#F3C200");
const passedColor = onLight(colors.passed);

/** The styles of the screen that checks the phone and the connection before a call. */
export const jobPrepareStyles = styleTable({
  TELESALE_JOB_PREPARE_CALL_BLOCK_STYLE: { position: "relative" },
  /** The content scrolls if the text is too large for the screen. */
  TELESALE_JOB_PREPARE_CALL_CONTENT_STYLE: {
    flexGrow: 1,
    alignItems: "center",
    justifyContent: "center",
    paddingVertical: 12,
    paddingHorizontal: space.screen,
  },
  TELESALE_JOB_PREPARE_CALL_MESSAGES_BLOCK_STYLE: { ...card, ...column, padding: space.card },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_BLOCK_STYLE: { marginTop: 16 },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_FIRST_ITEM_STYLE: { marginTop: 0 },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_TITLE_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_BLOCK_STYLE: {
    ...lightBadge,
    flexDirection: "row",
    alignItems: "flex-start",
    alignSelf: "flex-start",
    gap: 8,
    marginTop: 4,
    paddingVertical: 5,
  },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_BLOCK_STYLE: {
    width: 20,
    height: 20,
    marginTop: 1,
    borderRadius: 10,
    borderWidth: 1.5,
    borderColor: runningColor,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_TEXT_STYLE: { ...iconText, color: runningColor },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_TEXT_STYLE: {
    ...type.secondary,
    flexShrink: 1,
    color: runningColor,
  },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_BLOCK_ERROR_STYLE: { borderColor: errorColor },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_TEXT_ERROR_STYLE: { ...iconText, color: errorColor },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_TEXT_ERROR_STYLE: { color: errorColor },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_BLOCK_WARNING_STYLE: { borderColor: warningColor },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_TEXT_WARNING_STYLE: { ...iconText, color: warningColor },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_TEXT_WARNING_STYLE: { color: warningColor },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_BLOCK_PASS_STYLE: { borderColor: passedColor },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_TEXT_PASS_STYLE: { ...iconText, color: passedColor },
  TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_TEXT_PASS_STYLE: { color: passedColor },

  TELESALE_JOB_PREPARE_CALL_BUTTONS_BLOCK: {
    width: "100%",
    maxWidth: column.maxWidth + 2 * space.screen,
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "center",
    gap: 12,
    alignSelf: "center",
    paddingTop: 12,
    paddingHorizontal: space.screen,
  },
  TELESALE_JOB_PREPARE_CALL_BACK_BUTTON_BLOCK_STYLE: { ...button, paddingHorizontal: 8 },
  TELESALE_JOB_PREPARE_CALL_BACK_BUTTON_TEXT_STYLE: secondaryTitle,
  TELESALE_JOB_PREPARE_CALL_RETRY_BUTTON_BLOCK_STYLE: {
    ...button,
    backgroundColor: colors.surface,
    borderWidth: 1.5,
    borderColor: colors.text2,
  },
  TELESALE_JOB_PREPARE_CALL_RETRY_BUTTON_TEXT_STYLE: secondaryTitle,
  TELESALE_JOB_PREPARE_CALL_BUTTON_MARGIN_RIGHT_STYLE: {},
  TELESALE_JOB_PREPARE_CALL_CONTINUE_BUTTON_BLOCK_STYLE: {
    ...button,
    flexGrow: 1,
    backgroundColor: colors.accent,
  },
  TELESALE_JOB_PREPARE_CALL_CONTINUE_BUTTON_TEXT_STYLE: {
    ...type.title,
    color: colors.surface,
    textAlign: "center",
  },
  TELESALE_JOB_PREPARE_CALL_USER_INFORMATION_BLOCK_STYLE: {
    alignItems: "center",
    paddingTop: 4,
    paddingBottom: 12,
  },
  TELESALE_JOB_PREPARE_CALL_USER_INFORMATION_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
});

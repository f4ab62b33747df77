/*
 * Styles the list of jobs, the page of one job, the quiz warning and the dialog with questions.
 * Each area has its own table, and the last statement merges the four into one flat object. The
 * pay, bonus and promotion styles are plain objects that both the list and the job page take in,
 * so a change to them shows in both places. Shared looks, such as the header and the loading
 * message, are nested as whole groups under a key of the area. Wherever a group is spread, keys
 * written after it replace its own.
 */
import { onLight } from "kit/look/onLight";
import { styleTable } from "kit/look/styleTable";
import { card, colors, fonts, layer, lightBadge, radius, space, type } from "kit/look/tokens";
import { backHeader, dialogHeader, dialogTitle, loadingMessage, searchBox, searchFrame } from "./looks";

/**
 * Pins a view to all four edges of its parent and takes it out of the layout, so its siblings keep
 * their places as if it weren't there. It has no background: the detail container of the questions
 * adds one, because it has to hide the list that it covers.
 */
const absoluteFill = { position: "absolute", top: 0, bottom: 0, left: 0, right: 0 } as const;

/** The styles of the pay for one call: money and experience points. */
export const pay = {
  PRICE_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    // Small, so that all parts fit beside the logo on phones that are 360 points wide.
    columnGap: 5,
    rowGap: 8,
  },
  AMOUNT_BLOCK_STYLE: {
    backgroundColor: colors.money,
    borderRadius: radius.badge,
    paddingHorizontal: 6,
    paddingVertical: 1,
  },
  AMOUNT_TEXT_STYLE: { ...type.title, ...fonts.extraBold, color: colors.text },
  EXP_BLOCK_STYLE: {
    borderWidth: 1.5,
    borderColor: colors.experience,
    borderRadius: radius.badge,
    paddingHorizontal: 6,
    paddingVertical: 2,
  },
  EXP_TEXT_STYLE: { ...type.secondaryBold, color: colors.text },
  PER_CALL_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
} as const;

/** The styles of a job's bonus and promotion. */
export const extraPay = {
  BONUS_BLOCK_STYLE: { marginTop: 12 },
  BONUS_TEXT_STYLE: { ...type.secondary, color: colors.text },
  BONUS_MONEY_STYLE: { ...fonts.extraBold, fontSize: 17, backgroundColor: colors.money },
  PROMOTION_BLOCK_STYLE: { marginTop: 12 },
  PROMOTION_TEXT_STYLE: { ...type.secondaryBold, color: colors.accent },
} as const;

/** The background of the pay for a call during a promotion. */
export const promotion = { backgroundColor: colors.promotion } as const;

/**
 * Some keys hold one style and others a group: `TELESALE_JOB_LIST_ITEM` merges `pay` and
 * `extraPay`, which have no key in common, so neither overwrites the other. The promotion style is
 * just a background and has to come after the amount's block style to replace its color. The menu
 * button reaches 14 + 40 = 54 points in from the right edge of its parent, while the title keeps
 * 50 free in addition to the card's side padding. Change these numbers together, or a long title
 * runs under the button.
 */
const listStyles = styleTable({
  TELESALE_JOB_DETAIL_HEADER: backHeader,
  TELESALE_JOB_OPENING_LIST_HEADER: backHeader,
  TELESALE_JOB_DETAIL_LOADING: loadingMessage,
  TELESALE_JOB_OPENING_LIST_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_OPENING_LIST_CONTENT_BLOCK_STYLE: {},

  /** The padding is inside the scroll view, so that jobs scroll up to the edges of the screen. */
  TELESALE_JOB_LIST_BLOCK_STYLE: { padding: space.screen },
  TELESALE_JOB_LIST_ITEM: { ...pay, ...extraPay },
  TELESALE_JOB_LIST_ITEM_AMOUNT_PROMOTON_STYLE: promotion,
  TELESALE_JOB_LIST_ITEM_BLOCK_STYLE: {
    ...card,
    paddingVertical: 12,
    paddingHorizontal: space.card,
  },
  TELESALE_JOB_LIST_ITEM_FIRST_STYLE: {},
  TELESALE_JOB_LIST_ITEM_DISABLE_STYLE: { backgroundColor: colors.cancel },
  TELESALE_JOB_LIST_ITEM_CONTENT_STYLE: { flexDirection: "row", alignItems: "flex-start" },
  TELESALE_JOB_LIST_ITEM_IMAGE_BLOCK_STYLE: { width: 60, height: 60, borderRadius: radius.button },
  TELESALE_JOB_LIST_ITEM_TEXT_BLOCK_STYLE: { flex: 1, gap: 8, marginLeft: 12 },
  TELESALE_JOB_LIST_ITEM_TEXT_BLOCK_NO_LOGO_STYLE: {},
  TELESALE_JOB_LIST_ITEM_IMAGE_BLOCK_NO_LOGO_STYLE: { backgroundColor: colors.line },
  // Leaves space for the menu button, which is beside the title.
  TELESALE_JOB_LIST_ITEM_TITLE_TEXT_STYLE: { ...type.bodyBold, color: colors.text, paddingRight: 50 },
  TELESALE_JOB_LIST_ITEM_MENU_BUTTON_BLOCK_STYLE: {
    position: "absolute",
    top: 18,
    right: 14,
    width: 40,
    height: 40,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_JOB_LIST_ITEM_MENU_BUTTON_IMAGE_STYLE: { width: 24, height: 24 },
});

/**
 * `PRICE_BLOCK_STYLE` is rebuilt here to align the pay to the right. The key replaces the shared
 * style as a whole, so without the inner spread the row would lose its direction, wrapping and
 * gaps. The top block's negative margin cancels the side padding of the information card, so that
 * its bottom line runs from edge to edge, and its own padding moves the content back in. With a
 * `space.card` of 16, the block starts at 16 - 16 = 0 and its content at 16. All three must use
 * the same value.
 */
const detailStyles = styleTable({
  TELESALE_JOB_DETAIL: {
    ...pay,
    ...extraPay,
    PRICE_BLOCK_STYLE: { ...pay.PRICE_BLOCK_STYLE, justifyContent: "flex-end" },
  },
  TELESALE_JOB_DETAIL_AMOUNT_PROMOTION_STYLE: promotion,
  TELESALE_JOB_DETAIL_CONTENT_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_DETAIL_SCROLL_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_DETAIL_SCROLL_CONTENT_STYLE: { padding: space.screen },
  TELESALE_JOB_DETAIL_INFORMATION_BLOCK_STYLE: {
    ...card,
    paddingHorizontal: space.card,
    paddingBottom: space.card,
  },
  TELESALE_JOB_DETAIL_TOP_BLOCK_STYLE: {
    marginHorizontal: -space.card,
    padding: space.card,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  TELESALE_JOB_DETAIL_TOP_BLOCK_CONTENT_STYLE: { flexDirection: "row", alignItems: "flex-start", gap: 12 },
  TELESALE_JOB_DETAIL_COMPANY_LOGO_STYLE: {
    width: 80,
    height: 80,
    borderRadius: radius.card,
    overflow: "hidden",
  },
  TELESALE_JOB_DETAIL_COMPANY_NO_LOGO_STYLE: { backgroundColor: colors.line },
  TELESALE_JOB_DETAIL_TEXTS_BLOCK_STYLE: { flex: 1, gap: 8 },
  TELESALE_JOB_DETAIL_COMPANY_NAME_STYLE: { ...type.bodyBold, color: colors.text, textAlign: "right" },
  TELESALE_JOB_DETAIL_SUBSCRIBLE_TEXT_STYLE: {
    ...type.secondaryBold,
    ...lightBadge,
    alignSelf: "flex-end",
    textAlign: "right",
    color: onLight(colors.hint),
    paddingHorizontal: 10,
    paddingVertical: 3,
  },
  TELESALE_JOB_DETAIL_SUBSCRIBLE_AVAILABLE_STYLE: { color: onLight("#3598DC") },
  TELESALE_JOB_DETAIL_SUBSCRIBLE_ACTIVE_STYLE: { color: onLight("#36D7B7") },
  TELESALE_JOB_DETAIL_SUBSCRIBLE_INACTIVE_STYLE: { color: onLight("#EF4836") },
  TELESALE_JOB_DETAIL_SUBSCRIBLE_PENDING_STYLE: { color: onLight("#F3C200") },
  TELESALE_JOB_DETAIL_DETAIL_BLOCK_STYLE: {},
  TELESALE_JOB_DETAIL_DETAIL_PART_BLOCK_STYLE: { marginTop: 16, gap: 4 },
  TELESALE_JOB_DETAIL_DETAIL_PART_LABEL_STYLE: { ...type.title, color: colors.text },
  TELESALE_JOB_DETAIL_DETAIL_PART_HTML_STYLE: {},
  TELESALE_JOB_DETAIL_ACTION_BLOCK_STYLE: {
    gap: 8,
    paddingHorizontal: space.screen,
    paddingVertical: 12,
    backgroundColor: colors.surface,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  TELESALE_JOB_DETAIL_TAKE_TEST_BUTTON_STYLE: {
    minHeight: 56,
    borderRadius: radius.large,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.text,
  },
  TELESALE_JOB_DETAIL_TAKE_TEST_TEXT_STYLE: { ...type.title, color: colors.surface },
  TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_BUTTON_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 56,
    paddingHorizontal: 16,
    borderWidth: 2,
    borderColor: colors.accent,
    borderRadius: radius.large,
    backgroundColor: colors.surface,
  },
  /** For the button that leaves a job. It is less prominent than the one that joins a job. */
  TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_BUTTON_LEAVE_STYLE: { borderWidth: 1, borderColor: colors.field },
  TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_TEXT_LEAVE_STYLE: { ...type.body, color: colors.text2 },
  TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_IMAGE_LEFT_STYLE: { width: 26, height: 26 },
  TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_TEXT_STYLE: {
    ...type.title,
    flex: 1,
    color: colors.text,
    textAlign: "right",
  },
  TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_IMAGE_RIGHT_STYLE: { width: 22, height: 22 },
  TELESALE_JOB_DETAIL_TOTAL_TELESALE_BLOCK_STYLE: {},
  TELESALE_JOB_DETAIL_TOTAL_TELESALE_TEXT_STYLE: {
    ...type.secondary,
    color: colors.hint,
    textAlign: "center",
  },
  TELESALE_JOB_DETAIL_TOTAL_TELESALE_TEXT_BOLD_STYLE: { color: colors.text2 },
});

/**
 * Confirm and cancel differ only in their background. `flex: 1` gives them equal widths whatever
 * their titles are: in a footer 300 points wide with a gap of 12, each gets (300 - 12) / 2 = 144.
 * It relies on the footer being a row. In a column, `flex` would act on the height instead.
 */
const quizButton = {
  flex: 1,
  minHeight: 52,
  borderRadius: radius.button,
  alignItems: "center",
  justifyContent: "center",
} as const;

/**
 * The card grows with its content up to the height inside the layer's padding of 30. Beyond that
 * the message gives way first, down to its `minHeight` of 78, so that the buttons stay visible.
 * Shrinking is weighted by `flexShrink` times height: if a message of 400 points and a block of
 * 100 with a `flexShrink` of 1 are 100 points too tall together, the weights are 400000 and 100,
 * and the message gives up nearly all of the 100. `flexGrow: 0` keeps a short message from
 * stretching.
 */
const quizStyles = styleTable({
  TELESALE_JOB_DETAIL_QUIZ_WARNING_BLOCK_STYLE: { ...layer, padding: 30, justifyContent: "center" },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_BLOCK_STYLE: {
    width: "100%",
    maxHeight: "100%",
    backgroundColor: colors.surface,
    borderRadius: radius.card,
    padding: 20,
  },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_HEADER_BLOCK_STYLE: {},
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_HEADER_TITLE_TEXT_STYLE: { ...type.title, color: colors.accent },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_BODY_BLOCK_STYLE: {
    flexGrow: 0,
    flexShrink: 1000,
    minHeight: 78,
    marginTop: 8,
  },
  /** Shrinks only if the text is very large: the part above has a much higher `flexShrink`. */
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_QUIZ_BLOCK_STYLE: {
    flexGrow: 0,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_MESSAGE_TEXT_STYLE: { ...type.body, color: colors.text },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_MESSAGE_MARGIN_TOP_20_STYLE: { marginTop: 20 },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_QUIZ_BUTTON_BLOCK_STYLE: {
    minHeight: 48,
    justifyContent: "center",
  },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_QUIZ_BUTTON_TEXT_STYLE: {
    ...type.body,
    color: colors.text2,
    textDecorationLine: "underline",
  },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_FOODER_BLOCK_STYLE: {
    flexDirection: "row",
    gap: 12,
    marginTop: 12,
  },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_FOODER_CONFIRM_BUTTON_BLOCK_STYLE: {
    ...quizButton,
    backgroundColor: colors.accent,
  },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_FOODER_CONFIRM_BUTTON_TEXT_STYLE: {
    ...type.title,
    color: colors.surface,
  },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_FOODER_CANCEL_BUTTON_BLOCK_STYLE: {
    ...quizButton,
    backgroundColor: colors.cancel,
  },
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_FOODER_CANCEL_BUTTON_TEXT_STYLE: {
    ...type.title,
    color: colors.text2,
  },
});

/**
 * Unlike the quiz warning, this card takes the full height even if there are few questions, and
 * the body's `flex: 1` gives the list what the header and footer leave. The back arrow is 25 wide
 * at the left edge, so the opened title's padding of 36 leaves 11 points between them. The padding
 * is on both sides, which keeps the title centered. The parts of `searchBox` are assigned one by
 * one, because the keys here are named differently from those in the group. The first item's
 * `paddingTop` wins over `paddingVertical`, since the more specific property has priority.
 */
const faqStyles = styleTable({
  TELESALE_JOB_FAQS_BLOCK_STYLE: { ...layer, paddingHorizontal: 30 },
  TELESALE_JOB_FAQS_OUTSIDE_BLOCK_STYLE: absoluteFill,
  TELESALE_JOB_FAQS_LIFT_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_FAQS_CONTENT_BLOCK_STYLE: {
    width: "100%",
    height: "100%",
    backgroundColor: colors.surface,
    borderRadius: radius.card,
    overflow: "hidden",
    paddingHorizontal: space.card,
  },
  TELESALE_JOB_FAQS_HEADER_BLOCK_STYLE: dialogHeader,
  TELESALE_JOB_FAQS_LEFT_BUTTON_BLOCK_STYLE: {
    position: "absolute",
    top: 14,
    left: 0,
    width: 25,
    height: 25,
  },
  TELESALE_JOB_FAQS_LEFT_BUTTON_IMAGE_STYLE: { width: 25, height: 25 },
  TELESALE_JOB_FAQS_TITLE_TEXT_STYLE: dialogTitle,
  /** Leaves space for the back arrow. */
  TELESALE_JOB_FAQS_TITLE_TEXT_OPENED_STYLE: { paddingHorizontal: 36 },
  TELESALE_JOB_FAQS_BODY_BLOCK_STYLE: { flex: 1, position: "relative" },
  TELESALE_JOB_FAQS_SEARCH_BLOCK_STYLE: { ...searchFrame, marginVertical: 12 },
  TELESALE_JOB_FAQS_SEARCH_INPUT_STYLE: searchBox.INPUT_STYLE,
  TELESALE_JOB_FAQS_SEARCH_INPUT_PROP_STYLE: searchBox.INPUT_PROPS_STYLE,
  TELESALE_JOB_FAQS_SEARCH_CLEAR_BUTTON_BLOCK_STYLE: searchBox.BUTTON_BLOCK_STYLE,
  TELESALE_JOB_FAQS_SEARCH_CLEAR_BUTTON_TEXT_STYLE: { ...type.figure, ...fonts.medium, color: colors.text2 },
  TELESALE_JOB_FAQS_LIST_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_FAQS_ITEM_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 48,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  TELESALE_JOB_FAQS_ITEM_FIRST_STYLE: { paddingTop: 0 },
  TELESALE_JOB_FAQS_ITEM_CONTENT_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_FAQS_ITEM_TITLE_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  TELESALE_JOB_FAQS_ITEM_OUTLINE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
  TELESALE_JOB_FAQS_ITEM_IMAGE_STYLE: { width: 20, height: 20 },
  TELESALE_JOB_FAQS_DETAIL_CONTAINER_BLOCK_STYLE: { ...absoluteFill, backgroundColor: colors.surface },
  TELESALE_JOB_FAQS_DETAIL_BLOCK_STYLE: { paddingVertical: 12 },
  TELESALE_JOB_FAQS_ITEM_DETAIL_HTML_STYLE: {},
  TELESALE_JOB_FAQS_FOOTER_BLOCK_STYLE: { paddingVertical: 12 },
  TELESALE_JOB_FAQS_DISMISS_BUTTON_BLOCK_STYLE: {
    minHeight: 52,
    borderRadius: radius.button,
    backgroundColor: colors.cancel,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_JOB_FAQS_DISMISS_BUTTON_TEXT_STYLE: { ...type.title, color: colors.text2 },
});

/**
 * The merge is flat, and if two tables have the same key, the later one wins without an error. The
 * key prefixes keep the areas apart, with one exception to remember: the header and the loading
 * message of the job page are in `listStyles`, although their keys start with
 * `TELESALE_JOB_DETAIL`. Look there before adding such a key to `detailStyles`, or it would
 * replace the existing one.
 */
export const jobStyles = { ...listStyles, ...detailStyles, ...quizStyles, ...faqStyles };

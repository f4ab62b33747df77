/*
 * Builds the table of styles for the withdrawal and transaction screens of the classic theme.
 * Small shared objects hold the layout and fonts that repeat; the two tables spread them together
 * with the tokens of the kit and override single properties, and the export merges both tables. In
 * every spread the later property wins, so overrides must stay below the object they change. All
 * values, including the colours from onLight, are computed once while the module loads.
 * readableColors.test.ts depends on this, because it records the calls of onLight during the
 * loading of the themes.
 */
import { onLight } from "kit/look/onLight";
import { styleTable } from "kit/look/styleTable";
import { card, colors, fonts, inputProps, lightBadge, radius, space, type } from "kit/look/tokens";
import { backHeader, loadingMessage } from "./looks";

/**
 * The withdrawal list uses this unchanged. The transaction list adds `paddingTop: 12`, which
 * replaces the general padding on the top side only.
 */
const list = { gap: space.betweenCards, padding: space.screen } as const;
/**
 * Children are aligned to the top, so that an icon stays beside the first line of a text that
 * wraps. The gap of 12 is a default: the withdrawal lines replace it with 4 and the label rows
 * with 8, while the transaction lines keep it.
 */
const line = { flexDirection: "row", alignItems: "flex-start", gap: 12 } as const;
/**
 * The top margin moves the icon down a little, because the rows align their children to the top
 * and not to the centre. With the margin, an icon takes 20 + 2 = 22 of the height, which equals
 * the line height of the amount in the withdrawal list.
 */
const icon = { width: 20, height: 20, marginTop: 2 } as const;
/**
 * For the amount in the withdrawal list and for the balance in the form. The list lowers the line
 * height from 26 to 22; the balance keeps 26. The amounts of transactions build on `type.figure`
 * instead, so a change here does not reach them.
 */
const figure = { ...fonts.extraBold, fontSize: 20, lineHeight: 26 } as const;
/** The style of an amount. It does not shrink, so that the amount stays on one line. */
const amount = { ...type.figure, flexShrink: 0 } as const;

/** The colours of the statuses of a withdrawal. */
const statusColors = {
  STATUS_PENDING_STYLE: { color: onLight("#F3C200") },
  STATUS_PROCCESSING_STYLE: { color: onLight("#3598DC") },
  STATUS_DONE_STYLE: { color: onLight("#26C281") },
  STATUS_CONFIRMED_STYLE: { color: onLight("#C8D046") },
  STATUS_FEEDBACK_STYLE: { color: onLight("#9B59B6") },
  STATUS_CANCELED_STYLE: { color: onLight("#EF4836") },
} as const;

/**
 * If a row of the list holds an icon, a label and a value, it needs 20 + 8 + 4 for the icon, then
 * the label, then 4 + 130 for the value. In a row 300 wide, the value therefore wraps once the
 * label is wider than 134. The status badge resets the same four properties that let the value
 * grow and give it a minimum width, so where both styles apply, the badge must come later.
 * Likewise, the style of the first detail part and that of the focused input change just one
 * border property and rely on the base style before them for the rest.
 */
const withdrawStyles = styleTable({
  TELESALE_TRANSACTION_HISTORY_HEADER: backHeader,
  TELESALE_WITHDRAW_FORM_HEADER: backHeader,
  TELESALE_WITHDRAW_HISTORY_HEADER: backHeader,
  TELESALE_WITHDRAW_DETAIL_HEADER: backHeader,
  TELESALE_WITHDRAW_FORM_LOADING: loadingMessage,
  TELESALE_WITHDRAW_LIST_ITEM_LINE: statusColors,
  TELESALE_WITHDRAW_DETAIL_PART_VALUE: statusColors,

  TELESALE_WITHDRAW_HISTORY_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 26, height: 26 },
  TELESALE_WITHDRAW_HISTORY_REQUEST_LIST_BLOCK_STYLE: {},
  TELESALE_WITHDRAW_LIST_BLOCK_STYLE: list,
  TELESALE_WITHDRAW_LIST_ITEM_BLOCK_STYLE: {
    ...card,
    gap: 8,
    paddingHorizontal: space.card,
    paddingVertical: 12,
  },
  TELESALE_WITHDRAW_LIST_ITEM_FIRST_STYLE: {},
  // A small gap, because the label ends in a space.
  TELESALE_WITHDRAW_LIST_ITEM_LINE_STYLE: { ...line, flexWrap: "wrap", gap: 4 },
  TELESALE_WITHDRAW_LIST_ITEM_LINE_FIRST_STYLE: {},
  TELESALE_WITHDRAW_LIST_ITEM_LINE_IMAGE_STYLE: { ...icon, marginRight: 8 },
  TELESALE_WITHDRAW_LIST_ITEM_LINE_LABLE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
  TELESALE_WITHDRAW_LIST_ITEM_LINE_VALUE_TEXT_STYLE: {
    ...type.secondaryBold,
    // Not `flex: 1`: on phones, a later style could not override its `flexBasis`.
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    // If a large label leaves less space than this, the value wraps onto the next line.
    minWidth: 130,
    color: colors.text,
  },
  // `flexBasis: "auto"` reserves the width of the amount, so that it stays on one line.
  TELESALE_WITHDRAW_LIST_ITEM_LINE_AMOUNT_TEXT_STYLE: { ...figure, lineHeight: 22, flexBasis: "auto" },

  /** The badge with the status of a withdrawal. It is only as wide as its text. */
  TELESALE_WITHDRAW_STATUS_TEXT_STYLE: {
    ...type.secondaryBold,
    ...lightBadge,
    alignSelf: "flex-start",
    flexGrow: 0,
    flexShrink: 0,
    flexBasis: "auto",
    minWidth: 0,
  },

  TELESALE_WITHDRAW_DETAIL_CONTENT_BLOCK_STYLE: {},
  TELESALE_WITHDRAW_DETAIL_CONTENT_SCROLL_CONTAINER_BLOCK_STYLE: { padding: space.screen },
  TELESALE_WITHDRAW_DETAIL_CONTENT_SCROLL_BLOCK_STYLE: { ...card, paddingHorizontal: space.card },
  TELESALE_WITHDRAW_DETAIL_PART_BLOCK_STYLE: {
    gap: 4,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  TELESALE_WITHDRAW_DETAIL_PART_FIRST_STYLE: { borderTopWidth: 0 },
  TELESALE_WITHDRAW_DETAIL_PART_LABLE_BLOCK_STYLE: { ...line, gap: 8 },
  TELESALE_WITHDRAW_DETAIL_PART_LABLE_IMAGE_STYLE: icon,
  TELESALE_WITHDRAW_DETAIL_PART_LABLE_TEXT_STYLE: { ...type.secondary, flex: 1, color: colors.text2 },
  TELESALE_WITHDRAW_DETAIL_PART_VALUE_TEXT_STYLE: { ...type.bodyBold, color: colors.text },

  TELESALE_WITHDRAW_FORM_CONTENT_BLOCK_STYLE: { flex: 1, gap: 12, padding: space.screen, paddingTop: 12 },
  TELESALE_WITHDRAW_FORM_BALANCE_BLOCK_STYLE: {
    ...card,
    gap: 2,
    paddingHorizontal: space.card,
    paddingVertical: 12,
  },
  TELESALE_WITHDRAW_FORM_BALANCE_PART_BLOCK_STYLE: { flexDirection: "row", alignItems: "center", gap: 12 },
  TELESALE_WITHDRAW_FORM_BALANCE_PART_FIRST_STYLE: {},
  TELESALE_WITHDRAW_FORM_BALANCET_PART_LABLE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
  TELESALE_WITHDRAW_FORM_BALANCET_PART_VALUE_TEXT_STYLE: {
    ...figure,
    flex: 1,
    color: colors.text,
    textAlign: "right",
  },
  TELESALE_WITHDRAW_FORM_INPUT_SCROLL_BLOCK_STYLE: { ...card, flex: 1 },
  TELESALE_WITHDRAW_FORM_INPUT_SCROLL_CONTAINER_BLOCK_STYLE: { gap: space.card, padding: space.card },
  TELESALE_WITHDRAW_FORM_INPUT_PART_BLOCK_STYLE: {},
  TELESALE_WITHDRAW_FORM_INPUT_PART_FIRST_STYLE: {},
  TELESALE_WITHDRAW_FORM_INPUT_PART_LABLE_BLOCK_STYLE: { ...line, gap: 8 },
  TELESALE_WITHDRAW_FORM_INPUT_PART_LABLE_IMAGE_STYLE: icon,
  TELESALE_WITHDRAW_FORM_INPUT_PART_LABLE_TEXT_STYLE: { ...type.secondary, flex: 1, color: colors.text2 },
  TELESALE_WITHDRAW_FORM_INPUT_PART_INPUT_STYLE: {
    ...fonts.bold,
    fontSize: 17,
    color: colors.text,
    width: "100%",
    minHeight: 48,
    paddingHorizontal: 0,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.field,
    // No focus ring in browsers: the colour of the underline shows the focus.
    outlineStyle: "solid",
    outlineWidth: 0,
  },
  TELESALE_WITHDRAW_FORM_INPUT_PART_INPUT_PROPS_STYLE: inputProps,
  TELESALE_WITHDRAW_FORM_INPUT_PART_INPUT_FOCUSED_STYLE: { borderBottomColor: colors.text },
  TELESALE_WITHDRAW_FORM_BUTTONS_BLOCK_STYLE: {},
  TELESALE_WITHDRAW_FORM_CREATE_BUTTON_BLOCK_STYLE: {
    width: "100%",
    minHeight: 56,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.large,
    backgroundColor: colors.accent,
  },
  TELESALE_WITHDRAW_FORM_CREATE_BUTTON_TEXT_STYLE: { ...type.title, color: colors.surface },
});

/**
 * Ordinary text in a line may shrink and wrap, while the amounts may not, so a long text gives way
 * to the amount beside it. In the style for experience, `type.title` comes after `amount` and
 * replaces the font properties that both set. The bottom margin of the first line adds to the gap
 * of the card: where the lines are direct children of the card, 12 + 4 = 16 separates the first
 * from the second, and 4 the others.
 */
const transactionStyles = styleTable({
  TELESALE_TRANSACTION_HISTORY_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 26, height: 26 },
  TELESALE_TRANSACTION_HISTORY_REQUEST_CONTENT_BLOCK_STYLE: { flex: 1 },
  TELESALE_TRANSACTION_HISTORY_REQUEST_FILTER_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text,
    paddingHorizontal: space.screen,
    paddingTop: 12,
  },
  TELESALE_TRANSACTION_HISTORY_REQUEST_LIST_BLOCK_STYLE: {},
  TELESALE_TRANSACTION_LIST_BLOCK_STYLE: { ...list, paddingTop: 12 },
  TELESALE_TRANSACTION_LIST_ITEM_BLOCK_STYLE: {
    ...card,
    gap: 4,
    paddingHorizontal: space.card,
    paddingTop: 8,
    paddingBottom: 12,
  },
  TELESALE_TRANSACTION_LIST_ITEM_FIRST_STYLE: {},
  TELESALE_TRANSACTION_LIST_ITEM_FIGURES_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    columnGap: 24,
  },
  TELESALE_TRANSACTION_LIST_ITEM_FIGURE_BLOCK_STYLE: { alignItems: "center" },
  TELESALE_TRANSACTION_LIST_ITEM_LINE_BLOCK_STYLE: line,
  TELESALE_TRANSACTION_LIST_ITEM_LINE_FIRST_STYLE: { marginBottom: 12 },
  TELESALE_TRANSACTION_LIST_ITEM_LINE_IMAGE_STYLE: icon,
  /** Added to the icons of all lines below the first one. */
  TELESALE_TRANSACTION_LIST_ITEM_LINE_IMAGE_LIGHT_STYLE: { tintColor: colors.hint },
  TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_STYLE: { ...type.bodyBold, flexShrink: 1, color: colors.text },
  TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_POSITIVE_STYLE: { ...amount, color: onLight(colors.passed) },
  TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_NEGATIVE_STYLE: { ...amount, color: onLight(colors.stop) },
  TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_EXP_STYLE: {
    ...amount,
    ...type.title,
    color: onLight(colors.experience),
  },
  TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_MIDDLE_STYLE: { ...type.secondary, color: onLight(colors.hint) },
});

/**
 * If both tables had the same name, the transaction style would silently win here.
 * styleNames.test.ts reads the names from this export, provided that the classic theme contains
 * all of them. Adding, renaming or moving a style therefore changes docs/styles.txt, which that
 * test rewrites outside CI and only compares in CI.
 */
export const walletStyles = { ...withdrawStyles, ...transactionStyles };

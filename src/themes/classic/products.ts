/*
 * Defines the styles for choosing a product from a list and for setting its quantity. Both dialogs
 * are built from the same bottom sheet and row, and both show products with the same text styles.
 * The price and product groups are exported too, so a change to them can also affect styles
 * outside the two dialogs.
 */
import { onLight } from "kit/look/onLight";
import { styleTable } from "kit/look/styleTable";
import { colors, fonts, layer, radius, space, type } from "kit/look/tokens";
import { lowerCardCorners, upperCardCorners } from "./looks";

/**
 * Centres its content on both axes, so it still works when the quantity and Done rows switch to
 * `flexDirection: "row"`, which swaps the axes. The background is needed because the sheet's
 * content block has none.
 */
const sheetRow = {
  backgroundColor: colors.surface,
  minHeight: 56,
  alignItems: "center",
  justifyContent: "center",
  paddingHorizontal: space.card,
  paddingVertical: 8,
} as const;
/**
 * The buttons keep a margin of 25 towards the number, whose width is at least 48. So they stay 25
 * + 48 + 25 = 98 apart and don't move while the number changes, until its text is wider than 48.
 */
const stepButton = { width: 30, height: 30, alignItems: "center", justifyContent: "center" } as const;
/**
 * Leaves (30 - 20) / 2 = 5 around the image inside its button.
 */
const stepImage = { width: 20, height: 20 } as const;

/**
 * The content may shrink to fit between the paddings of the layer, and it clips its rows to the
 * rounded corners. The product list replaces the Cancel row with one that is set apart by 15 and
 * has its own corners.
 */
const sheet = {
  BLOCK_STYLE: { ...layer, justifyContent: "flex-end", padding: 20 },
  CONTENT_BLOCK_STYLE: { flexShrink: 1, borderRadius: radius.card, overflow: "hidden" },
  CANCEL_BUTTON_BLOCK_STYLE: sheetRow,
  CANCEL_BUTTON_TEXT_STYLE: {
    ...type.title,
    ...fonts.extraBold,
    color: colors.sheet,
    textAlign: "center",
  },
} as const;

/** The styles of the price to pay, and of the price before the discount. */
export const price = {
  PRICE_DISCOUNTED_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.text,
    backgroundColor: colors.money,
    borderRadius: radius.badge,
    overflow: "hidden",
    paddingHorizontal: 6,
  },
  PRICE_ORIGIN_TEXT_STYLE: { ...type.secondary, color: "#94A0B2", textDecorationLine: "line-through" },
} as const;

/**
 * Has no `BLOCK_STYLE`, so each dialog adds its own frame around the same texts. The price styles
 * are a separate group because the Done button needs them without a name or a discount.
 */
export const product = {
  ...price,
  NAME_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  DISCOUNT_TEXT_STYLE: { ...type.smallBold, color: onLight("#F7CA18") },
} as const;

/** The styles of the dialogs that select a product and the quantity that the contact orders. */
export const productStyles = styleTable({
  COMMON_PRODUCTS_PRICE_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 8,
    rowGap: 2,
  },

  COMMON_PRODUCTS_LIST: {
    ...sheet,
    CANCEL_BUTTON_BLOCK_STYLE: { ...sheetRow, ...lowerCardCorners, marginTop: 15 },
  },
  COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_BLOCK_STYLE: {
    ...upperCardCorners,
    backgroundColor: colors.surface,
    maxHeight: 400,
    flexGrow: 0,
    flexShrink: 1,
  },
  COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_BLOCK_CONTAINER_BLOCK_STYLE: {},
  COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM: {
    ...product,
    BLOCK_STYLE: {
      minHeight: 56,
      gap: 4,
      paddingHorizontal: space.card,
      paddingVertical: 12,
      borderBottomWidth: 1,
      borderBottomColor: colors.line,
    },
  },

  COMMON_PRODUCT_DETAILS: sheet,
  COMMON_PRODUCT_DETAILS_CONTENT_PRODUCT: {
    ...product,
    BLOCK_STYLE: {
      backgroundColor: colors.surface,
      gap: 4,
      padding: space.card,
      borderBottomWidth: 1,
      borderBottomColor: colors.line,
    },
  },
  COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_BLOCK_STYLE: {
    ...sheetRow,
    ...upperCardCorners,
    flexDirection: "row",
    paddingVertical: 12,
  },
  COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_MINUS_BUTTON_BLOCK_STYLE: { ...stepButton, marginRight: 25 },
  COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_MINUS_BUTTON_IMAGE_STYLE: stepImage,
  COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_TEXT_STYLE: {
    ...type.figure,
    color: colors.text,
    minWidth: 48,
    textAlign: "center",
  },
  COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_PLUS_BUTTON_BLOCK_STYLE: { ...stepButton, marginLeft: 25 },
  COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_PLUS_BUTTON_IMAGE_STYLE: stepImage,
  COMMON_PRODUCT_DETAILS_DONE_BUTTON: {
    ...price,
    BLOCK_STYLE: {
      ...sheetRow,
      ...lowerCardCorners,
      flexDirection: "row",
      flexWrap: "wrap",
      marginTop: 15,
      borderBottomWidth: 1,
      borderBottomColor: colors.line,
    },
    TEXT_STYLE: { ...type.title, color: colors.text },
  },
});

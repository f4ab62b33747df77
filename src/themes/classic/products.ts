import { styleTable } from "kit/look/styleTable";
import { colors, fonts, inkBadge, layer, radius, space, type } from "kit/look/tokens";

const sheetLayer = { ...layer, justifyContent: "flex-end", padding: 20 } as const;
const strip = {
  backgroundColor: colors.surface,
  minHeight: 56,
  alignItems: "center",
  justifyContent: "center",
  paddingHorizontal: space.card,
  paddingVertical: 8,
} as const;
const cancelText = { ...type.title, ...fonts.extraBold, color: colors.sheet, textAlign: "center" } as const;
const stepButton = { width: 30, height: 30, alignItems: "center", justifyContent: "center" } as const;
const stepImage = { width: 20, height: 20 } as const;

/** Products, their prices and how many of them a contact orders. */
export const productStyles = styleTable({
  COMMON_PRODUCTS_PRICE_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 8,
    rowGap: 2,
  },
  COMMON_PRODUCTS_PRICE_BLOCK_RIGHT_STYLE: { justifyContent: "flex-end" },
  COMMON_PRODUCTS_LIST_BLOCK_STYLE: sheetLayer,
  COMMON_PRODUCTS_LIST_CONTENT_BLOCK_STYLE: {
    flexShrink: 1,
    borderRadius: radius.card,
    overflow: "hidden",
  },
  COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_BLOCK_STYLE: {
    backgroundColor: colors.surface,
    maxHeight: 400,
    flexGrow: 0,
    flexShrink: 1,
  },
  COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_BLOCK_STYLE: {
    minHeight: 56,
    gap: 4,
    paddingHorizontal: space.card,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_NAME_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_DISCOUNT_TEXT_STYLE: {
    ...type.smallBold,
    ...inkBadge,
    alignSelf: "flex-start",
    color: "#F7CA18",
    paddingHorizontal: 6,
  },
  COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_PRICE_DISCOUNTED_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.text,
    backgroundColor: colors.money,
    borderRadius: radius.badge,
    overflow: "hidden",
    paddingHorizontal: 6,
  },
  COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_PRICE_ORIGIN_TEXT_STYLE: {
    ...type.secondary,
    color: "#94A0B2",
    textDecorationLine: "line-through",
  },
  COMMON_PRODUCTS_LIST_CANCEL_BUTTON_BLOCK_STYLE: { ...strip, marginTop: 15 },
  COMMON_PRODUCTS_LIST_CANCEL_BUTTON_TEXT_STYLE: cancelText,

  COMMON_PRODUCT_DETAILS_CONTENT_PRODUCT_BLOCK_STYLE: {
    backgroundColor: colors.surface,
    gap: 4,
    padding: space.card,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_BLOCK_STYLE: {
    ...strip,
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
  COMMON_PRODUCT_DETAILS_DONE_BUTTON_BLOCK_STYLE: {
    ...strip,
    flexDirection: "row",
    flexWrap: "wrap",
    marginTop: 15,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  COMMON_PRODUCT_DETAILS_DONE_BUTTON_TEXT_STYLE: { ...type.title, color: colors.text },
  COMMON_PRODUCT_DETAILS_CANCEL_BUTTON_BLOCK_STYLE: strip,
  COMMON_PRODUCT_DETAILS_CANCEL_BUTTON_TEXT_STYLE: cancelText,
});

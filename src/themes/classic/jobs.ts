import { card, colors, fonts, radius, space, styleTable, type } from "./tokens";

export const jobStyles = styleTable({
  TELESALE_JOB_LIST_ITEM_BLOCK_STYLE: {
    ...card,
    paddingVertical: 12,
    paddingHorizontal: space.card,
    gap: 12,
  },
  TELESALE_JOB_LIST_ITEM_DISABLE_STYLE: { backgroundColor: colors.cancel },
  TELESALE_JOB_LIST_ITEM_CONTENT_STYLE: { flexDirection: "row", alignItems: "flex-start", gap: 12 },
  TELESALE_JOB_LIST_ITEM_IMAGE_BLOCK_STYLE: { width: 60, height: 60, borderRadius: radius.button },
  TELESALE_JOB_LIST_ITEM_TEXT_BLOCK_STYLE: { flex: 1, gap: 8 },
  // The menu button lies beside the title, not beside the pay.
  TELESALE_JOB_LIST_ITEM_TITLE_TEXT_STYLE: { ...type.bodyBold, color: colors.text, paddingRight: 50 },
  TELESALE_JOB_LIST_ITEM_PRICE_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: 8,
  },
  TELESALE_JOB_LIST_ITEM_AMOUNT_BLOCK_STYLE: {
    backgroundColor: colors.money,
    borderRadius: radius.badge,
    paddingHorizontal: 8,
    paddingVertical: 1,
  },
  TELESALE_JOB_LIST_ITEM_AMOUNT_PROMOTON_STYLE: { backgroundColor: colors.promotion },
  TELESALE_JOB_LIST_ITEM_AMOUNT_TEXT_STYLE: { ...type.title, ...fonts.extraBold, color: colors.text },
  TELESALE_JOB_LIST_ITEM_EXP_BLOCK_STYLE: {
    borderWidth: 1.5,
    borderColor: colors.experience,
    borderRadius: radius.badge,
    paddingHorizontal: 7,
    paddingVertical: 2,
  },
  TELESALE_JOB_LIST_ITEM_EXP_TEXT_STYLE: { ...type.secondaryBold, color: colors.text },
  TELESALE_JOB_LIST_ITEM_PER_CALL_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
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
  TELESALE_JOB_LIST_ITEM_BONUS_TEXT_STYLE: { ...type.secondary, color: colors.text },
  TELESALE_JOB_LIST_ITEM_BONUS_MONEY_STYLE: {
    ...fonts.extraBold,
    fontSize: 17,
    backgroundColor: colors.money,
  },
  TELESALE_JOB_LIST_ITEM_PROMOTION_TEXT_STYLE: { ...type.secondaryBold, color: colors.accent },
});

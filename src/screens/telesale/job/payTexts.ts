import type { TextTable } from "../../../languages/TextTables";

/** How each screen words what a job pays. */
export const payTexts = (texts: TextTable) => ({
  JOB_LIST_ITEM: {
    exp: texts.TELESALE_JOB_LIST_ITEM_EXP_TEXT,
    perCall: texts.TELESALE_JOB_LIST_ITEM_PER_CALL_TEXT,
    bonusStart: texts.TELESALE_JOB_LIST_ITEM_BONUS_PART_1_TEXT,
    bonusEnd: texts.TELESALE_JOB_LIST_ITEM_BONUS_PART_2_TEXT,
    promotionStart: texts.TELESALE_JOB_LIST_ITEM_PROMOTION_PART_1_TEXT,
    promotionEnd: texts.TELESALE_JOB_LIST_ITEM_PROMOTION_PART_2_TEXT,
  },
  JOB_DETAIL: {
    exp: texts.TELESALE_JOB_DETAIL_EXP_TEXT,
    perCall: texts.TELESALE_JOB_DETAIL_PER_CALL_TEXT,
    bonusStart: texts.TELESALE_JOB_DETAIL_BONUS_PART_1_TEXT,
    bonusEnd: texts.TELESALE_JOB_DETAIL_BONUS_PART_2_TEXT,
    promotionStart: texts.TELESALE_JOB_DETAIL_PROMOTION_PART_1_TEXT,
    promotionEnd: texts.TELESALE_JOB_DETAIL_PROMOTION_PART_2_TEXT,
  },
  JOB_CALL: {
    exp: texts.TELESALE_JOB_CALL_EXP_TITLE_TEXT,
    perCall: texts.TELESALE_JOB_CALL_PER_CALL_TEXT,
    bonusStart: texts.TELESALE_JOB_CALL_BONUS_PART_1_TEXT,
    bonusEnd: texts.TELESALE_JOB_CALL_BONUS_PART_2_TEXT,
    promotionStart: texts.TELESALE_JOB_CALL_PROMOTION_PART_1_TEXT,
    promotionEnd: texts.TELESALE_JOB_CALL_PROMOTION_PART_2_TEXT,
  },
});

export type PayView = keyof ReturnType<typeof payTexts>;

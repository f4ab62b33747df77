import type { TextTable } from "../../../languages/TextTables";

/** The texts about the pay for a call. Each key is also the prefix of the style names that belong to the texts. */
export const payTexts = (texts: TextTable) => ({
  TELESALE_JOB_LIST_ITEM: {
    exp: texts.TELESALE_JOB_LIST_ITEM_EXP_TEXT,
    perCall: texts.TELESALE_JOB_LIST_ITEM_PER_CALL_TEXT,
  },
  TELESALE_JOB_DETAIL: {
    exp: texts.TELESALE_JOB_DETAIL_EXP_TEXT,
    perCall: texts.TELESALE_JOB_DETAIL_PER_CALL_TEXT,
  },
  TELESALE_JOB_CALL_CONTACT: {
    exp: texts.TELESALE_JOB_CALL_EXP_TITLE_TEXT,
    perCall: texts.TELESALE_JOB_CALL_PER_CALL_TEXT,
  },
});

/**
 * The texts about a job's bonus and promotion. Each key is also the prefix of the style names that belong to the texts.
 */
export const extraPayTexts = (texts: TextTable) => ({
  TELESALE_JOB_LIST_ITEM: {
    bonusStart: texts.TELESALE_JOB_LIST_ITEM_BONUS_PART_1_TEXT,
    bonusEnd: texts.TELESALE_JOB_LIST_ITEM_BONUS_PART_2_TEXT,
    promotionStart: texts.TELESALE_JOB_LIST_ITEM_PROMOTION_PART_1_TEXT,
    promotionEnd: texts.TELESALE_JOB_LIST_ITEM_PROMOTION_PART_2_TEXT,
  },
  TELESALE_JOB_DETAIL: {
    bonusStart: texts.TELESALE_JOB_DETAIL_BONUS_PART_1_TEXT,
    bonusEnd: texts.TELESALE_JOB_DETAIL_BONUS_PART_2_TEXT,
    promotionStart: texts.TELESALE_JOB_DETAIL_PROMOTION_PART_1_TEXT,
    promotionEnd: texts.TELESALE_JOB_DETAIL_PROMOTION_PART_2_TEXT,
  },
  TELESALE_JOB_CALL: {
    bonusStart: texts.TELESALE_JOB_CALL_BONUS_PART_1_TEXT,
    bonusEnd: texts.TELESALE_JOB_CALL_BONUS_PART_2_TEXT,
    promotionStart: texts.TELESALE_JOB_CALL_PROMOTION_PART_1_TEXT,
    promotionEnd: texts.TELESALE_JOB_CALL_PROMOTION_PART_2_TEXT,
  },
});

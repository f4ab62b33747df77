/*
 * Holds the Vietnamese texts for the job list, the open jobs, the job details with their quiz
 * warning, and the FAQs. The English texts serve only as a type: the import is erased when
 * compiling, and the annotation makes a missing or misspelt key a compile error. A new key
 * therefore has to be added in both languages, and odd spellings such as SUBSCRIBLE must stay the
 * same in both. The values are plain sentences or sentence parts without placeholders, so amounts
 * and links have to be put in by the code that shows them.
 */
import type { jobs as English } from "../en/jobs";

/**
 * Texts in two parts leave room for a value between them. With 2 as the factor, the promotion
 * parts read "... sẽ gấp 2 lần". The parts have no spaces at their ends, so whoever joins them
 * must add these. The SINGLE and MANY endings are equal because Vietnamese nouns do not change
 * with number, yet both keys are needed to match the English type. The list and the details repeat
 * the bonus and promotion texts under separate keys, so a change of wording has to be made in both
 * places. The fifth quiz message ends without a full stop because it leads up to the link.
 */
export const jobs: typeof English = {
  TELESALE_JOB_LIST_EMPTY_TEXT: "Không có công việc",
  TELESALE_JOB_LIST_ITEM_BONUS_PART_1_TEXT: "Công việc này được thưởng thêm",
  TELESALE_JOB_LIST_ITEM_BONUS_PART_2_TEXT: "cho một cuộc gọi convert thành công",
  TELESALE_JOB_LIST_ITEM_PROMOTION_PART_1_TEXT:
    "Công việc này đang được thưởng tiền và exp, số tiền bạn nhận được sẽ gấp",
  TELESALE_JOB_LIST_ITEM_PROMOTION_PART_2_TEXT: "lần",
  TELESALE_JOB_LIST_ITEM_EXP_TEXT: "exp",
  TELESALE_JOB_LIST_ITEM_PER_CALL_TEXT: "Cuộc gọi",

  TELESALE_JOB_OPENING_LIST_TITLE_TEXT: "Công việc đang tuyển",
  TELESALE_JOB_OPENING_JOB_ACTION_SHEET_OPTION_COMPANY_DETAILS_TEXT: "Thông tin công ty",
  TELESALE_JOB_OPENING_JOB_ACTION_SHEET_OPTION_JOB_DETAILS_TEXT: "Chi tiết công việc",
  TELESALE_JOB_OPENING_JOB_ACTION_SHEET_OPTION_JOB_FAQS_TEXT: "FAQs",
  TELESALE_JOB_OPENING_JOB_ACTION_SHEET_OPTION_CANCEL_TEXT: "Huỷ bỏ",

  TELESALE_JOB_DETAIL_TITLE_TEXT: "Chi tiết công việc",
  TELESALE_JOB_DETAIL_EMPTY_TEXT: "Không tìm thấy",
  TELESALE_JOB_DETAIL_BONUS_PART_1_TEXT: "Công việc này được thưởng thêm",
  TELESALE_JOB_DETAIL_BONUS_PART_2_TEXT: "cho một cuộc gọi convert thành công",
  TELESALE_JOB_DETAIL_PROMOTION_PART_1_TEXT:
    "Công việc này đang được thưởng tiền và exp, số tiền bạn nhận được sẽ gấp",
  TELESALE_JOB_DETAIL_PROMOTION_PART_2_TEXT: "lần",
  TELESALE_JOB_DETAIL_EXP_TEXT: "exp",
  TELESALE_JOB_DETAIL_SUBSCRIBLE_AVAILABLE_TEXT: "Có thể đăng ký",
  TELESALE_JOB_DETAIL_SUBSCRIBLE_INACTIVE_TEXT: "Chờ được duyệt",
  TELESALE_JOB_DETAIL_SUBSCRIBLE_ACTIVE_TEXT: "Đang tham gia",
  TELESALE_JOB_DETAIL_SUBSCRIBLE_INVITED_TEXT: "Chờ đồng ý",
  TELESALE_JOB_DETAIL_SUBSCRIBLE_UNSUBSCRIBE_TEXT: "Bỏ đăng ký",
  TELESALE_JOB_DETAIL_SUBSCRIBLE_REJECTED_TEXT: "Bị từ chối",
  TELESALE_JOB_DETAIL_PER_CALL_TEXT: "Cuộc gọi",
  TELESALE_JOB_DETAIL_JOB_OUTLINE_TITLE_TEXT: "Giới thiệu",
  TELESALE_JOB_DETAIL_JOB_OBJECTIVE_TITLE_TEXT: "Mục tiêu",
  TELESALE_JOB_DETAIL_JOB_GUIDE_TITLE_TEXT: "Hướng dẫn",
  TELESALE_JOB_DETAIL_TOTAL_TELESALE_PART_1_TEXT: "Có",
  TELESALE_JOB_DETAIL_TOTAL_TELESALE_PART_2_SINGLE_TEXT: "người tham gia công việc này",
  TELESALE_JOB_DETAIL_TOTAL_TELESALE_PART_2_MANY_TEXT: "người tham gia công việc này",
  TELESALE_JOB_DETAIL_BUTTON_TAKE_TEST_TEXT: "Làm kiểm tra",
  TELESALE_JOB_DETAIL_BUTTON_SUBSCRIBLE_TEXT: "Đăng ký",
  TELESALE_JOB_DETAIL_BUTTON_UNSUBSCRIBLE_TEXT: "Bỏ đăng ký",
  TELESALE_JOB_DETAIL_BUTTON_ACCEPT_INVITE_TEXT: "Chấp nhận",
  TELESALE_JOB_DETAIL_CONFIRMATION_ACCEPT_TEXT:
    "Bạn có chắc chắn muốn chấp nhận công việc được mời này không?",
  TELESALE_JOB_DETAIL_CONFIRMATION_SUBSCRIBLE_TEXT: "Bạn có chắc chắn muốn đăng ký công việc này không?",
  TELESALE_JOB_DETAIL_CONFIRMATION_UNSUBSCRIBLE_TEXT: "Bạn có chắc chắn muốn bỏ đăng ký công việc này không?",
  TELESALE_JOB_DETAIL_QUIZ_WARNING_TITLE_TEXT: "Bạn có chắc chắn muốn đăng ký công việc này không?",
  TELESALE_JOB_DETAIL_QUIZ_WARNING_MESSAGE_1_TEXT: "Vui lòng làm bài kiểm tra theo đường dẫn sau",
  TELESALE_JOB_DETAIL_QUIZ_WARNING_MESSAGE_2_TEXT:
    "Làm bài kiểm tra là điều kiện bắt buộc để được duyệt vào công việc gọi điện",
  TELESALE_JOB_DETAIL_QUIZ_WARNING_MESSAGE_3_TEXT:
    "Bài kiểm tra là yếu tố tiên quyết giúp bạn tăng tỉ lệ thành công và thu nhập trên hệ thống đó :D",
  TELESALE_JOB_DETAIL_QUIZ_WARNING_MESSAGE_4_TEXT:
    "Hãy đọc kỹ kịch bản trước khi làm và nếu không đạt đủ điểm có thể làm lại nhiều lần nhé",
  TELESALE_JOB_DETAIL_QUIZ_WARNING_MESSAGE_5_TEXT:
    "Còn chần chừ gì nữa hãy làm bài kiểm tra ngay thôi. Đường dẫn bài kiểm tra",
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CONFIRM_BUTTON_TITLE_TEXT: "OK",
  TELESALE_JOB_DETAIL_QUIZ_WARNING_CANCEL_BUTTON_TITLE_TEXT: "Huỷ bỏ",
  TELESALE_JOB_DETAIL_ACCEPT_INVITE_ERROR_TEXT:
    "Không thể chấp nhận công việc được mời, xin vui lòng thử lại sau",
  TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_ERROR_TEXT: "Không thể đăng ký công việc, xin vui lòng thử lại sau",
  TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_JOB_INVALID_TEXT:
    "Không thể đăng ký công việc, công việc không khả dụng",
  TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_REJECTED_TEXT: "Không thể đăng ký công việc, bạn đã bị từ chối",
  TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_BAN_SUBSCRIBE_TEXT:
    "Không thể đăng ký công việc, bạn đã bị cấm đăng ký công việc",
  TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_NOT_QUALIFIED_TEXT:
    "Không thể đăng ký công việc, bạn không đủ khả năng tham gia công việc",
  TELESALE_JOB_DETAIL_UNSUBSCRIBLE_ERROR_TEXT: "Không thể bỏ đăng ký công việc, xin vui lòng thử lại sau",
  TELESALE_JOB_DETAIL_CONFIRMATION_TAKE_TEST_TEXT:
    "Công việc này yêu cầu bạn phải làm bài kiểm tra để có thể tham gia. Bạn có muốn làm bài kiểm tra luôn không?",

  TELESALE_JOB_FAQS_TITLE_TEXT: "FAQs",
  TELESALE_JOB_FAQS_SEARCH_PLACEHOLDER_TEXT: "Tìm kiếm...",
  TELESALE_JOB_FAQS_EMPTY_TEXT: "Không có nội dung",
  TELESALE_JOB_FAQS_DISMISS_BUTTON_TITLE_TEXT: "Đóng",
};

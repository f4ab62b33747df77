/** Texts for cases that do not occur at present. The English file gives the reasons. */
export const unusedTexts = {
  AUTHENTICATION_MAIN_LOGIN_BY_PHONE_ERROR_TEXT:
    "Đăng nhập bằng số điện thoại qua Facebook không thành công, xin vui lòng thử lại sau",

  OTA_UPDATE_SYNC_IN_PROCESS_TEXT: "Đang chạy đồng bộ...",
  OTA_UPDATE_CHECKING_FOR_UPDATE_TEXT: "Đang tìm kiếm bản cập nhật mới...",
  OTA_UPDATE_UP_TO_DATE_TEXT: "Bạn đã có bản cập nhật mới nhất.",
  OTA_UPDATE_AWAITING_USER_ACTION_TEXT: "Đang chờ hành động người dùng...",
  OTA_UPDATE_UPDATE_IGNORED_TEXT: "Bản cập nhật đã bị bỏ qua.",

  TELESALE_JOB_CALL_CALL_STATUS_BUSY_TEXT: "Bận",
  TELESALE_CALL_RESULT_CALL_STATUS_BUSY_TEXT: "Bận",
  CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_BUSY_TEXT: "Bận",

  TELESALE_TEAM_CREATE_NOT_CONNECTED_ERROR_TEXT: "Chưa kết nối được tới hệ thống chat",
  TELESALE_TEAM_CREATE_CREATE_CHAT_LOADING_TEXT: "Đang tạo chat chuyện...",
  TELESALE_TEAM_CREATE_CREATE_CHAT_ERROR_TEXT: "Tạo chat thất bại",
  TELESALE_TEAM_JOIN_JOIN_CHAT_LOADING_TITLE_TEXT: "Đang gia nhập chat...",
  TELESALE_TEAM_JOIN_JOIN_CHAT_ERROR_TITLE_TEXT: "Gia nhập chat thất bại",
};

/*
 * Gives the Vietnamese words for controls such as back, search, the password toggle and video
 * recording.
 */
import type { spoken as English } from "../en/spoken";

/**
 * Controls that switch have two texts, and each names what a press will do: "Hiện mật khẩu"
 * belongs to a password that is still hidden.
 */
export const spoken: typeof English = {
  SPOKEN_BACK_TEXT: "Trở lại",
  SPOKEN_CLOSE_TEXT: "Đóng",
  SPOKEN_PLAY_TEXT: "Phát",
  SPOKEN_PAUSE_TEXT: "Tạm dừng",
  SPOKEN_SEARCH_TEXT: "Tìm kiếm",
  SPOKEN_CLEAR_TEXT: "Xoá chữ",
  SPOKEN_FILTER_TEXT: "Bộ lọc",
  SPOKEN_MORE_TEXT: "Lựa chọn khác",
  SPOKEN_ADD_TEXT: "Thêm",
  SPOKEN_REMOVE_TEXT: "Bớt",
  SPOKEN_SHOW_PASSWORD_TEXT: "Hiện mật khẩu",
  SPOKEN_HIDE_PASSWORD_TEXT: "Ẩn mật khẩu",
  SPOKEN_PROFILE_TEXT: "Tài khoản của bạn",
  SPOKEN_QUESTIONS_TEXT: "Câu hỏi và trả lời",
  SPOKEN_DATE_TEXT: "Ngày",
  SPOKEN_TIME_TEXT: "Giờ",
  SPOKEN_START_RECORDING_TEXT: "Bắt đầu quay",
  SPOKEN_STOP_RECORDING_TEXT: "Dừng quay",
  SPOKEN_DISCARD_RECORDING_TEXT: "Bỏ video đã quay",
  SPOKEN_USE_RECORDING_TEXT: "Dùng video đã quay",
};

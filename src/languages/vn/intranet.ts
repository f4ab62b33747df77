/*
 * Supplies the Vietnamese titles of the intranet feed screens and the question asked before an
 * unshared post is left.
 */
import type { intranet as English } from "../en/intranet";

export const intranet: typeof English = {
  TELESALE_INTRANET_FEED_LIST_TITLE_TEXT: "Mạng nội bộ",
  TELESALE_INTRANET_FEED_NEW_TITLE_TEXT: "Bài đăng mới",
  TELESALE_INTRANET_FEED_DETAIL_TITLE_TEXT: "Chi tiết bài đăng",
  TELESALE_INTRANET_FEED_NEW_CONFIRMATION_EXIT_TEXT: "Bài đăng chưa được chia sẻ. Bạn vẫn muốn thoát?",
};

/*
 * Builds the frequent questions of a job from three fixed tables: one keyed by job id, one keyed
 * by company id, and one shared by all jobs that have a script. `faqsOf` joins them from the most
 * specific to the most general, then turns each tuple into a record whose id comes from the job id
 * and the position in the joined list. The tables are only read, and a missing key simply adds no
 * questions.
 */
import type { Faq } from "../../src/api/records/job";
import type { SandboxJob } from "./jobs";

/** The title, the outline and the answer as HTML. */
type Question = [string, string, string];

/**
 * These come last in the joined list, so a question added at the end here leaves the ids of all
 * the others unchanged.
 */
const generalQuestions: Question[] = [
  [
    "Khách hỏi lấy số điện thoại ở đâu?",
    "Trả lời thật, ngắn gọn",
    "<p>Số do chính khách để lại cho công ty. Nếu khách không muốn nhận cuộc gọi nữa, chọn <b>Không có nhu cầu</b> và cảm ơn khách.</p>",
  ],
  [
    "Khách bận thì làm gì?",
    "Hẹn giờ gọi lại",
    "<p>Hỏi giờ tiện cho khách, chọn <b>Bận, gọi lại sau</b> và đặt giờ gọi lại. Khách sẽ hiện ở trang chủ.</p>",
  ],
  [
    "Cuộc gọi bị ngắt giữa chừng có được tính không?",
    "Có, nếu đã nối máy",
    "<p>Cuộc gọi đã nối máy được tính tiền sau khi bạn gửi kết quả.</p>",
  ],
  [
    "Khi nào tiền vào số dư khả dụng?",
    "Sau khi công ty kiểm tra",
    "<p>Công ty nghe lại một số cuộc gọi mỗi ngày. Phần đã kiểm tra chuyển sang số dư khả dụng vào sáng hôm sau.</p>",
  ],
];

/** The questions about all jobs of a company, by company id. */
const companyQuestions: Record<number, Question[]> = {
  11: [
    [
      "Khách hỏi công ty có đáng tin không?",
      "Mời khách xem giấy phép",
      "<p>Giấy phép và hợp đồng mẫu có trên trang của Mây Lành. Khách được huỷ trong 21 ngày đầu và nhận lại phí.</p>",
    ],
  ],
  12: [
    [
      "Học phí bao nhiêu?",
      "Theo khoá ba tháng",
      "<p>Một khoá ba tháng là 3,600,000. Anh chị em học cùng nhau được giảm <b>10%</b>.</p>",
    ],
    [
      "Một lớp có mấy bé?",
      "Không quá 12 bé",
      "<p>Mỗi lớp có một giáo viên Việt Nam và một giáo viên nước ngoài.</p>",
    ],
  ],
  13: [
    [
      "Khách muốn xay sẵn thì sao?",
      "Không tính thêm tiền",
      "<p>Ghi cỡ xay vào ghi chú: phin, máy hoặc ủ lạnh.</p>",
    ],
    [
      "Bao lâu thì khách nhận được hàng?",
      "Một đến ba ngày",
      "<p>Trong thành phố, khách nhận vào hôm sau. Tỉnh khác mất hai đến ba ngày.</p>",
    ],
  ],
  14: [
    [
      "Phòng khám mở cửa khi nào?",
      "Cả tuần",
      "<p>Thứ hai đến thứ bảy từ 8 giờ đến 20 giờ, chủ nhật đến 12 giờ.</p>",
    ],
  ],
  15: [
    [
      "Đồ gỗ được bảo hành bao lâu?",
      "Gỗ năm năm, phụ kiện hai năm",
      "<p>Bản lề, ray trượt và đèn được thay miễn phí trong hai năm.</p>",
    ],
  ],
  16: [
    [
      "Lắp đặt mất mấy ngày?",
      "Trong ba ngày làm việc",
      "<p>Kỹ thuật gọi trước khi đến một giờ. Khách không trả phí lắp đặt.</p>",
    ],
    [
      "Khách còn hợp đồng với mạng khác thì sao?",
      "Hỏi ngày hết hạn",
      "<p>Ghi ngày hết hạn vào ghi chú và hẹn gọi lại trước đó hai tuần.</p>",
    ],
  ],
  17: [
    [
      "Có giao đi tỉnh không?",
      "Có, trong hai ngày",
      "<p>Trái cây được hái vào sáng ngày gửi và đến nơi trong hai ngày.</p>",
    ],
  ],
};

/**
 * Questions about one job only. They come first, so a new entry shifts the ids of the company and
 * general questions of that job.
 */
const jobQuestions: Record<number, Question[]> = {
  101: [
    [
      "Trẻ sơ sinh có tham gia được không?",
      "Từ 30 ngày tuổi",
      "<p>Bé từ 30 ngày tuổi tham gia cùng cha hoặc mẹ.</p>",
    ],
    [
      "Người trên 60 tuổi thì sao?",
      "Chỉ gia hạn, không mua mới",
      "<p>Mây Lành nhận gia hạn đến 70 tuổi. Khách mới không quá 60 tuổi.</p>",
    ],
    [
      "Đóng phí theo tháng được không?",
      "Được, với gói cả nhà",
      "<table><tr><th>Gói</th><th>Theo tháng</th></tr><tr><td>Một người</td><td>Không</td></tr><tr><td>Cả nhà</td><td>Có</td></tr></table>",
    ],
  ],
};

/** Returns the frequent questions about a job; none if the job has no script. */
export function faqsOf({ id, company_id, scripts }: SandboxJob): Faq[] {
  // The fallbacks are needed because spreading undefined into an array throws, and most jobs have
  // no entry in `jobQuestions`. Job 101 gets 3 questions of its own, 1 of company 11 and 4 general
  // ones.
  const questions = [
    ...(jobQuestions[id] ?? []),
    ...(companyQuestions[company_id] ?? []),
    ...generalQuestions,
  ];
  // A missing or empty `scripts` gives an empty list: job 107 has none, although its company 16
  // has two questions. The ids of job 101 run from 10100 to 10107. They stay unique across jobs as
  // long as a job has at most 100 questions.
  return (scripts?.length ? questions : []).map(([title, outline, detail], index) => ({
    id: id * 100 + index,
    title,
    outline,
    detail,
  }));
}

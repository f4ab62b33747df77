import type { Banner } from "../../src/api/records/home";
import type { Faq } from "../../src/api/records/job";

export const banners: Record<string, Banner[]> = {
  "krl-home-banner": [
    {
      id: 1,
      display: "image",
      data: "sandbox://pictures/banner-coffee.png",
      action: "job",
      extra: 103,
      title: "Tuần lễ cà phê",
    },
    {
      id: 2,
      display: "image",
      data: "sandbox://pictures/banner-headset.png",
      action: "website",
      extra: "sandbox://information/meo-goi",
      title: "Năm mẹo cho cuộc gọi đầu tiên",
    },
    {
      id: 3,
      display: "html",
      data: "<p><b>Bảo trì tổng đài</b><br>Chủ nhật, từ 1 giờ đến 3 giờ sáng.</p>",
      action: "",
    },
  ],
  "job-banner": [
    {
      id: 4,
      display: "image",
      data: "sandbox://pictures/banner-invite.png",
      action: "website",
      extra: "sandbox://information/moi-ban",
      title: "Mời bạn cùng làm",
    },
  ],
  "account-banner": [
    {
      id: 5,
      display: "image",
      data: "sandbox://pictures/banner-headset.png",
      action: "website",
      extra: "sandbox://information/meo-goi",
      title: "Năm mẹo cho cuộc gọi đầu tiên",
    },
  ],
  "transaction-banner": [],
};

const general: [string, string, string][] = [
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
    "Có, khi đã nối máy",
    "<p>Cuộc gọi đã nối máy được tính sau khi gửi kết quả.</p>",
  ],
  [
    "Khi nào tiền vào số dư khả dụng?",
    "Sau khi công ty kiểm tra",
    "<p>Công ty nghe lại một số cuộc gọi mỗi ngày. Phần đã kiểm tra chuyển sang số dư khả dụng vào sáng hôm sau.</p>",
  ],
];

const particular: Record<number, [string, string, string][]> = {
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
  103: [
    [
      "Khách muốn xay sẵn?",
      "Không tính thêm tiền",
      "<p>Ghi cỡ xay vào nội dung cuộc gọi: phin, máy hoặc ủ lạnh.</p>",
    ],
  ],
};

/** A job without a script has no questions either. */
export function faqsOf(jobId: number): Faq[] {
  const texts = jobId === 107 ? [] : [...(particular[jobId] ?? []), ...general];
  return texts.map(([title, outline, detail], index) => ({
    id: jobId * 100 + index,
    title,
    outline,
    detail,
  }));
}

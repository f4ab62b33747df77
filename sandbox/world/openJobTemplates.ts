/*
 * Holds the templates from which `createOpenJob` in `jobs.ts` makes the jobs with ids from 201.
 * Each template joins the job's terms with the texts and questions of its script, which
 * `createTexts` puts into the shape that `withScript` expects. Templates contain no ids: the
 * position in the list decides the id, and the script gets its id only when the job is created.
 * The list is built once when the module loads, so jobs of later rounds reuse the same text
 * objects, which must therefore not be changed for a single job.
 */
import {
  addressQuestion,
  appointmentQuestion,
  choiceQuestion,
  multipleChoiceQuestion,
  type ScriptTexts,
  scripts,
  textQuestion,
} from "./scripts";

/** The template of a job that agents can subscribe to. */
interface OpenJobTemplate {
  /**
   * Used as it is in the first round; later rounds add a suffix with the round number. The title
   * of the first template is also written out in the `newJob` message in `notifications.ts`, so
   * the two have to be changed together.
   */
  title: string;
  /**
   * Has to be an id from `companies.ts`. With an unknown id, `jobFieldsOf` would give a null
   * company and `faqsOf` would find no company questions. The script texts also mention the
   * company by name, such as Gùi Nâu for 13, so a new id needs new texts.
   */
  company_id: number;
  /**
   * Goes to the job unchanged. The commission is not part of the template, because `createOpenJob`
   * gives the same 0.2 to every open job.
   */
  price: number;
  /**
   * Written by hand and not calculated from the price, but in this list it never falls as the
   * price rises: 5000 has 1, 10000 has 3 and 25000 has 8. A new template should fit into that
   * scale.
   */
  exp: number;
  /**
   * If it is left out, the open job has no `promotion` field at all, whereas most of the current
   * jobs have 0. Code that reads jobs therefore has to accept undefined as well. Only the fifth
   * template sets it, which makes job 205 the one with a promotion of 2 in the first round.
   */
  promotion?: number;
  /**
   * The answer to the script's first question that makes a call count as converted. Undefined for standard jobs.
   * Jobs with a target answer are of the other type, in which agents keep the contacts that they have called.
   */
  target?: string;
  /**
   * In a template with a `target`, the first question has to offer that answer in exactly the same
   * spelling. Both such templates do this: "Có" is the first choice of `chup_phim` and of
   * `khao_sat`. Questions that need no target, such as an appointment or an address, follow after
   * it.
   */
  script: ScriptTexts;
}

/**
 * Makes a script with a single step from plain sentences, wrapping each text in a paragraph. The
 * texts are inserted unchanged, so they have to be valid HTML themselves. The wrapped `intro` must
 * come after the spread, or the plain one would replace it; the title and the questions pass
 * through untouched. `{fullname}` has no dollar sign, so it stays in the text as a placeholder for
 * the contact's value of that key.
 */
const createTexts = (
  outline: string,
  objective: string,
  guide: string,
  step: ScriptTexts["steps"][number],
): ScriptTexts => ({
  outline: `<p>${outline}</p>`,
  objective: `<p>${objective}</p>`,
  guide: `<p>${guide}</p>`,
  steps: [{ ...step, intro: `<p>${step.intro}</p>` }],
});

/**
 * The order is part of the data, because index 0 becomes job 201 and `conditions` in `jobs.ts`
 * goes by the id. The third template becomes job 203, which requires a test, and the fifth becomes
 * 205, which has a quiz. Inserting a template in the middle would move those conditions, and the
 * notifications about jobs 207 and 208, to other work. A template added at the end keeps the first
 * round intact and only shifts the repeats. The seventh shares `scripts.gifts` with job 109, so a
 * change to those texts shows in both.
 */
export const openJobTemplates: OpenJobTemplate[] = [
  {
    title: "Mời khách dùng thử hạt rang mới",
    company_id: 13,
    price: 7500,
    exp: 2,
    script: createTexts(
      "Gùi Nâu mới ra mẻ Arabica rang vừa. Mời khách quen nhận gói dùng thử 100 g.",
      "Khách cho địa chỉ nhận gói dùng thử.",
      "Mỗi khách một gói, không kèm điều kiện mua hàng.",
      {
        title: "Mời dùng thử",
        intro:
          "Dạ Gùi Nâu xin chào anh/chị {fullname}. Bên em có hạt rang mới, xin gửi mình một gói uống thử ạ.",
        enquiries: [
          choiceQuestion("dung_thu", "Nhận gói dùng thử", ["Có", "Không"], true),
          addressQuestion("noi_nhan", "Nơi nhận gói dùng thử"),
        ],
      },
    ),
  },
  {
    title: "Giới thiệu khoá hè cho học sinh lớp 5",
    company_id: 12,
    price: 10000,
    exp: 3,
    script: createTexts(
      "Khoá hè tám tuần cho các bé sắp vào lớp 6. Các gia đình đều có con đang học ở Diều Sáo.",
      "Phụ huynh giữ chỗ cho bé.",
      "Gọi sau 17 giờ dễ gặp hơn.",
      {
        title: "Giới thiệu khoá hè",
        intro:
          "Em chào anh/chị {fullname}, em ở Anh ngữ Diều Sáo. Hè này trung tâm mở lớp cho các bé sắp vào lớp 6 ạ.",
        enquiries: [
          choiceQuestion(
            "giu_cho",
            "Trả lời của phụ huynh",
            ["Giữ chỗ", "Để suy nghĩ", "Không tham gia"],
            true,
          ),
          textQuestion("ten_be", "Tên của bé"),
        ],
      },
    ),
  },
  {
    title: "Tư vấn niềng răng trong suốt",
    company_id: 14,
    price: 20000,
    exp: 6,
    target: "Có",
    script: createTexts(
      "Khách đã hỏi về niềng răng trong suốt trên trang của phòng khám. Mời khách đến chụp phim miễn phí.",
      "Khách đặt lịch chụp phim.",
      "Giá do bác sĩ báo sau khi xem phim.",
      {
        title: "Mời chụp phim",
        intro:
          "Dạ Nha khoa Hạt Ngô xin chào anh/chị {fullname}. Mình có hỏi về niềng răng trong suốt, em xin tư vấn nhanh ạ.",
        enquiries: [
          choiceQuestion("chup_phim", "Đến chụp phim", ["Có", "Để suy nghĩ", "Không"], true),
          appointmentQuestion("lich_chup", "Lịch chụp phim"),
        ],
      },
    ),
  },
  {
    title: "Hỏi thăm khách sau sáu tháng lắp tủ bếp",
    company_id: 15,
    price: 10000,
    exp: 3,
    script: createTexts(
      "Thềm Gỗ lắp tủ bếp cho khách sáu tháng trước. Hỏi thăm, và hẹn thợ nếu có chỗ cần chỉnh.",
      "Ghi được tủ bếp còn tốt hay cần thợ ghé.",
      "Chỉnh bản lề và ray trượt không mất phí trong hai năm đầu.",
      {
        title: "Hỏi thăm",
        intro:
          "Dạ Thềm Gỗ xin chào anh/chị {fullname}. Tủ bếp nhà mình dùng được nửa năm rồi, mọi thứ vẫn tốt chứ ạ?",
        enquiries: [
          choiceQuestion("can_tho", "Cần thợ ghé", ["Không", "Có"], true),
          multipleChoiceQuestion("can_chinh", "Chỗ cần chỉnh", ["Bản lề", "Ray trượt", "Mặt đá", "Đèn tủ"]),
          appointmentQuestion("lich_tho", "Ngày thợ ghé"),
        ],
      },
    ),
  },
  {
    title: "Gia hạn bảo hiểm xe máy",
    company_id: 11,
    price: 12000,
    exp: 3,
    promotion: 2,
    script: createTexts(
      "Bảo hiểm xe máy của khách hết hạn trong tháng này. Nhắc khách và nhận gia hạn.",
      "Khách đồng ý gia hạn thêm một năm.",
      "Đọc lại biển số cho khách nghe trước khi xác nhận.",
      {
        title: "Nhắc gia hạn",
        intro:
          "Em chào anh/chị {fullname}, em gọi từ Bảo hiểm Mây Lành. Bảo hiểm xe máy của mình sắp hết hạn ạ.",
        enquiries: [
          choiceQuestion("gia_han", "Gia hạn bảo hiểm", ["Có", "Đã mua nơi khác", "Đã bán xe"], true),
          textQuestion("bien_so", "Biển số xe"),
          addressQuestion("noi_giao", "Nơi giao giấy chứng nhận"),
        ],
      },
    ),
  },
  {
    title: "Mời doanh nghiệp nhỏ dùng mạng cáp quang",
    company_id: 16,
    price: 25000,
    exp: 8,
    target: "Có",
    script: createTexts(
      "Cửa hàng và văn phòng dưới hai mươi người, ở những phố Sóng Đồi đã kéo cáp tới.",
      "Chủ cửa hàng nhận lời cho kỹ thuật đến khảo sát.",
      "Gọi trong giờ hành chính và hỏi gặp người quyết định.",
      {
        title: "Mời khảo sát",
        intro: "Em chào anh/chị {fullname}, em ở Mạng Sóng Đồi. Cáp quang của bên em vừa tới phố mình ạ.",
        enquiries: [
          choiceQuestion("khao_sat", "Nhận lời khảo sát", ["Có", "Để dịp khác", "Không"], true),
          textQuestion("mang_dang_dung", "Mạng khách đang dùng"),
          appointmentQuestion("lich_khao_sat", "Lịch khảo sát"),
        ],
      },
    ),
  },
  {
    title: "Nhận đơn quà biếu cuối năm",
    company_id: 17,
    price: 15000,
    exp: 4,
    script: scripts.gifts,
  },
  {
    title: "Thông báo đổi cơ sở học",
    company_id: 12,
    price: 5000,
    exp: 1,
    script: createTexts(
      "Cơ sở Hoa Sữa sửa chữa từ đầu tháng. Báo phụ huynh rằng lớp của bé chuyển sang cơ sở Bến Nước.",
      "Phụ huynh biết địa điểm mới.",
      "Giờ học và giáo viên không đổi.",
      {
        title: "Thông báo",
        intro:
          "Em chào anh/chị {fullname}, em ở Anh ngữ Diều Sáo. Từ đầu tháng lớp của bé học ở cơ sở Bến Nước ạ.",
        enquiries: [
          choiceQuestion(
            "dia_diem_moi",
            "Trả lời của phụ huynh",
            ["Đồng ý", "Muốn đổi lớp", "Muốn nghỉ"],
            true,
          ),
        ],
      },
    ),
  },
  {
    title: "Khảo sát khách đã huỷ hợp đồng",
    company_id: 16,
    price: 7500,
    exp: 2,
    script: createTexts(
      "Khách đã huỷ mạng Sóng Đồi trong ba tháng qua. Hỏi lý do để công ty làm tốt hơn.",
      "Ghi được lý do khách huỷ.",
      "Không mời khách ký lại trong cuộc gọi này.",
      {
        title: "Hỏi lý do",
        intro:
          "Em chào anh/chị {fullname}, em ở Mạng Sóng Đồi. Em xin hỏi một câu để bên em phục vụ tốt hơn ạ.",
        enquiries: [
          multipleChoiceQuestion(
            "ly_do",
            "Lý do huỷ",
            ["Mạng chậm", "Giá cao", "Chuyển nhà", "Hỗ trợ chậm"],
            true,
          ),
          textQuestion("gop_y", "Góp ý khác của khách"),
        ],
      },
    ),
  },
  {
    title: "Giới thiệu thẻ khách hàng thân thiết",
    company_id: 13,
    price: 7500,
    exp: 2,
    script: createTexts(
      "Khách mua từ ba lần trở lên được tặng thẻ giảm 5% cho mọi đơn.",
      "Khách nhận thẻ.",
      "Thẻ dùng được ngay, không có phí duy trì.",
      {
        title: "Tặng thẻ",
        intro:
          "Dạ Gùi Nâu xin chào anh/chị {fullname}. Mình là khách quen nên bên em xin tặng một thẻ giảm giá ạ.",
        enquiries: [
          choiceQuestion("nhan_the", "Nhận thẻ", ["Có", "Không"], true),
          textQuestion("ten_tren_the", "Tên in trên thẻ"),
        ],
      },
    ),
  },
  {
    title: "Nhắc đóng phí bảo hiểm đến hạn",
    company_id: 11,
    price: 9000,
    exp: 2,
    script: createTexts(
      "Kỳ phí của khách đến hạn trong bảy ngày tới.",
      "Khách hẹn ngày đóng phí.",
      "Không nhận tiền và không hỏi số thẻ qua điện thoại.",
      {
        title: "Nhắc phí",
        intro: "Em chào anh/chị {fullname}, em gọi từ Bảo hiểm Mây Lành. Kỳ phí của mình đến hạn tuần này ạ.",
        enquiries: [
          choiceQuestion(
            "dong_phi",
            "Thời gian đóng phí",
            ["Trong tuần này", "Trong tháng này", "Muốn dừng hợp đồng"],
            true,
          ),
        ],
      },
    ),
  },
  {
    title: "Mời khách tham dự ngày hội trái cây",
    company_id: 17,
    price: 6000,
    exp: 2,
    script: createTexts(
      "Nhà vườn Sáu Thơm mở vườn đón khách vào hai ngày cuối tuần.",
      "Khách nhận lời và cho biết đi mấy người.",
      "Vào vườn miễn phí. Trẻ em cần có người lớn đi cùng.",
      {
        title: "Mời khách",
        intro:
          "Dạ nhà vườn Sáu Thơm xin chào anh/chị {fullname}. Cuối tuần này vườn mở cửa, mời gia đình mình ghé chơi ạ.",
        enquiries: [
          choiceQuestion("tham_du", "Đến tham dự", ["Có", "Chưa chắc", "Không"], true),
          textQuestion("so_nguoi", "Số người đi cùng"),
        ],
      },
    ),
  },
];

/*
 * Holds the call scripts of the sandbox's jobs as fixed texts, and turns them into complete job
 * scripts. Small helpers build one question each from a code, a title and sometimes answers or
 * products, and the constants group these questions into steps. Neither the helpers nor the
 * constants assign ids, so the same texts can serve several jobs. The ids come last, when
 * `createScript` combines an entry of `scripts` with a job's id.
 */
import type { Enquiry, EnquiryOption, JobScript, Product } from "../../src/api/records/job";

/**
 * A question that does not belong to a job yet, so it has no id. `active` may be left out, and
 * `createScript` then sets it to true.
 */
type Question = Omit<Enquiry, "id" | "active"> & { active?: boolean };
type StepText = { title: string; intro: string; enquiries: Question[] };
/**
 * Everything except the steps, such as the outline and the guide, passes through `createScript`
 * unchanged.
 */
export type ScriptTexts = Omit<JobScript, "id" | "steps"> & { steps: StepText[] };

/**
 * The wording of an answer is also its value. Rewording an answer therefore changes the value too,
 * and two equal texts in one question could not be told apart by value.
 */
const options = (...texts: string[]): EnquiryOption[] => texts.map((text) => ({ value: text, text }));

export const textQuestion = (code: string, title: string, required = false): Question => ({
  type: "text",
  code,
  title,
  required,
});

/**
 * Differs from `multipleChoiceQuestion` only in the type, "combobox" instead of "checkbox". The
 * options are built anew on each call, so several questions can use the same array of answers.
 */
export const choiceQuestion = (
  code: string,
  title: string,
  answers: string[],
  required = false,
): Question => ({
  type: "combobox",
  code,
  title,
  required,
  predata: options(...answers),
});

export const multipleChoiceQuestion = (
  code: string,
  title: string,
  answers: string[],
  required = false,
): Question => ({
  type: "checkbox",
  code,
  title,
  required,
  predata: options(...answers),
});

export const addressQuestion = (code: string, title: string, required = false): Question => ({
  type: "addressbox",
  code,
  title,
  required,
});

export const appointmentQuestion = (code: string, title: string, required = false): Question => ({
  type: "appointment",
  code,
  title,
  required,
});

/**
 * Here `predata` is an object that holds the products, not an array of options as in the choice
 * questions. Code that reads `predata` has to check the question's type first.
 */
const orderQuestion = (code: string, title: string, products: Product[], required = false): Question => ({
  type: "order",
  code,
  title,
  required,
  predata: { products },
});

/**
 * The products vary in form on purpose of coverage: a price is a number or a numeric string, and a
 * discount is a string with or without a percent sign. Names in braces, such as {fullname}, are
 * placeholders that stay in the text as they are, since nothing here fills them in.
 */
const insurance: ScriptTexts = {
  outline:
    "<p>Khách đã để lại số điện thoại trên trang của công ty. Giới thiệu gói bảo hiểm gia đình và hẹn lịch gặp chuyên viên.</p>",
  objective: "<p>Khách đồng ý hẹn gặp trong vòng <b>7 ngày</b>.</p>",
  objective2: "<p>Nếu {fullname} quan tâm, chuyển cho trưởng nhóm của đối tác trong ngày.</p>",
  guide:
    "<ul><li>Luôn xưng tên, tên công ty và xin phép trao đổi.</li><li>Không hứa trước mức bồi thường, mời khách xem trong hợp đồng.</li></ul>",
  steps: [
    {
      title: "Chào hỏi",
      intro:
        "<p>Dạ em chào anh/chị <b>{fullname}</b>, em gọi từ Bảo hiểm Mây Lành. Anh/chị để lại thông tin qua {nguon}, em xin phép trao đổi với mình hai phút được không ạ?</p>",
      enquiries: [
        choiceQuestion(
          "dang_co_bao_hiem",
          "Bảo hiểm khách đang có",
          ["Chưa có", "Đã có một gói", "Có từ hai gói trở lên"],
          true,
        ),
        textQuestion("nam_sinh", "Năm sinh của người được bảo hiểm"),
      ],
    },
    {
      title: "Tìm hiểu nhu cầu",
      intro: "<p>Gia đình mình có mấy người ạ? Anh/chị lo nhất khoản nào?</p>",
      enquiries: [
        multipleChoiceQuestion("moi_quan_tam", "Điều khách quan tâm", [
          "Viện phí",
          "Bệnh hiểm nghèo",
          "Tai nạn",
          "Học phí của con",
        ]),
        orderQuestion("goi_quan_tam", "Gói khách muốn đăng ký", [
          { code: "AT1", name: "An Tâm một người", price: 1200000 },
          { code: "AT4", name: "An Tâm cả nhà (4 người)", price: 4200000, discount: "10%" },
          { code: "RB", name: "Thẻ nha khoa kèm theo", price: "350000", discount: "50000" },
        ]),
      ],
    },
    {
      title: "Hẹn gặp chuyên viên",
      intro: "<p>Chuyên viên bên em sẽ qua tận nơi, không mất phí. Mình tiện ở đâu và hôm nào ạ?</p>",
      enquiries: [addressQuestion("noi_gap", "Nơi gặp"), appointmentQuestion("lich_hen", "Lịch hẹn")],
    },
  ],
};

/**
 * The placeholder {Lớp} has a capital letter and an accent, so code that fills in placeholders
 * cannot assume plain lower-case names.
 */
const english: ScriptTexts = {
  outline: "<p>Phụ huynh đã nhận tờ rơi ở cổng trường. Mời bé học thử một buổi miễn phí.</p>",
  objective: "<p>Phụ huynh nhận lời cho bé học thử.</p>",
  objective2: "<p>Phụ huynh nhận lời cho bé học thử tại cơ sở của đối tác.</p>",
  guide: "<p>Gọi sau 17 giờ dễ gặp hơn. Hỏi tên bé và gọi bé bằng tên.</p>",
  steps: [
    {
      title: "Giới thiệu",
      intro:
        "<p>Em chào anh/chị {fullname}, em ở Anh ngữ Diều Sáo. Bé nhà mình đang học lớp {Lớp} phải không ạ?</p>",
      enquiries: [
        textQuestion("ten_be", "Tên của bé", true),
        choiceQuestion("nhu_cau", "Mức độ quan tâm", ["Muốn học thử", "Để suy nghĩ", "Không quan tâm"], true),
      ],
    },
    {
      title: "Xếp buổi học thử",
      intro: "<p>Lớp học thử có vào tối thứ ba, thứ năm và sáng chủ nhật.</p>",
      enquiries: [appointmentQuestion("buoi_hoc_thu", "Buổi học thử")],
    },
  ],
};

/**
 * The product codes are numbers here but strings in the other scripts, and one discount is a
 * fraction of a percent above a whole number, "12.5%". The order has to be filled in, unlike the
 * orders in the other scripts.
 */
const coffee: ScriptTexts = {
  outline: "<p>Khách đã mua trong ba tháng qua. Gọi hỏi thăm và nhận đơn cho tháng tới.</p>",
  objective: "<p>Chốt đơn hàng, hoặc hẹn ngày gọi lại.</p>",
  objective2: "<p>Chốt đơn hàng cho kho của đối tác.</p>",
  guide: "<p>Đơn từ 500,000 được giao miễn phí. Không tự ý giảm giá thêm.</p>",
  steps: [
    {
      title: "Hỏi thăm",
      intro:
        "<p>Dạ Gùi Nâu xin chào anh/chị {fullname}. Lần trước mình lấy <b>{don_truoc}</b>, cả phòng uống có hợp không ạ?</p>",
      enquiries: [
        choiceQuestion("danh_gia", "Khách nhận xét lần mua trước", [
          "Hài lòng",
          "Bình thường",
          "Chưa hài lòng",
        ]),
      ],
    },
    {
      title: "Nhận đơn",
      intro: "<p>Tháng này bên em có giá riêng cho khách quen ạ.</p>",
      enquiries: [
        orderQuestion(
          "don_hang",
          "Đơn hàng",
          [
            { code: 1, name: "Robusta Gùi 1 kg", price: 210000 },
            { code: 2, name: "Arabica Sương Sớm 500 g", price: 185000, discount: "10%" },
            { code: 3, name: "Túi lọc văn phòng, hộp 50 túi", price: 160000, discount: "15000" },
            { code: 4, name: "Phin nhôm, bộ 6 chiếc", price: 240000, discount: "12.5%" },
          ],
          true,
        ),
        addressQuestion("noi_giao", "Nơi giao hàng"),
      ],
    },
  ],
};

/**
 * Has no `objective2`, unlike the three scripts above, so readers of a script must cope without
 * it.
 */
const dentist: ScriptTexts = {
  outline: "<p>Khách đã lấy cao răng sáu tháng trước. Nhắc lịch khám định kỳ.</p>",
  objective: "<p>Khách chọn được ngày giờ khám.</p>",
  guide: "<p>Không tư vấn điều trị qua điện thoại.</p>",
  steps: [
    {
      title: "Nhắc lịch",
      intro: "<p>Dạ Nha khoa Hạt Ngô xin chào anh/chị {fullname}. Mình đến lịch khám răng định kỳ rồi ạ.</p>",
      enquiries: [
        choiceQuestion("dong_y_kham", "Đến khám", ["Có", "Để sau", "Không"], true),
        appointmentQuestion("lich_kham", "Lịch khám"),
      ],
    },
  ],
};

/**
 * The code `noi_giao` also occurs in the coffee and gift scripts. Codes are unique only within one
 * script, while the ids from `createScript` tell questions of different jobs apart.
 */
const delivery: ScriptTexts = {
  outline: "<p>Xác nhận ngày giao và địa chỉ trước khi xe xuất kho.</p>",
  objective: "<p>Có địa chỉ đầy đủ và giờ nhận hàng.</p>",
  guide: "<p>Khách ở chung cư thì hỏi thêm thang máy và chỗ đậu xe.</p>",
  steps: [
    {
      title: "Xác nhận",
      intro: "<p>Dạ Thềm Gỗ xin chào anh/chị {fullname}, em gọi để xác nhận lịch giao <b>{mon_hang}</b>.</p>",
      enquiries: [
        addressQuestion("noi_giao", "Địa chỉ giao hàng", true),
        appointmentQuestion("gio_giao", "Giờ nhận hàng", true),
      ],
    },
  ],
};

/**
 * Only the first question is required. The address and the date can stay empty, for instance when
 * the customer answers "Không".
 */
const broadband: ScriptTexts = {
  outline: "<p>Khách để lại số điện thoại trên trang của Sóng Đồi để hỏi lắp mạng. Gọi lại trong ngày.</p>",
  objective: "<p>Khách chọn được ngày lắp đặt.</p>",
  guide: "<p>Hỏi địa chỉ trước, vì có nơi cáp chưa tới.</p>",
  steps: [
    {
      title: "Hẹn lắp đặt",
      intro: "<p>Em chào anh/chị {fullname}, em ở Mạng Sóng Đồi. Mình có hỏi lắp mạng phải không ạ?</p>",
      enquiries: [
        choiceQuestion("lap_mang", "Lắp mạng", ["Có", "Để sau", "Không"], true),
        addressQuestion("noi_lap", "Nơi lắp đặt"),
        appointmentQuestion("ngay_lap", "Ngày lắp đặt"),
      ],
    },
  ],
};

/**
 * Puts a choice, an order, an address and an appointment into a single step. Only the choice is
 * required, so a customer who declines needs no order.
 */
const gifts: ScriptTexts = {
  outline: "<p>Khách đặt giỏ trái cây năm ngoái. Hỏi thăm và nhận đơn cho Tết này.</p>",
  objective: "<p>Chốt số giỏ và ngày giao.</p>",
  guide: "<p>Giỏ nào cũng được in thiệp miễn phí. Không nhận giao sau 28 Tết.</p>",
  steps: [
    {
      title: "Nhận đơn",
      intro:
        "<p>Dạ nhà vườn Sáu Thơm xin chào anh/chị {fullname}. Tết này mình có cần giỏ quà biếu nữa không ạ?</p>",
      enquiries: [
        choiceQuestion("dat_qua", "Đặt giỏ quà", ["Có", "Để xem lại", "Không"], true),
        orderQuestion("gio_qua", "Giỏ quà", [
          { code: "G1", name: "Giỏ bưởi da xanh", price: 320000 },
          { code: "G2", name: "Giỏ xoài cát và thanh long", price: 280000, discount: "10%" },
          { code: "G3", name: "Thùng cam sành 10 kg", price: 250000 },
        ]),
        addressQuestion("noi_giao", "Nơi giao"),
        appointmentQuestion("ngay_giao", "Ngày giao"),
      ],
    },
  ],
};

const ratings = ["Rất tốt", "Tốt", "Tạm được", "Chưa tốt"];

/** The longest script: eight rooms with five questions each. */
function createSurvey(): ScriptTexts {
  // The position of a room becomes part of its question codes: the first room gets `chat_luong_0`
  // and the last `chat_luong_7`. Inserting or moving a room changes the codes of other rooms, so
  // new rooms are best added at the end. Room names must not contain a comma, because the list is
  // split there.
  const rooms =
    "Phòng khách,Phòng ngủ lớn,Phòng ngủ nhỏ,Phòng trẻ em,Bếp,Phòng ăn,Phòng làm việc,Ban công".split(",");
  // Each room becomes one step. The first question of the first room is the only required one, so
  // the other rooms can be skipped, as the guide says. The 40 questions stay within the 100 ids
  // that `createScript` has for each job.
  return {
    outline: "<p>Khảo sát khách đã mua nội thất trọn nhà trong năm qua, theo từng phòng.</p>",
    objective: "<p>Hoàn thành cả tám phòng trong một cuộc gọi.</p>",
    guide: "<p>Phòng nào khách không mua thì bỏ qua.</p>",
    steps: rooms.map((room, index) => ({
      title: room,
      intro: `<p>Em xin hỏi về <b>${room.toLowerCase()}</b> ạ.</p>`,
      enquiries: [
        choiceQuestion(`chat_luong_${index}`, `${room}: chất lượng gỗ`, ratings, index === 0),
        choiceQuestion(`lap_dat_${index}`, `${room}: đội lắp đặt`, ratings),
        multipleChoiceQuestion(`can_sua_${index}`, `${room}: điểm cần sửa`, [
          "Trầy xước",
          "Lệch màu",
          "Lỏng bản lề",
          "Thiếu phụ kiện",
        ]),
        textQuestion(`mua_them_${index}`, `${room}: khách muốn mua thêm gì?`),
        textQuestion(`gop_y_${index}`, `${room}: góp ý khác`),
      ],
    })),
  };
}

/**
 * The values are texts without ids, which still have to go through `createScript`. The survey is
 * generated once, when the module loads.
 */
export const scripts = {
  insurance,
  english,
  coffee,
  dentist,
  delivery,
  broadband,
  gifts,
  survey: createSurvey(),
};

/** Creates the script of a job. The ids of its enquiries contain the job's id, so that they are unique. */
export function createScript({ steps, ...texts }: ScriptTexts, jobId: number): JobScript {
  // Counts across all steps. If it started again in each step, the first questions of two steps
  // would get the same id.
  let count = 0;
  // Job 7 gets the script id 71, and its enquiries get 701, 702 and so on. A script can have up to
  // 100 enquiries: the 100th of job 7 gets 800, but one more would get 801, the first id of job 8.
  return {
    id: jobId * 10 + 1,
    ...texts,
    steps: steps.map((step) => ({
      title: step.title,
      intro: step.intro,
      enquiries: step.enquiries.map((question) => {
        // Counts before the id is built, so the numbers start at 1. For the English script, whose
        // steps have two questions and one, job 7 gets 701 and 702, then 703.
        count += 1;
        // The question is spread after the default, so its own `active: false` wins. The copy is
        // shallow: jobs created from the same texts share the `predata` objects, which must not be
        // changed for one job alone.
        return { id: jobId * 100 + count, active: true, ...question } as Enquiry;
      }),
    })),
  };
}

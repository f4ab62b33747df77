/** What people in the chat say to each other. */

/** Short talks between two people; lines that begin with ">" are the agent's own. */
export const talks: string[][] = [
  [
    "Chị ơi, hôm nay chị gọi được bao nhiêu cuộc rồi?",
    "> Ba mươi hai, còn em?",
    "Em mới hai mươi mốt. Khách toàn bận họp.",
    "> Gọi lại sau 16 giờ đi em, giờ đó dễ gặp hơn.",
    "Dạ, để em thử!",
  ],
  [
    "Kịch bản mới của Mây Lành bạn đọc chưa?",
    "> Mình đang đọc, phần mở đầu gọn hơn hẳn",
    "Ừ, mình gọi thử mười cuộc thấy khách nghe lâu hơn.",
  ],
  [
    "> Cuối tuần này có ai đi cà phê không?",
    "Có mình nè, quán cũ nhé?",
    "> Ok, 9 giờ sáng thứ bảy",
    "Nhớ rủ thêm Nam nha 😄",
  ],
  [
    "Khách vừa hỏi phí có tính theo tuổi không, trả lời sao nhỉ?",
    "> Có, xem bảng giá trang 2 nha",
    "Thấy rồi, cảm ơn bạn nhiều.",
  ],
  [
    "> Mạng bên em hôm nay có bị rớt không?",
    "Có lúc chập chờn, mình chuyển qua 4G là ổn.",
    "> Vậy chắc do nhà mạng, cảm ơn nha.",
  ],
  [
    "Mình vừa chốt được đơn đầu tiên trong ngày!!!",
    "> Chúc mừng chúc mừng 🎉",
    "Khách dễ thương lắm, nói chuyện gần 15 phút luôn.",
  ],
  [
    "Bạn xem giúp mình tài liệu này với: https://kestrel.example.com/information/meo-goi",
    "> Để mình xem rồi nhắn lại.",
    "Ok bạn, không gấp đâu.",
  ],
  [
    "Tối nay 20 giờ có buổi chia sẻ kinh nghiệm xử lý từ chối, bạn tham gia được không? Anh trưởng nhóm nói ai tham gia đủ ba buổi thì được cộng thêm điểm kinh nghiệm, mà nội dung lần này cũng rất thực tế: mười câu khách hay nói nhất và cách trả lời cho từng câu.",
    "> Được, gửi mình đường dẫn nhé",
  ],
];

export const companyTalks: string[][] = [
  [
    "Chào bạn, cảm ơn bạn đã nhận công việc của chúng tôi.",
    "> Dạ em chào anh chị. Khách hỏi có trả góp không thì em trả lời sao ạ?",
    "Có trả góp 6 tháng, không lãi. Bạn ghi chú lại để bên mình liên hệ nhé.",
  ],
  ["Bảng giá tháng này đã có, bạn tải về giúp mình.", "> Em nhận được rồi ạ, cảm ơn anh chị."],
];

export const groupLines = [
  "Chào cả nhà, chúc mọi người một ngày nhiều đơn!",
  "Hôm nay nhóm mình đang đứng thứ ba đó",
  "Ai còn số khách hẹn gọi lại buổi tối không?",
  "Mình vừa gửi kịch bản mới trong phần tệp nha",
  "Nhớ nghỉ giữa giờ, uống nước nữa 💧",
  "Khách bên Gùi Nâu dễ nói chuyện ghê",
  "Có ai bị rớt mạng như mình không?",
  "Cảm ơn cả nhóm, tuần này vượt mục tiêu rồi!",
  "Ok nhé",
  "Haha đúng luôn",
  "Mai họp 9 giờ, mọi người đừng quên.",
  "Mình xin phép vào muộn 10 phút ạ",
];

export const answers = [
  "Ok bạn nha!",
  "Mình thấy rồi, cảm ơn bạn.",
  "Để mình xem rồi nhắn lại nhé.",
  "Hay quá 👍",
  "Mình đang gọi khách, lát nữa nói tiếp nha.",
  "Đúng rồi đó.",
];

export const companyAnswers = [
  "Chào bạn, chúng tôi đã nhận được tin nhắn và sẽ trả lời trong giờ làm việc.",
  "Cảm ơn bạn. Bạn ghi lại câu hỏi của khách trong kết quả cuộc gọi giúp mình nhé.",
];

export const places = [
  { addr: "Quán Cà phê Gùi Nâu, 12 Lê Lợi, Quận 1, TP. Hồ Chí Minh", long: 106.7009, lat: 10.7746 },
  { addr: "Hồ Gươm, Hoàn Kiếm, Hà Nội", long: 105.8525, lat: 21.0288 },
  { addr: "Chợ Hàn, 119 Trần Phú, Hải Châu, Đà Nẵng", long: 108.2242, lat: 16.0685 },
];

/** The sample messages, groups and phone calls that a new world contains. */

/** A time in the past: some minutes ago, or a full hour on an earlier day in the time zone of Vietnam. */
export type RelativeTime = { minutesAgo: number } | { daysAgo: number; hour: number };

/**
 * A run of messages, the oldest first. Only the last one has a stated time, so the others have to
 * be placed before `when`. `unread` counts back from the last line, whoever wrote it: with 8 lines
 * and `unread: 2`, the seventh and eighth are still unread by the other person. The value must not
 * exceed the number of lines. Chats of two people and groups share this type but mark senders
 * differently, so a line can be interpreted only together with the kind of chat that it belongs
 * to.
 */
export interface SampleMessages {
  /** The time of the last message. */
  when: RelativeTime;
  /**
   * Each line is a message. In groups, it starts with the sender: "u1107> ". In chats of two people, lines that start
   * with "> " are from the first person, and all other lines from the second. Messages without text are written as
   * "[sticker 1/4]", "[file cam-on.png]", "[place 2]" and "[taken back]" (a cancelled message).
   */
  lines: string[];
  /** The number of messages at the end that only their authors have read. */
  unread?: number;
}

/**
 * The order of `people` decides who wrote each line. With `["u1011", "u1107"]`, the line "> Để
 * mình nghĩ tên cho hay đã 😄" is from u1011, and the lines around it are from u1107. Swapping the
 * two names would therefore swap the author of every message, and would also change whose messages
 * count as unread. The tuple type makes the compiler reject an entry that does not have exactly
 * two people.
 */
type Conversation = SampleMessages & { people: [string, string] };

/**
 * This constant is used only in `conversations`, where this user comes first whenever she takes
 * part, so her lines are the ones with "> ". The groups spell out "u1001" in `members`, in events
 * and inside the text of the lines. A change of the user name has to be repeated there, because
 * the compiler cannot find those places.
 */
const linh = "u1001";
/**
 * This user is the second person in the chats with u1001, so his lines have no prefix there. In
 * the chats with u1110 and company_13 he is the first person, and the same user's lines start with
 * "> ". The groups spell out "u1002" too.
 */
const nam = "u1002";

/**
 * A pair of people can occur more than once. The chat of u1001 with u1002 has one entry for
 * yesterday at 17:00 and one for 14 minutes ago, and company_11 also has two entries with u1001.
 * For such a pair, the older entry comes first, and only the newest has `unread`. The list as a
 * whole is not sorted by time. The largest `minutesAgo` is 210 and yesterday's latest hour is 20,
 * so recent entries stay newer even at midnight: 210 minutes before 00:00 is 20:30. Companies are
 * always the second person.
 */
export const conversations: Conversation[] = [
  {
    people: [linh, nam],
    when: { daysAgo: 1, hour: 17 },
    lines: [
      "Chị Linh ơi, khách xin gọi lại sau giờ cơm thì em ghi kết quả sao ạ?",
      "> Em chọn Gọi lại rồi đặt giờ 19:30 nha, tới giờ máy tự nhắc",
      "Dạ em làm được rồi",
      "[sticker 1/2]",
    ],
  },
  {
    people: [linh, nam],
    when: { minutesAgo: 14 },
    lines: [
      "> Nam ơi, sáng giờ em gọi tới đâu rồi?",
      "Dạ 28 cuộc, có 4 khách quan tâm gói gia đình",
      "> Giỏi quá, mới nửa ngày mà 👏",
      "Có chị hỏi bé 3 tuổi mua chung gói được không chị?",
      "> Được em, bảng giá trang 2 có ghi đó",
      "Dạ để em gọi lại chị ấy luôn",
      "Chốt được rồi chị ơi!!! 🎉",
      "Chị ấy còn giới thiệu thêm em gái nữa",
    ],
    unread: 2,
  },
  {
    people: [linh, "u1107"],
    when: { minutesAgo: 38 },
    lines: [
      "Linh nghe thử đoạn mở đầu mới của mình nha",
      "[file ghi-am-2.wav]",
      "> Nghe ấm áp đó, mà câu giới thiệu hơi dài",
      '> Thử bỏ đoạn "bên em xin phép" xem sao',
      "Ừ để mình thu lại",
      "[file ghi-am-1.wav]",
    ],
    unread: 1,
  },
  {
    people: [linh, "u1110"],
    when: { minutesAgo: 95 },
    lines: [
      "Chiều nay Linh rảnh không, gọi cho mình 5 phút hỏi chút về khách Thềm Gỗ",
      "> Sau 4 giờ nha, giờ mình còn 12 số",
      "Ok Linh, cứ thong thả",
      "> Xong rồi nè, Kiệt hỏi đi",
      "Khách muốn xem mẫu tủ trước khi hẹn đo nhà, mình gửi ảnh được không?",
      "> Được chứ, ảnh nằm trong phần tài liệu của công việc",
      "Thấy rồi, cảm ơn Linh nhiều nha",
    ],
  },
  {
    people: [linh, "u1109"],
    when: { minutesAgo: 170 },
    lines: [
      "Sáng nay đi bộ trên đồi, đẹp quá trời",
      "[file doi-thong.png]",
      "> Ôi thích ghê, ở đâu vậy Gấm?",
      "Ngay sau nhà ngoại mình đó. Hôm nào về chơi!",
      "[sticker 2/9]",
      "> Nhớ nha 😄",
      "À, mình vẽ cái này tặng nhóm bạn",
      "[file cam-on.png]",
      "> [sticker 1/3]",
    ],
  },
  {
    people: [linh, "u1102"],
    when: { daysAgo: 1, hour: 11 },
    lines: [
      "Em gửi chị danh sách khách hẹn gọi lại tuần này",
      "[file Danh sách gọi lại.xlsx]",
      "> Chị nhận rồi. Chị Hạnh gọi 2 lần rồi thì lần này nói ngắn thôi nha em",
      "Dạ, em hiểu",
    ],
  },
  {
    people: [linh, "u1101"],
    when: { daysAgo: 1, hour: 15 },
    lines: [
      "Em mới gọi được 21 cuộc, khách toàn bận họp chị ơi",
      "> Gọi lại sau 16 giờ đi em, giờ đó dễ gặp hơn",
      "Dạ để em thử",
      "Đúng thiệt chị, 5 cuộc liền đều nghe máy 😍",
    ],
  },
  {
    people: [linh, "u1105"],
    when: { daysAgo: 1, hour: 20 },
    lines: [
      "Mai mình về quê mấy hôm, sóng yếu lắm nên trả lời chậm nha",
      "> Ừ Hương đi vui nha, cho mình gửi lời thăm hai bác",
      "> Khi nào có mạng thì xem giúp mình kịch bản mới",
      "> [file Kịch bản mới.docx]",
    ],
    unread: 2,
  },
  {
    people: [linh, "u1106"],
    when: { daysAgo: 2, hour: 9 },
    lines: [
      "Linh ơi quán hôm trước ở đâu vậy?",
      "> [place 0]",
      "> Ngay góc ngã tư, có bảng hiệu màu nâu",
      "Ok mình tìm được rồi",
      "[file ca-phe-sang.png]",
    ],
  },
  {
    people: [linh, "u1108"],
    when: { daysAgo: 2, hour: 16 },
    lines: [
      "Mình quay đoạn chào khách mẫu cho người mới, Linh xem ổn không?",
      "[file chao-khach.mp4]",
      "> Ổn lắm, nói rõ và tươi. Cho mình gửi vào nhóm nha",
      "Thoải mái luôn 👍",
    ],
  },
  {
    people: [linh, "u1104"],
    when: { daysAgo: 3, hour: 14 },
    lines: [
      "> Mạng bên Anh hôm nay có bị rớt không?",
      "Có lúc chập chờn, mình chuyển qua dữ liệu di động là ổn",
      "> Vậy chắc do nhà mạng, cảm ơn nha",
    ],
  },
  {
    people: [linh, "u1103"],
    when: { daysAgo: 3, hour: 12 },
    lines: ["Cơm trưa nay của mình nè", "[file com-trua.png]", "> Nhìn đói bụng luôn 😭", "[sticker 3/2]"],
  },
  {
    people: [linh, "u1111"],
    when: { daysAgo: 4, hour: 19 },
    lines: [
      "Tối nay 20 giờ có buổi chia sẻ cách xử lý từ chối, Linh tham gia được không? Anh trưởng nhóm nói ai dự đủ ba buổi sẽ được cộng thêm điểm kinh nghiệm, mà nội dung lần này rất thực tế: mười câu khách hay nói nhất và cách trả lời cho từng câu. Người mới cũng vào nghe được, chỉ cần đọc trước tài liệu mình gửi bên dưới.",
      "[file tai-lieu-dao-tao.zip]",
      "> Được chứ, cho mình rủ thêm Nam và Yến nha",
      "Càng đông càng vui",
    ],
  },
  {
    people: [linh, "u1112"],
    when: { daysAgo: 5, hour: 10 },
    lines: [
      "Linh đọc bài này chưa? https://kestrel.example.com/information/meo-goi",
      "> Chưa, để mình đọc lúc nghỉ trưa",
      "> Hay nha, nhất là mẹo số 3",
    ],
  },
  {
    people: [linh, "u1113"],
    when: { daysAgo: 6, hour: 18 },
    lines: [
      "> Mai mình qua lấy tai nghe, nhà Hằng đi đường nào?",
      "[file duong-di.png]",
      "> Haha vẽ dễ hiểu ghê",
      "Qua cầu là thấy liền",
    ],
  },
  {
    people: [linh, "u1114"],
    when: { daysAgo: 8, hour: 13 },
    lines: ["> [taken back]", "> Xin lỗi Giang, mình gửi nhầm 🙈", "Không sao đâu Linh"],
  },
  {
    people: [linh, "company_11"],
    when: { daysAgo: 4, hour: 9 },
    lines: [
      "Chào chị Linh, cảm ơn chị đã nhận công việc của Mây Lành.",
      "> Dạ em chào anh chị. Khách hỏi có được trả góp không thì em trả lời sao ạ?",
      "Có chị nhé, trả góp 6 tháng không lãi. Chị ghi lại trong kết quả cuộc gọi, bên em sẽ liên hệ khách.",
      "> Dạ em rõ rồi, cảm ơn anh chị",
    ],
  },
  {
    people: [linh, "company_11"],
    when: { minutesAgo: 62 },
    lines: [
      "Bảng giá tháng này đã có, chị tải về giúp em. Gói cả nhà vừa giảm còn 4,200,000 đồng một năm.",
      "[file Bảng giá tháng này.pdf]",
    ],
    unread: 2,
  },
  {
    people: [linh, "company_13"],
    when: { daysAgo: 2, hour: 11 },
    lines: [
      "Chào chị, tuần này quán tặng khách cũ một gói rang mộc 200 g, chị báo khách giúp quán nha.",
      "> Dạ, khách ở tỉnh có được tặng không ạ?",
      "Có chị, quán gửi kèm đơn hàng tiếp theo.",
      "> [sticker 1/6]",
    ],
  },
  {
    people: [linh, "company_15"],
    when: { daysAgo: 7, hour: 15 },
    lines: [
      "> Anh chị ơi, khách muốn dời lịch giao tủ sang thứ bảy được không ạ?",
      "Được chị nhé, từ 8 đến 11 giờ. Chị nhắc khách dọn trống lối đi giúp bên em.",
    ],
  },
  {
    people: [nam, "u1110"],
    when: { minutesAgo: 130 },
    lines: [
      "Nam mới vào nhóm chị Linh hả?",
      "> Dạ, được ba tuần rồi anh",
      "Nhóm đó vui lắm, cố lên em",
      "[sticker 1/5]",
    ],
  },
  {
    people: [nam, "company_13"],
    when: { minutesAgo: 210 },
    lines: ["Chào anh Nam, quán Gùi Nâu đã nhận đơn anh ghi lúc sáng. Chiều nay quán giao cho khách."],
    unread: 1,
  },
  {
    people: ["u1011", "u1107"],
    when: { minutesAgo: 45 },
    lines: [
      "Hương ơi, đủ điểm lập nhóm rồi đó, lập đi mình theo",
      "> Để mình nghĩ tên cho hay đã 😄",
      "Nghĩ xong nhớ gửi mã nha",
    ],
    unread: 1,
  },
  {
    people: ["u1008", "company_11"],
    when: { daysAgo: 1, hour: 9 },
    lines: ["Chào anh Khôi, Mây Lành rất vui được làm việc cùng anh. Có gì chưa rõ anh cứ nhắn nhé."],
    unread: 1,
  },
];

/**
 * A block of a group's history. The event and the lines share one `when`, which is the time of the
 * last line, so the event has to be placed before all the lines of its block. Examples from the
 * groups below: `{ by: "u1114" }` means that u1114 joined, and `{ by: "u1112", leaveUser: "u1112"
 * }` that this user left of their own accord. `{ by: "u1001", invited: ["u1102"] }` means that one
 * user added another. Each event below contains a single change; a block without a change omits
 * `event`.
 */
export interface GroupMessages extends SampleMessages {
  /**
   * A change of the group before these messages, made by the user `by`. Without any other field, it means that this
   * user joined the group.
   */
  event?: { by: string; invited?: string[]; leaveUser?: string; newAdmin?: string; name?: string };
}

/**
 * Describes a group as it is now, after all the events in its history, so the fields have to agree
 * with each other. u1102 was invited 19 days ago and u1114 joined 9 days ago, and both are in
 * `members` of their groups. u1112 left "Cà phê thứ bảy" and is missing from its members. When you
 * add an event that invites or removes somebody, update `members` as well. Administrators have no
 * field here: a `newAdmin` event is the only record of an appointment.
 */
interface Group {
  /**
   * The present name. If the history contains an event with `name`, the last one must set this
   * same name, as the event of u1107 does for "Cà phê thứ bảy". The earlier name is not recorded.
   */
  name: string;
  /**
   * Undefined counts as false. The first two groups omit it, and the other three set it to true.
   */
  isPublic?: boolean;
  /** The members' user names. The first member created the group. */
  members: string[];
  /**
   * The blocks are in order of time, the oldest first, and only the last one may have `unread`,
   * because a later block that everybody has read would contradict unread messages before it. The
   * senders in the lines have to be members at that time: u1102 writes nothing before the block
   * with the invitation, and u1114 nothing before the block in which this user joins.
   */
  history: GroupMessages[];
}

/**
 * The history of the first group in `groups`, long enough to scroll through: 15 blocks from 21
 * days ago until 25 minutes ago. In the last block, `unread: 3` covers the messages of u1002,
 * u1007 and u1102 at the end, each read only by its own author. The 28 calls that u1002 reports
 * there also appear in this user's private chat with u1001, so change both numbers together.
 */
const teamHistory: GroupMessages[] = [
  {
    when: { daysAgo: 21, hour: 9 },
    lines: [
      "u1001> Chào cả nhà, nhóm mình có chỗ nói chuyện riêng rồi nè",
      "u1007> Em chào chị Linh, chào mọi người ạ",
      "u1002> Dạ em chào cả nhóm, em mới vào nghề mong mọi người chỉ thêm",
      "u1001> [sticker 1/1]",
    ],
  },
  {
    when: { daysAgo: 19, hour: 8 },
    event: { by: "u1001", invited: ["u1102"] },
    lines: [
      "u1001> Chào mừng Gia Bảo, em út của nhóm",
      "u1102> Em chào anh chị",
      "u1007> [sticker 2/1]",
      "u1002> Có gì khó cứ hỏi, anh cũng vừa học xong 😅",
    ],
  },
  {
    when: { daysAgo: 17, hour: 12 },
    lines: [
      "u1102> Cuộc đầu tiên khách tắt máy ngang luôn, buồn ghê",
      "u1007> Bình thường em ơi, ngày đầu chị bị 9 cuộc liền",
      "u1001> Tắt máy không phải tại em đâu. Uống miếng nước rồi gọi số tiếp nha",
      "u1102> Dạ",
      "u1102> Cuộc thứ hai nói được 4 phút!",
      "u1001> [sticker 1/13]",
    ],
  },
  {
    when: { daysAgo: 15, hour: 16 },
    lines: [
      "u1002> Khách hỏi sao biết số của họ thì mọi người nói sao?",
      "u1001> Nói thật: anh chị từng để lại số ở bên Mây Lành, nếu không muốn nhận cuộc gọi nữa em xin ghi lại",
      "u1007> Nói vậy khách dịu liền đó anh Nam",
      "u1002> Hay quá, cảm ơn cả nhà",
    ],
  },
  {
    when: { daysAgo: 13, hour: 10 },
    lines: [
      "u1001> Mình gửi kịch bản mới, phần mở đầu gọn hơn hẳn",
      "u1001> [file Kịch bản mới.docx]",
      "u1007> Em đọc rồi, nói xuôi miệng hơn bản cũ",
      "u1102> Em gọi thử 10 cuộc thấy khách nghe lâu hơn thiệt",
    ],
  },
  {
    when: { daysAgo: 11, hour: 18 },
    lines: [
      "u1007> Hôm nay nhóm mình đứng thứ ba bảng xếp hạng kìa",
      "u1007> [file bang-doanh-so.png]",
      "u1002> Trời ơi nhìn đã mắt quá",
      "u1001> Thưởng cả nhà một chầu cà phê thứ bảy nha ☕",
      "u1102> Em có mặt!",
      "u1007> [sticker 3/11]",
    ],
  },
  {
    when: { daysAgo: 9, hour: 20 },
    lines: [
      "u1001> Địa chỉ quán ngày mai",
      "u1001> [place 0]",
      "u1002> Gần nhà em, em chở Bảo đi luôn",
      "u1102> Dạ cảm ơn anh",
      "u1007> Em xin phép tới muộn 10 phút ạ",
    ],
  },
  {
    when: { daysAgo: 7, hour: 11 },
    lines: [
      "u1102> Có ai bị rớt tiếng khi khách đi thang máy không?",
      "u1002> Có, mình đợi vài giây là nghe lại",
      "u1001> Nếu lâu quá thì xin phép gọi lại sau 5 phút, đừng cúp ngang nha",
      "u1102> Dạ em nhớ rồi",
    ],
  },
  {
    when: { daysAgo: 6, hour: 9 },
    lines: ["u1001> Mai họp nhanh 9 giờ, 15 phút thôi", "u1007> Dạ", "u1002> Ok chị", "u1102> 👍"],
  },
  {
    when: { daysAgo: 5, hour: 21 },
    lines: [
      "u1007> Giờ này ai còn gọi không?",
      "u1001> Nghỉ đi em, sau 21 giờ mình không gọi khách nữa",
      "u1007> [file pho-dem.png]",
      "u1007> Em đang ngắm phố thôi chị",
      "u1001> [sticker 1/7]",
    ],
  },
  {
    when: { daysAgo: 4, hour: 14 },
    lines: [
      "u1002> Khách của Gùi Nâu dễ nói chuyện ghê, hỏi một câu kể mười câu",
      "u1007> Có bác còn chỉ em cách pha phin nữa",
      "u1001> Mấy bác đó dễ mua lại lắm, nhớ ghi chú sở thích vào kết quả nha",
      "u1002> Dạ em ghi hết rồi, có bác thích rang đậm, có bác chỉ uống sữa",
    ],
  },
  {
    when: { daysAgo: 3, hour: 10 },
    lines: [
      "u1102> Góc làm việc mới của em nè cả nhà",
      "u1102> [file ban-lam-viec.png]",
      "u1007> Gọn gàng quá, thêm chậu cây nữa là xịn",
      "u1002> Tai nghe đâu rồi em?",
      "u1102> Em đang đeo 😂",
    ],
  },
  {
    when: { daysAgo: 2, hour: 17 },
    lines: [
      "u1002> Rút tiền trước 17 giờ là trong ngày có đúng không chị?",
      "u1001> Đúng rồi em, sau 17 giờ thì sáng mai mới có",
      "u1002> Hên quá, em vừa kịp 16:52",
    ],
  },
  {
    when: { daysAgo: 1, hour: 19 },
    lines: [
      'u1007> Em thu lại đoạn xử lý khi khách nói "để anh suy nghĩ", mọi người góp ý giúp em',
      "u1007> [file ghi-am-3.wav]",
      "u1001> Nhịp nói tốt lắm. Cuối câu em hỏi thêm: anh còn băn khoăn điều gì ạ?",
      "u1102> Em xin lưu lại học theo nha chị Yến",
    ],
  },
  {
    when: { minutesAgo: 25 },
    lines: [
      "u1001> Cả nhà ơi, hôm nay mục tiêu 100 cuộc cho cả nhóm nha",
      "u1102> Em xong 19 rồi ạ",
      "u1007> Em 24",
      "u1002> Em 28, vừa chốt một gói gia đình 🎉",
      "u1007> Anh Nam đỉnh quá",
      "u1102> [sticker 1/13]",
    ],
    unread: 3,
  },
];

/**
 * The order inside `members` matters, because the first one is the creator; sorting the names
 * would give a group another creator. In each group, the creator also writes the first message.
 * u1001 belongs to the first three groups and u1002 to the first and the third. Neither belongs to
 * the last two, which are public, so these provide the case of a public group that the user has
 * not joined. A group needs at least one block of history to have any messages.
 */
export const groups: Group[] = [
  { name: "Nhóm Chim Cắt", members: ["u1001", "u1002", "u1007", "u1102"], history: teamHistory },
  {
    name: "Cà phê thứ bảy",
    members: ["u1107", "u1001", "u1108", "u1109", "u1110"],
    history: [
      {
        when: { daysAgo: 16, hour: 19 },
        lines: [
          "u1107> Ai ở gần trung tâm thì thứ bảy gặp nhau nha",
          "u1110> Có mình",
          "u1001> Mình dẫn thêm bạn được không?",
          "u1107> Quá được luôn",
        ],
      },
      {
        when: { daysAgo: 10, hour: 20 },
        event: { by: "u1107", name: "Cà phê thứ bảy" },
        lines: ["u1109> Tên mới nghe ngon hơn rồi đó 😋", "u1108> [sticker 2/10]"],
      },
      {
        when: { daysAgo: 9, hour: 12 },
        event: { by: "u1112", leaveUser: "u1112" },
        lines: ["u1108> Thiện bận thứ bảy nên xin rút, hôm nào rảnh ghé chơi nha"],
      },
      {
        when: { daysAgo: 8, hour: 21 },
        event: { by: "u1107", newAdmin: "u1110" },
        lines: ["u1107> Tuần này mình bận, Kiệt lo chỗ ngồi giúp nha", "u1110> Ok để mình đặt bàn"],
      },
      {
        when: { daysAgo: 2, hour: 20 },
        lines: [
          "u1110> 9 giờ sáng, bàn gần cửa sổ, 5 người",
          "u1110> [place 0]",
          "u1001> Đã ghi lịch",
          "u1109> Mình đem bánh nhà làm nha",
          "u1108> Vậy mình ăn sáng nhẹ thôi 😁",
        ],
      },
    ],
  },
  {
    name: "Mẹo gọi điện",
    isPublic: true,
    members: ["u1111", "u1001", "u1002", "u1011", "u1101", "u1103", "u1104", "u1109", "u1112", "u1114"],
    history: [
      {
        when: { daysAgo: 12, hour: 8 },
        lines: [
          "u1111> Chào mọi người, mỗi ngày một mẹo nhỏ nha. Ai cũng góp được",
          "u1111> Mẹo 1: mỉm cười trước khi nói alo, khách nghe ra đó",
          "u1101> Em thử rồi, đúng thiệt",
        ],
      },
      {
        when: { daysAgo: 9, hour: 8 },
        event: { by: "u1114" },
        lines: [
          "u1104> Mẹo 2: nói tên khách hai lần thôi, nhiều quá nghe giả",
          "u1114> Cái này hay, mình hay bị lố 😂",
        ],
      },
      {
        when: { daysAgo: 5, hour: 8 },
        lines: [
          "u1109> Mẹo 3: khách bận thì hỏi luôn giờ nào tiện, đừng chỉ nói sẽ gọi lại",
          "u1112> Ghi lại liền",
          "u1001> Thêm nữa: hẹn giờ lẻ như 10:20, khách dễ nhớ hơn",
        ],
      },
      {
        when: { daysAgo: 1, hour: 8 },
        lines: [
          "u1103> Mẹo 4: đứng lên đi lại khi nói, giọng sẽ khỏe hơn",
          "u1101> Em đi vòng quanh nhà luôn 🤣",
          "u1104> Coi chừng vấp dây sạc",
          "u1111> Mai tới lượt ai góp mẹo nào?",
        ],
        unread: 4,
      },
    ],
  },
  {
    name: "Săn việc mới",
    isPublic: true,
    members: ["u1104", "u1106", "u1108", "u1113"],
    history: [
      {
        when: { daysAgo: 3, hour: 9 },
        lines: [
          "u1104> Thềm Gỗ vừa mở thêm chỗ, ai cần thì đăng ký sớm",
          "u1113> Mình đăng ký rồi, đang chờ duyệt",
        ],
      },
    ],
  },
  {
    name: "Góc tiếng Anh",
    isPublic: true,
    members: ["u1108", "u1105", "u1107"],
    history: [
      {
        when: { daysAgo: 4, hour: 20 },
        lines: ["u1108> Tối nay học 5 câu chào khách nước ngoài nha", "u1107> Good evening everyone 😄"],
      },
    ],
  },
];

/**
 * One call, seen from the agent, who is not stored because all calls have the same one. The two
 * optional fields give four cases, and the list contains each of them. For example, 0120000035
 * called two days ago at 16:00 and nobody answered, and the agent called back at 17:00 and talked
 * for 187 seconds, which is 3:07.
 */
interface PhoneCall {
  /**
   * The list must stay sorted by this time. Two calls on the same day need different hours, such
   * as 16 and 17, to have a clear order, since a time on an earlier day has no minutes.
   */
  when: RelativeTime;
  /**
   * A string, because a number would lose the zero at the start: 0120000010 would become
   * 120000010. The same phone may occur in several calls.
   */
  phone: string;
  /**
   * Undefined means that the agent called the phone. The direction does not depend on whether the
   * call was answered: 0120000042 has neither this field nor `seconds`, so it is an outgoing call
   * without an answer.
   */
  isIncoming?: boolean;
  /** The length of the conversation; undefined if the call was not answered. */
  seconds?: number;
}

/** Calls between the agent u1001 and phones, the oldest first. */
export const phoneCalls: PhoneCall[] = [
  { when: { daysAgo: 6, hour: 15 }, phone: "0120000010", seconds: 64 },
  { when: { daysAgo: 4, hour: 9 }, phone: "0120000028", isIncoming: true, seconds: 312 },
  { when: { daysAgo: 2, hour: 16 }, phone: "0120000035", isIncoming: true },
  { when: { daysAgo: 2, hour: 17 }, phone: "0120000035", seconds: 187 },
  { when: { daysAgo: 1, hour: 10 }, phone: "0120000042" },
  { when: { minutesAgo: 150 }, phone: "0120000010", seconds: 45 },
];

import { randomUUID } from "node:crypto";
import type { SandboxCall } from "./calls";

interface FeedPicture {
  url: string;
  width?: number;
  height?: number;
}

export interface SandboxComment {
  key: string;
  uid: number;
  text: string;
  /** Milliseconds since the epoch. */
  at: number;
  likes: Set<number>;
}

/** The request fields that filter posts, which are also the names of a post's tags. */
export const feedFilters = [
  "clientid",
  "userid",
  "moduleid",
  "recordid",
  "convoid",
  "channelid",
  "typeid",
] as const;

export interface SandboxPost {
  id: number;
  key: string;
  uid: number;
  /** HTML. */
  content: string;
  pictures: FeedPicture[];
  /** Milliseconds since the epoch. Unique, because the next page is requested by this time. */
  at: number;
  /** False for a note on a call, which is only shown with that call. */
  isPublic: boolean;
  tags: Partial<Record<(typeof feedFilters)[number], string>>;
  likes: Set<number>;
  comments: SandboxComment[];
}

export const createKey = () => randomUUID().replaceAll("-", "").replace(/^\d/, "f");

/** The post that a banner and a popup link to. */
export const marketPostKey = "cho-phien-thang-nay";

interface PostTemplate {
  key?: string;
  uid: number;
  content: string;
  minutesAgo: number;
  pictures?: FeedPicture[];
  likes: number;
  comments?: [uid: number, text: string, minutesAgo: number, likes: number][];
  /** The call that the post is a note on; undefined for other posts. */
  call?: SandboxCall;
}

const marketPicture = { url: "sandbox://pictures/feed-market.png", width: 1200, height: 799 };
const officePicture = { url: "sandbox://pictures/banner-headset.png", width: 1200, height: 300 };

const postTemplates: PostTemplate[] = [
  {
    key: marketPostKey,
    uid: 1002,
    content:
      "<p>Hôm qua nhóm mình đi chợ phiên, ghé thăm luôn chị khách đặt cà phê tháng trước. Chị nhớ giọng Linh liền!</p>",
    minutesAgo: 25,
    pictures: [marketPicture],
    likes: 12,
    comments: [
      [1007, "Lần sau rủ em với!", 21, 3],
      [1001, "Chị ấy còn tặng cả nhóm hai ký cam.", 18, 6],
      [1003, "Vui quá ạ.", 12, 0],
      [1002, "Tháng sau đi tiếp nhé cả nhà.", 8, 2],
    ],
  },
  {
    uid: 1007,
    content:
      "<p>Mẹo nhỏ: khách bận thì hỏi luôn “Em gọi lại lúc mấy giờ thì tiện ạ?”, tỉ lệ bắt máy lần hai cao hẳn.</p>",
    minutesAgo: 180,
    likes: 9,
    comments: [
      [1002, "Chuẩn luôn. Anh hay ghi giờ hẹn vào ghi chú cho khỏi quên.", 120, 5],
      [1003, "Em áp dụng sáng nay được 4 khách hẹn lại ạ!", 60, 2],
      [1001, "Cảm ơn Yến nhé", 12, 0],
    ],
  },
  {
    uid: 1001,
    content:
      '<p>Bảng phí mới của Mây Lành ở đây nhé: <a href="sandbox://information/bao-hiem">xem bảng phí</a>. Thắc mắc thì gọi <a href="tel:0280000000">0280000000</a>.</p>',
    minutesAgo: 1500,
    pictures: [marketPicture, officePicture],
    likes: 4,
  },
  {
    uid: 1002,
    content: "<p>Tuần này ai trực tối thứ năm?</p>",
    minutesAgo: 3000,
    likes: 0,
  },
];

const greetings = [
  "Chúc cả nhà tuần mới nhiều khách vui.",
  "Hôm nay gọi 40 cuộc, được 22 khách hẹn lại!",
  "Có ai biết quán nào yên tĩnh để ngồi gọi không ạ?",
  "Tai nghe mới dùng tuyệt vời, khách khen nghe rõ.",
];

const MINUTE_MS = 60000;
const authorIds = [1001, 1002, 1007, ...Array.from({ length: 14 }, (_, index) => 1101 + index)];

/** The tags that link a post to a call. */
const createNoteTags = ({ id, job_id }: Pick<SandboxCall, "id" | "job_id">) => ({
  convoid: "job",
  moduleid: String(job_id),
  recordid: String(id),
});

/** Creates enough posts for three pages, and a note on the first agent's latest call. */
export function createPosts(calls: SandboxCall[], now: number): SandboxPost[] {
  const olderPosts = Array.from(
    { length: 22 },
    (_, index): PostTemplate => ({
      uid: authorIds[index % authorIds.length] ?? 1001,
      content: `<p>${greetings[index % greetings.length]}</p>`,
      minutesAgo: 4000 + index * 700,
      likes: index % 6,
    }),
  );
  const latestCall = calls.findLast(({ uid }) => uid === 1001);
  const note: PostTemplate = {
    uid: 1001,
    content: "<p>Khách nhờ gửi thêm bảng phí qua tin nhắn.</p>",
    minutesAgo: 2,
    likes: 0,
    call: latestCall,
  };
  return [...(latestCall ? [note] : []), ...postTemplates, ...olderPosts].map(
    ({ key, uid, content, minutesAgo, pictures = [], likes, comments = [], call }, index) => ({
      id: 500 - index,
      key: key ?? createKey(),
      uid,
      content,
      pictures,
      at: now - minutesAgo * MINUTE_MS,
      isPublic: !call,
      tags: call ? createNoteTags(call) : {},
      likes: new Set(authorIds.slice(authorIds.length - likes)),
      comments: comments.map(([author, text, ago, commentLikes]) => ({
        key: createKey(),
        uid: author,
        text,
        at: now - ago * MINUTE_MS,
        likes: new Set(authorIds.slice(authorIds.length - commentLikes)),
      })),
    }),
  );
}

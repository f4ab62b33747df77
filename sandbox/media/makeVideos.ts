/** Creates the guide videos. Run `npx tsx sandbox/media/makeVideos.ts`, with ffmpeg on the PATH. */
import { execFileSync } from "node:child_process";
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { drawPng } from "./draw";
import { colours, findDrawing, shapes } from "./pictures";

/**
 * The drawing is an SVG fragment for an area of 96 × 96 units, not a whole document, because
 * drawSlide places it inside its own SVG.
 */
interface Slide {
  title: string;
  lines: string[];
  drawing: string;
}

/**
 * Both sides are even, because libx264 cannot encode yuv420p video with an odd width or height.
 */
const width = 480;
const height = 854;
const slideSeconds = 4;
const fadeSeconds = 0.4;

const { red, ink, yellow, green, blue } = colours;

/**
 * Wraps a complete SVG document as a bitmap, so that its own viewBox does not matter inside the 96
 * × 96 area. The slide enlarges that area by 2.7 to about 259 pixels, so a picture drawn at 400
 * stays sharp.
 */
const picture = (name: string) => {
  const png = drawPng(findDrawing(name) ?? "", 400).toString("base64");
  return `<image width="96" height="96" href="data:image/png;base64,${png}"/>`;
};

const phone = (screen: string) =>
  `<rect x="22" y="2" width="52" height="92" rx="9" fill="${ink}"/><rect x="26" y="8" width="44" height="80" rx="5" fill="#FFF"/>${screen}`;

/**
 * Rows are 10 high and 14 apart, which leaves gaps of 4. Above a button, 56 is the last free
 * position: that row ends at 66, but one at 70 would reach into the button at 74.
 */
const row = (y: number, fill = "#ECEDF1") =>
  `<rect x="30" y="${y}" width="36" height="10" rx="3" fill="${fill}"/>`;
const button = (fill: string) => `<rect x="30" y="74" width="36" height="10" rx="4" fill="${fill}"/>`;

/**
 * Each key becomes part of an MP4's file name, and the slides play in the order of the list. Three
 * slides of 4 seconds make a video of 12 seconds.
 */
const videos: Record<string, Slide[]> = {
  user_manual_guide: [
    {
      title: "Chào bạn!",
      lines: ["Kestrel đưa công việc gọi điện", "đến tận tay bạn."],
      drawing: shapes.headset,
    },
    {
      title: "Trang chủ",
      lines: ["Số dư, kết quả trong tuần", "và khách cần gọi lại."],
      drawing: phone(
        `<rect x="30" y="14" width="36" height="20" rx="4" fill="${ink}"/>${row(40)}${row(54)}${row(68)}`,
      ),
    },
    {
      title: "Công việc",
      lines: ["Nhận việc mới và xem", "lời mời của công ty."],
      drawing: phone(`${row(14, yellow)}${row(28)}${row(42)}${row(56)}${button(red)}`),
    },
  ],
  job_subscrible_guide: [
    {
      title: "1. Chọn công việc",
      lines: ["Vào mục Công việc, rồi bấm", "chiếc cặp ở góc trên."],
      drawing: phone(`${row(14)}${row(28, yellow)}${row(42)}${row(56)}`),
    },
    {
      title: "2. Đọc kỹ",
      lines: ["Xem tiền mỗi cuộc gọi, mục tiêu", "và hướng dẫn."],
      drawing: phone(
        `${row(14)}${row(28)}<rect x="30" y="42" width="20" height="10" rx="3" fill="${green}"/>`,
      ),
    },
    {
      title: "3. Đăng ký",
      lines: ["Công ty duyệt xong, công việc", "hiện ở trang chủ."],
      drawing: phone(`${row(14)}${row(28)}${row(42)}${button(red)}`),
    },
  ],
  job_call_guide: [
    { title: "1. Chuẩn bị", lines: ["Chỗ yên tĩnh, tai nghe", "và mạng ổn định."], drawing: shapes.headset },
    {
      title: "2. Gọi",
      lines: ["Đọc kịch bản trước,", "rồi bấm nút gọi màu xanh."],
      drawing: phone(`${row(14)}${row(28)}${row(42)}${button(blue)}`),
    },
    {
      title: "3. Gửi kết quả",
      lines: ["Ghi lại nội dung ngay", "khi còn nhớ."],
      drawing: phone(`${row(14, green)}${row(28, green)}${row(42, green)}${button(blue)}`),
    },
  ],
  example_casting_video: [
    {
      title: "“Em chào anh chị,”",
      lines: ["“em tên là Thùy Linh,", "em 24 tuổi.”"],
      drawing: picture("avatar-1001"),
    },
    {
      title: "“Em từng bán hàng”",
      lines: ["“hai năm ở cửa hàng,", "mỗi ngày gặp nhiều khách.”"],
      drawing: picture("avatar-1001"),
    },
    {
      title: "“Em muốn làm ở đây”",
      lines: ["“vì em thích trò chuyện", "và chủ động được giờ giấc.”"],
      drawing: picture("avatar-1001"),
    },
  ],
};

/**
 * The texts go into the SVG unescaped, so an ampersand or a less-than sign in a title or line must
 * be written as an XML entity. Two lines get the baselines 664 and 700, below the title at 620.
 */
function drawSlide({ title, lines, drawing }: Slide): Buffer {
  const texts = lines.map(
    (line, index) => `<text x="240" y="${664 + index * 36}" font-size="25" font-weight="500">${line}</text>`,
  );
  return drawPng(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><rect width="${width}" height="${height}" fill="${colours.paper}"/><path d="M50 560V310a190 190 0 0 1 380 0v250Z" fill="${yellow}"/><g transform="translate(110 230) scale(2.7)">${drawing}</g><g font-family="Manrope" text-anchor="middle"><text x="240" y="620" font-size="36" font-weight="800">${title}</text>${texts.join("")}</g></svg>`,
    width,
  );
}

const folder = mkdtempSync(join(tmpdir(), "videos-"));
for (const [name, slides] of Object.entries(videos)) {
  // Files must be passed in slide order, because ffmpeg numbers its inputs from 0 and the filters
  // below address them by that number.
  const inputs = slides.flatMap((slide, index) => {
    const file = join(folder, `${name}-${index}.png`);
    writeFileSync(file, drawSlide(slide));
    // The loop option repeats the still picture without end, and the duration stops it after 4
    // seconds. Both must stand before the input that they apply to.
    return ["-loop", "1", "-t", String(slideSeconds), "-i", file];
  });
  // The first slide does not fade in and the last one does not fade out, because a player that is not playing shows the
  // first or the last frame. With a fade, that frame would be white.
  const fades = slides.map((_, index) => {
    const isLast = index === slides.length - 1;
    const fadeIn = index ? `,fade=in:d=${fadeSeconds}:c=white` : "";
    const fadeOut = isLast ? "" : `,fade=out:st=${slideSeconds - fadeSeconds}:d=${fadeSeconds}:c=white`;
    // With three slides, slide 0 becomes "[0]fps=15,fade=out:st=3.6:d=0.4:c=white[s0]". Slide 1
    // gets both fades, and slide 2 only fades in.
    return `[${index}]fps=15${fadeIn}${fadeOut}[s${index}]`;
  });
  // Three slides give "[s0][s1][s2]concat=n=3,format=yuv420p". The PNG colours have to be
  // converted, because the main profile of H.264 only supports 4:2:0 video.
  const joined = `${slides.map((_, index) => `[s${index}]`).join("")}concat=n=${slides.length},format=yuv420p`;
  const encoder = ["-c:v", "libx264", "-profile:v", "main", "-crf", "27", "-movflags", "+faststart"];
  // The videos folder must exist, because ffmpeg does not create it.
  const file = join(__dirname, "videos", `${name}_v2.mp4`);
  execFileSync("ffmpeg", [
    "-v",
    "error",
    "-y",
    ...inputs,
    "-filter_complex",
    [...fades, joined].join(";"),
    ...encoder,
    file,
  ]);
}
rmSync(folder, { recursive: true });

/*
 * Serves the HTML pages that live outside the JSON API, and the files of a web build. `pageRoutes`
 * wraps fixed Vietnamese texts in one common layout through `sendPage`. `siteRoutes` takes over
 * the application's not-found handler, so it sees just the requests that no route has matched. It
 * looks for a file first, falls back to `index.html`, and sends a compressed body where
 * `compressFile` supplies one.
 */
import { resolve } from "node:path";
import send from "@fastify/send";
import type { FastifyInstance, FastifyReply } from "fastify";
import { compressFile } from "../compression";
import { ErrorResponse } from "../ErrorResponse";

/**
 * `sendPage` inserts both fields into the markup as they stand, so `content` must be complete HTML
 * and `title` must be valid as HTML text.
 */
interface Page {
  title: string;
  content: string;
}

const information: Page = {
  title: "Làm việc cùng Kestrel",
  content: `
    <p>Kestrel kết nối tư vấn viên tự do với các công ty cần gọi điện cho khách hàng. Bạn tự chọn công việc, tự chọn giờ và gọi ở bất cứ đâu.</p>
    <h2>Ba bước để bắt đầu</h2>
    <ol><li>Gửi hồ sơ và một video giới thiệu ngắn.</li><li>Chờ duyệt, thường trong một ngày làm việc.</li><li>Nhận công việc và gọi khách đầu tiên.</li></ol>
    <h2>Thu nhập</h2>
    <p>Cuộc gọi đã nối máy được tính tiền sau khi bạn gửi kết quả. Nhiều công việc còn thưởng thêm cho cuộc gọi đạt mục tiêu.</p>`,
};

/**
 * The keys are the last part of the address: "meo-goi" is served at `/information/meo-goi`.
 */
const articles: Record<string, Page> = {
  "meo-goi": {
    title: "5 mẹo cho cuộc gọi đầu tiên",
    content:
      "<ol><li>Đọc to kịch bản một lần trước khi gọi.</li><li>Mỉm cười khi nói, khách nghe là biết.</li><li>Hỏi xong thì im lặng chờ khách trả lời.</li><li>Ghi chú ngay trong lúc gọi.</li><li>Khách từ chối cũng cảm ơn.</li></ol>",
  },
  "moi-ban": {
    title: "Rủ bạn bè cùng làm",
    content:
      "<p>Khi đăng ký, bạn bè nhập UID của bạn vào ô <b>Mã giới thiệu</b>. UID nằm ở cuối mục <b>Thêm</b>.</p>",
  },
  "bao-hiem": {
    title: "Mây Lành: bảng phí tóm tắt",
    content:
      "<table><tr><th>Gói</th><th>Phí một năm</th></tr><tr><td>An Tâm một người</td><td>1,200,000</td></tr><tr><td>An Tâm cả nhà</td><td>4,200,000</td></tr></table>",
  },
  "khach-vip": {
    title: "Khách đang có hợp đồng",
    content: "<p>Khách đã có một hợp đồng còn hiệu lực. Hỏi thăm trước rồi mới giới thiệu thêm gói khác.</p>",
  },
  "trac-nghiem": {
    title: "Trắc nghiệm trước khi nhận việc",
    content:
      "<p>Khách nói: “Tôi đang họp.” Bạn làm gì?</p><ul><li>Nói nhanh hơn</li><li>Xin hẹn giờ gọi lại</li><li>Tắt máy</li></ul>",
  },
};

const teamsPage: Page = {
  title: "Tính năng mới trên Kestrel: làm việc theo nhóm",
  content:
    "<p>Tạo nhóm tối đa mười người, cùng theo dõi exp và trò chuyện trong nhóm.</p><h2>Tham gia nhóm thế nào?</h2><p>Nhập mã nhóm mà trưởng nhóm gửi cho bạn.</p>",
};

const testPage: Page = {
  title: "Bài kiểm tra",
  content: "<p>Bài có mười câu hỏi về kịch bản của công việc. Công ty sẽ xem kết quả khi duyệt bạn.</p>",
};

/**
 * Goes inline into the head of each page, so a page needs no stylesheet request.
 */
const style =
  "body{font:17px/1.5 system-ui,sans-serif;max-width:640px;margin:0 auto;padding:24px 16px;color:#000}h1{font-size:28px;line-height:1.25}h2{font-size:20px}td,th{padding:8px 16px 8px 0;text-align:left}";

function sendPage(reply: FastifyReply, { title, content }: Page) {
  const head = `<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title><style>${style}</style>`;
  return reply
    .type("text/html; charset=utf-8")
    .send(
      `<!doctype html><html lang="vi"><head>${head}</head><body><h1>${title}</h1>${content}</body></html>`,
    );
}

export function pageRoutes(app: FastifyInstance) {
  app.get("/information", (_, reply) => sendPage(reply, information));

  app.get<{ Params: { name: string } }>("/information/:name", ({ params }, reply) => {
    const article = articles[params.name];
    if (!article) {
      throw new ErrorResponse({}, 404);
    }
    return sendPage(reply, article);
  });

  app.get("/team/tinh-nang-moi-tren-kestrel-dong-doi", (_, reply) => sendPage(reply, teamsPage));

  // The id is not looked at: each test shows the same page.
  app.get("/main/test/free/:id/take", (_, reply) => sendPage(reply, testPage));

  // Redirects to the address in `url`. A missing address, or one that does not begin with http or
  // https in upper or lower case, gives 404.
  app.get<{ Querystring: { url?: string } }>("/tools/https.php", ({ query }, reply) => {
    const url = query.url ?? "";
    if (!/^https?:\/\//i.test(url)) {
      throw new ErrorResponse({}, 404);
    }
    return reply.redirect(url);
  });
}

/** Serves an exported web build. Unknown paths return `index.html`: the application does its own routing. */
export function siteRoutes(app: FastifyInstance, site: string) {
  const root = resolve(site);
  app.setNotFoundHandler(async (request, reply) => {
    // Cuts off the query string, which is not part of a file's name: `/app.js?v=2` looks for
    // `/app.js`.
    const path = request.url.split("?")[0] ?? "/";
    // Without this check, a mistyped API path would receive `index.html` with status 200, and the
    // client would fail on parsing HTML instead of seeing an error.
    if (request.method !== "GET" || path.startsWith("/api/")) {
      return reply.status(404).send({ success: false });
    }
    // `send` does not write to the reply. It returns status, headers and stream, so a 404 can
    // still be exchanged for `index.html`.
    const file = await send(request.raw, path, { root });
    const sentFile = file.statusCode === 404 ? await send(request.raw, "/index.html", { root }) : file;
    reply.status(sentFile.statusCode).headers(sentFile.headers);
    // Only a complete file is compressed. Replies such as 304 (not modified) or 206 (a range) must
    // keep the body and headers that `send` has prepared.
    const compressed =
      sentFile.type === "file" && sentFile.statusCode === 200
        ? await compressFile(request, reply, sentFile.metadata.path)
        : null;
    if (!compressed) {
      return reply.send(sentFile.stream);
    }
    // The compressed body replaces this stream, which nobody will read now. Destroying it releases
    // the file.
    sentFile.stream.destroy();
    // The headers copied from `send` give the length of the uncompressed file, so the length must
    // be set again.
    return reply.header("Content-Length", compressed.length).send(compressed);
  });
}

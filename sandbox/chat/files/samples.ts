/*
 * Holds the catalogue of sample files that chats can contain, each with its metadata and a
 * function that produces its bytes. `createSampleMessage` needs only the metadata, so sending a
 * message generates nothing. The URL in that message leads to the download route, which calls
 * `getSampleContent`. This runs the function once and keeps the buffer for later requests.
 */
import { readFileSync, statSync } from "node:fs";
import { join } from "node:path";
import { drawPng } from "../../media/draw";
import { type Body, fileTypes } from "../protocol";
import { createArchive, createPdf, createSpreadsheet, createWordDocument } from "./documents";
import { drawScene, scenes, sketches } from "./scenes";
import { synthesizeVoice } from "./synthesizeVoice";

interface Sample {
  /**
   * One of `fileTypes`, sent as `type` in the message.
   */
  kind: number;
  mimeType: string;
  /** In bytes. Fixed here, because messages contain it before the file is generated. */
  length: number;
  /**
   * Width and height are set for pictures and the video, and stay undefined for other files.
   */
  width?: number;
  height?: number;
  /** Seconds. */
  duration?: number;
  /**
   * Should return exactly `length` bytes, so whoever changes the content has to adjust that number
   * as well.
   */
  generate: () => Buffer;
}

/**
 * The size of this file is read while the module loads, so a missing video already makes the
 * import fail.
 */
const videoPath = join(__dirname, "../../media/videos/example_casting_video_v2.mp4");

/**
 * The key becomes the file name, as in `doi-thong.png`. If a scene and a sketch had the same key,
 * the sketch would win.
 */
const pictures = Object.entries({ ...scenes, ...sketches }).map(([name, scene]): [string, Sample] => {
  const { width, height, length } = scene;
  const generate = () => drawPng(drawScene(scene), width);
  return [`${name}.png`, { kind: fileTypes.picture, mimeType: "image/png", length, width, height, generate }];
});

const voiceSample = (duration: number, pitch: number): Sample => ({
  kind: fileTypes.sound,
  mimeType: "audio/wav",
  length: 44 + duration * 32_000,
  duration,
  // The length above follows from this format: a 44-byte header and 16,000 samples of 2 bytes per
  // second. Four seconds give 128,044 bytes.
  generate: () => synthesizeVoice(duration, pitch),
});

const officeType = "application/vnd.openxmlformats-officedocument";

/** The files in the sample chats, by name. Each is generated at its first download. */
export const samples: Record<string, Sample> = {
  ...Object.fromEntries(pictures),
  "ghi-am-1.wav": voiceSample(4, 205),
  "ghi-am-2.wav": voiceSample(11, 130),
  "ghi-am-3.wav": voiceSample(27, 190),
  "chao-khach.mp4": {
    kind: fileTypes.video,
    mimeType: "video/mp4",
    length: statSync(videoPath).size,
    width: 480,
    height: 854,
    duration: 12,
    generate: () => readFileSync(videoPath),
  },
  "Bảng giá tháng này.pdf": {
    kind: fileTypes.pdf,
    mimeType: "application/pdf",
    length: 34_878,
    generate: () =>
      createPdf("Bảng giá tháng này", [
        "Gói An Tâm một người: 1,200,000 đồng một năm",
        "Gói An Tâm cả nhà: 4,200,000 đồng một năm",
        "Khách cũ được giảm một phần mười.",
        "Giá áp dụng đến hết tháng.",
      ]),
  },
  "Danh sách gọi lại.xlsx": {
    kind: fileTypes.spreadsheet,
    mimeType: `${officeType}.spreadsheetml.sheet`,
    length: 1_632,
    // The counts in the last column are numbers, so they become numeric cells, while the times
    // stay text.
    generate: () =>
      createSpreadsheet([
        ["Khách", "Hẹn lúc", "Số lần gọi"],
        ["Chị Hạnh", "9:00 thứ ba", 2],
        ["Anh Sơn", "14:30 thứ tư", 1],
        ["Cô Nhung", "19:00 thứ sáu", 3],
      ]),
  },
  "Kịch bản mới.docx": {
    kind: fileTypes.textDocument,
    mimeType: `${officeType}.wordprocessingml.document`,
    length: 1_029,
    generate: () =>
      createWordDocument([
        "Em chào anh chị, em gọi từ Mây Lành.",
        "Anh chị có tiện nói chuyện hai phút không ạ?",
        "Nếu khách bận: xin hẹn giờ gọi lại.",
      ]),
  },
  "ghi-chu.txt": {
    kind: fileTypes.text,
    mimeType: "text/plain; charset=utf-8",
    length: 86,
    // The length of 86 counts UTF-8 bytes, not characters: a letter such as "ổ" takes three.
    generate: () => Buffer.from("Khách thích gọi buổi sáng.\nNhớ hỏi thăm bé út trước khi vào việc.\n"),
  },
  "tai-lieu-dao-tao.zip": {
    kind: fileTypes.archive,
    mimeType: "application/zip",
    length: 293,
    generate: () =>
      createArchive({
        "buoi-1.txt": "Lắng nghe nhiều hơn nói.\n",
        "buoi-2.txt": "Hỏi câu mở, chờ khách trả lời.\n",
      }),
  },
};

/**
 * Entries stay until the process ends.
 */
const generatedFiles = new Map<string, Buffer>();

/**
 * Returns undefined for a name without a sample and stores nothing in that case.
 */
export function getSampleContent(name: string): Buffer | undefined {
  const content = generatedFiles.get(name) ?? samples[name]?.generate();
  if (content) {
    generatedFiles.set(name, content);
  }
  return content;
}

/**
 * `sample` stands where uploads have their id. The name is encoded because some names contain
 * spaces and Vietnamese letters.
 */
export const getSampleUrl = (name: string) => `sandbox://chat/files/sample/${encodeURIComponent(name)}`;

/** The body of a packet that sends a sample file. */
export function createSampleMessage(name: string): Body {
  // An unknown name gives a message with type 0 and length 0 instead of an error, so callers check
  // the name first if that matters.
  const { kind, length, width, height, duration } = samples[name] ?? { kind: 0, length: 0 };
  const url = getSampleUrl(name);
  return { fileName: name, fileLength: length, type: kind, url, width, height, duration };
}

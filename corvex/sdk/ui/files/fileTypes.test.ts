/*
 * Runs a table of MIME types through the detection and compares the numeric results. Besides one
 * or more rows for each known type, it pins down that case matters: `macroEnabled` gives 4, but
 * `macroenabled` gives 0, like an unlisted or undefined type.
 */
import { detectFileType } from "./fileTypes";

test.each([
  ["image/svg+xml", 1],
  ["audio/mp4", 2],
  ["video/quicktime", 3],
  ["application/vnd.ms-excel", 4],
  ["application/vnd.ms-excel.sheet.macroEnabled.12", 4],
  ["application/vnd.ms-excel.sheet.binary.macroEnabled.12", 4],
  ["application/vnd.ms-excel.sheet.macroenabled.12", 0],
  ["application/vnd.openxmlformats-officedocument.spreadsheetml.template", 4],
  ["application/msword", 5],
  ["application/vnd.openxmlformats-officedocument.wordprocessingml.document", 5],
  ["application/vnd.openxmlformats-officedocument.presentationml.slideshow", 6],
  ["application/pdf", 7],
  ["text/csv", 8],
  ["text/html", 9],
  ["application/zip", 10],
  ["application/x-apple-diskimage", 10],
  ["application/json", 0],
  [undefined, 0],
])("%s is a file of type %i", (mimeType, type) => {
  expect(detectFileType(mimeType)).toBe(type);
});

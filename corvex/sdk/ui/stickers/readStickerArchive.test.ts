/*
 * Builds small archives in memory with fflate and checks which of them `readStickerArchive`
 * accepts. Only pictures directly inside the named folder pass, and hidden files there are
 * dropped. One file elsewhere makes the whole archive fail, even beside a valid picture. The last
 * two tests damage a valid archive at byte level.
 */
import { strToU8, type Zippable, zipSync } from "fflate";
import { readStickerArchive } from "./readStickerArchive";

const content = strToU8("a picture");
const zip = (files: Zippable) => zipSync(files, { level: 0 });

test("the pictures of a pack are unpacked one by one, without hidden system files", () => {
  const archive = zip({
    "12/": strToU8(""),
    "12/002.png": content,
    "12/001.png": content,
    "12/.DS_Store": content,
  });
  const pictures = readStickerArchive(archive, "12");
  expect(pictures.map(({ name }) => name)).toEqual(["002.png", "001.png"]);
  expect(pictures[0]?.unpack()).toEqual(content);
});

test.each<[string, Zippable]>([
  ["a file outside the folder", { "12/001.png": content, "13/001.png": content }],
  ["a path that leaves the folder", { "12/../../001.png": content }],
  ["a path that leaves the folder with a backslash", { "12/..\\001.png": content }],
  ["a hidden file whose path leaves the folder", { "12/001.png": content, "12/../.png": content }],
  ["a file outside any folder", { "001.png": content }],
  ["a file that is no picture", { "12/001.png": content, "12/run.sh": content }],
  ["no files", { "12/": strToU8("") }],
])("an archive with %s is rejected", (_, files) => {
  expect(() => readStickerArchive(zip(files), "12")).toThrow();
});

test("an incomplete archive is rejected", () => {
  const archive = zip({ "12/001.png": content });
  // The end record of a ZIP file without a comment has 22 bytes, so cutting 30 removes it and part
  // of the directory.
  expect(() => readStickerArchive(archive.subarray(0, archive.length - 30), "12")).toThrow();
});

test("an archive that is too large when unpacked is rejected before unpacking", () => {
  const archive = zip({ "12/001.png": content });
  const view = new DataView(archive.buffer, archive.byteOffset);
  // Finds the little-endian signature of a directory entry. The bounds check comes first because
  // `getUint32` throws when fewer than four bytes remain.
  const isDirectoryEntry = (_: number, position: number) =>
    position + 4 <= archive.length && view.getUint32(position, true) === 0x02014b50;
  // Overwrites the uncompressed size in the file's entry of the central directory.
  view.setUint32(archive.findIndex(isDirectoryEntry) + 24, 100_000_001, true);
  expect(() => readStickerArchive(archive, "12")).toThrow("too large");
});

import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const folder = join(__dirname, "videos");

/** In bytes: the first entry of the film's table of sizes. */
function firstPictureSize(video: Buffer): number {
  return video.readUInt32BE(video.indexOf("stsz") + 16);
}

test.each(readdirSync(folder))("%s shows something before it is played", (name) => {
  // An empty page takes less than 1000 bytes.
  expect(firstPictureSize(readFileSync(join(folder, name)))).toBeGreaterThan(5000);
});

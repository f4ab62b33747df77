import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const folder = join(__dirname, "videos");

/** The size of the first frame in bytes, from the MP4's table of sample sizes (`stsz`). */
function readFirstFrameSize(video: Buffer): number {
  return video.readUInt32BE(video.indexOf("stsz") + 16);
}

test.each(readdirSync(folder))("the first frame of %s is not empty", (name) => {
  // An empty frame takes less than 1000 bytes.
  expect(readFirstFrameSize(readFileSync(join(folder, name)))).toBeGreaterThan(5000);
});

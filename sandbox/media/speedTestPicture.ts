import { randomBytes } from "node:crypto";

// A grey JPEG of 8 × 8 pixels.
const picture = Buffer.from(
  "/9j/4AAQSkZJRgABAgAAAQABAAD/2wBDAAg+Pkk+SVVVVVVVVWRdZGhoaGRkZGRoaGhwcHCDg4NwcHBoaHBwfHyDg4+Tj4eHg4eTk5ubm7q6srLZ2eD/////xABKAAEAAAAAAAAAAAAAAAAAAAAAAQEAAAAAAAAAAAAAAAAAAAAAEAEAAAAAAAAAAAAAAAAAAAAAEQEAAAAAAAAAAAAAAAAAAAAA/8AAEQgACAAIAwESAAISAAMSAP/aAAwDAQACEQMRAD8AAA//2Q==",
  "base64",
);
const headerLength = 20;
const pictureLength = 1_000_000;
const maxCommentLength = 65_533;

/** Creates a JPEG of one megabyte, filled with random comments that no proxy can compress. */
function createPicture(): Buffer {
  const parts = [picture.subarray(0, headerLength)];
  for (let remaining = pictureLength - picture.length; remaining > 0; ) {
    const length = Math.min(remaining - 4, maxCommentLength);
    const header = Buffer.from([0xff, 0xfe, 0, 0]);
    header.writeUInt16BE(length + 2, 2);
    parts.push(header, randomBytes(length));
    remaining -= length + 4;
  }
  return Buffer.concat([...parts, picture.subarray(headerLength)]);
}

export const speedTestPicture = createPicture();

import { randomBytes } from "node:crypto";

// The smallest grey picture: what follows its first marker, the start of the image.
const picture = Buffer.from(
  "/9j/2wBDAAMCAgICAgMCAgIDAwMDBAYEBAQEBAgGBgUGCQgKCgkICQkKDA8MCgsOCwkJDRENDg8QEBEQCgwSExIQEw8QEBD/yQALCAABAAEBAREA/8wABgAQEAX/2gAIAQEAAD8A0s8g/9k=",
  "base64",
);
const startOfImage = picture.subarray(0, 2);
const size = 1_000_000;
const longestComment = 65_533;

/** A picture of one megabyte; random comments fill it, so that nothing on the way can make it smaller. */
function createPicture(): Buffer {
  const parts = [startOfImage];
  for (let missing = size - picture.length; missing > 0; ) {
    const length = Math.min(missing - 4, longestComment);
    const header = Buffer.from([0xff, 0xfe, 0, 0]);
    header.writeUInt16BE(length + 2, 2);
    parts.push(header, randomBytes(length));
    missing -= length + 4;
  }
  return Buffer.concat([...parts, picture.subarray(2)]);
}

export const speedTestPicture = createPicture();

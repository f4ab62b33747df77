import { readFileSync } from "node:fs";
import { join } from "node:path";
import { MediaStreamTrack, RtpHeader, RtpPacket } from "werift";

const fileHeader = 32;
const frameHeader = 12;
const framesPerSecond = 12;
const clockRate = 90_000;
const largestPacket = 1100;

let frames: Buffer[] | undefined;

/** The pictures of the film, each compressed as VP8. */
function readFrames(): Buffer[] {
  const file = readFileSync(join(__dirname, "film.ivf"));
  const found: Buffer[] = [];
  for (let at = fileHeader; at < file.length; ) {
    const start = at + frameHeader;
    at = start + file.readUInt32LE(at);
    found.push(file.subarray(start, at));
  }
  return found;
}

/** What a colleague's camera shows, over and over. */
export class Film {
  readonly track = new MediaStreamTrack({ kind: "video" });
  private playing?: NodeJS.Timeout;
  private sequence = 0;

  play() {
    frames ??= readFrames();
    const pictures = frames;
    const startedAt = performance.now();
    let shown = 0;
    this.playing = setInterval(() => {
      for (const due = ((performance.now() - startedAt) / 1000) * framesPerSecond; shown < due; shown += 1) {
        this.show(pictures[shown % pictures.length] ?? Buffer.alloc(0), shown);
      }
    }, 1000 / framesPerSecond);
  }

  stop() {
    clearInterval(this.playing);
    this.track.stop();
  }

  private show(picture: Buffer, count: number) {
    for (let at = 0; at < picture.length; at += largestPacket) {
      const header = new RtpHeader({
        payloadType: 96,
        sequenceNumber: this.sequence & 0xffff,
        timestamp: Math.round((count * clockRate) / framesPerSecond),
        marker: at + largestPacket >= picture.length,
      });
      this.sequence += 1;
      // The first byte tells where a picture begins.
      const part = Buffer.concat([
        Buffer.from([at === 0 ? 0x10 : 0]),
        picture.subarray(at, at + largestPacket),
      ]);
      this.track.writeRtp(new RtpPacket(header, part));
    }
  }
}

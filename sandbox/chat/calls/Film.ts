/*
 * Streams a looping video into a WebRTC track. The first `play` reads the whole file into
 * `frames`, which all later films share. A timer then works out from the elapsed time which frames
 * are due, and `show` splits each into RTP packets.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { MediaStreamTrack, RtpHeader, RtpPacket } from "werift";

const fileHeader = 32;
const frameHeader = 12;
const framesPerSecond = 12;
const clockRate = 90_000;
const largestPacket = 1100;

let frames: Buffer[] | undefined;

/** Reads the VP8 frames of `film.ivf`. */
function readFrames(): Buffer[] {
  const file = readFileSync(join(__dirname, "film.ivf"));
  const found: Buffer[] = [];
  // Each frame header begins with the frame's length. A 500-byte frame with its header at 32
  // occupies bytes 44 to 543, and the next header is at 544.
  for (let at = fileHeader; at < file.length; ) {
    const start = at + frameHeader;
    at = start + file.readUInt32LE(at);
    found.push(file.subarray(start, at));
  }
  return found;
}

/** The video track of a simulated colleague. It plays `film.ivf` in a loop. */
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
      // Counting from the start time makes up for late timer ticks: at 500 ms, 6 frames are due,
      // however many ticks have run. `shown` keeps growing across loops, so timestamps go on
      // rising while the modulo restarts the film.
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
    // A 2500-byte frame becomes packets of 1100, 1100 and 300 bytes with one shared timestamp, and
    // only the last has the marker. The next frame's timestamp is 7500 higher. The sequence number
    // is a 16-bit field, so 65536 is sent as 0.
    for (let at = 0; at < picture.length; at += largestPacket) {
      const header = new RtpHeader({
        payloadType: 96,
        sequenceNumber: this.sequence & 0xffff,
        timestamp: Math.round((count * clockRate) / framesPerSecond),
        marker: at + largestPacket >= picture.length,
      });
      this.sequence += 1;
      // The first byte is the VP8 payload descriptor. It marks the packet in which a frame starts.
      const part = Buffer.concat([
        Buffer.from([at === 0 ? 0x10 : 0]),
        picture.subarray(at, at + largestPacket),
      ]);
      this.track.writeRtp(new RtpPacket(header, part));
    }
  }
}

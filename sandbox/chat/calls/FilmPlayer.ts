/*
 * Streams a looping VP8 film into a werift track as RTP packets. The frames are read from disk on
 * the first `play` and then shared by all players through the module variable `frames`, while each
 * player has its own timer and sequence number. `play` works out which frames are due, and
 * `sendFrame` splits each one into packets.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { MediaStreamTrack, RtpHeader, RtpPacket } from "werift";

const FILE_HEADER_BYTES = 32;
const FRAME_HEADER_BYTES = 12;
const framesPerSecond = 12;
const clockRate = 90_000;
const MAX_PAYLOAD_BYTES = 1100;

let frames: Buffer[] | undefined;

/** Reads the VP8 frames of `film.ivf`. */
function readFrames(): Buffer[] {
  const file = readFileSync(join(__dirname, "film.ivf"));
  const filmFrames: Buffer[] = [];
  for (let offset = FILE_HEADER_BYTES; offset < file.length; ) {
    const start = offset + FRAME_HEADER_BYTES;
    // The frame header starts with the frame's size. A header at 32 with size 500 gives start 44
    // and next offset 544.
    offset = start + file.readUInt32LE(offset);
    filmFrames.push(file.subarray(start, offset));
  }
  return filmFrames;
}

/** The video track of a simulated colleague. It plays `film.ivf` in a loop. */
export class FilmPlayer {
  readonly track = new MediaStreamTrack({ kind: "video" });
  private timer?: NodeJS.Timeout;
  private sequence = 0;

  play() {
    frames ??= readFrames();
    const pictures = frames;
    const startedAt = performance.now();
    let sentFrames = 0;
    this.timer = setInterval(() => {
      // Counts by elapsed time, so a late timer tick catches up: after 250 ms, frames 0, 1 and 2
      // have been sent.
      for (
        const dueFrames = ((performance.now() - startedAt) / 1000) * framesPerSecond;
        sentFrames < dueFrames;
        sentFrames += 1
      ) {
        // Only the picture index wraps. The frame number keeps growing, so timestamps still rise
        // when the film restarts.
        this.sendFrame(pictures[sentFrames % pictures.length] ?? Buffer.alloc(0), sentFrames);
      }
    }, 1000 / framesPerSecond);
  }

  stop() {
    clearInterval(this.timer);
    this.track.stop();
  }

  private sendFrame(frame: Buffer, frameNumber: number) {
    // A frame of 2500 bytes becomes payloads of 1100, 1100 and 300 bytes with one shared
    // timestamp. Only the last has the marker.
    for (let offset = 0; offset < frame.length; offset += MAX_PAYLOAD_BYTES) {
      const header = new RtpHeader({
        payloadType: 96,
        sequenceNumber: this.sequence & 0xffff,
        timestamp: Math.round((frameNumber * clockRate) / framesPerSecond),
        marker: offset + MAX_PAYLOAD_BYTES >= frame.length,
      });
      this.sequence += 1;
      // The first byte is the VP8 payload descriptor. It marks the packet in which a frame starts.
      const payload = Buffer.concat([
        Buffer.from([offset === 0 ? 0x10 : 0]),
        frame.subarray(offset, offset + MAX_PAYLOAD_BYTES),
      ]);
      this.track.writeRtp(new RtpPacket(header, payload));
    }
  }
}

import { md5 } from "@noble/hashes/legacy.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";

interface Size {
  width: number;
  height: number;
}

const pad = (value: number) => String(value).padStart(2, "0");

/** Formats file sizes and durations, scales pictures, extracts file names and computes MD5 hashes. */
export class FileConverter {
  /** Bytes as a short text, such as "1.2 MB". */
  readonly sizeAsString = (bytes: number): string => {
    const units = ["B", "kB", "MB", "GB"];
    let value = bytes;
    let unit = 0;
    // From 999.5 on, the value would be rounded to 1000, so the next unit is used.
    while (value >= 999.5 && unit < units.length - 1) {
      value /= 1000;
      unit += 1;
    }
    return `${unit > 0 && value < 10 ? Math.round(value * 10) / 10 : Math.round(value)} ${units[unit]}`;
  };

  /** Seconds as minutes and seconds, such as "01:05". */
  readonly timeAsString = (seconds: number): string => {
    const wholeSeconds = Math.max(0, Math.floor(seconds) || 0);
    return `${pad(Math.floor(wholeSeconds / 60))}:${pad(wholeSeconds % 60)}`;
  };

  /** Scales a picture down to fit the box and keeps its aspect ratio. Returns the box if the size is unknown. */
  readonly ajustImageSizes = (size: Partial<Size>, box: Size): Size => {
    const { width, height } = size;
    if (!width || !height) return box;
    const scale = Math.min(1, box.width / width, box.height / height);
    return { width: width * scale, height: height * scale };
  };

  readonly nameFromPath = (path: string): string => path.slice(path.lastIndexOf("/") + 1);

  readonly MD5 = (text: string): string => bytesToHex(md5(utf8ToBytes(text)));
}

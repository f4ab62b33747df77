/*
 * Reads the header and samples back from a tiny file at their byte offsets.
 */
import { encodeWav } from "./encodeWav";

test("a WAV file contains its length and all samples, clipped to the loudest value", () => {
  const file = new DataView(encodeWav(new Float32Array([0, 1, -2]), 22_050));
  const text = (offset: number) => String.fromCharCode(...new Uint8Array(file.buffer, offset, 4));
  expect([0, 8, 12, 36].map(text)).toEqual(["RIFF", "WAVE", "fmt ", "data"]);
  // Three samples take 6 bytes, so the lengths are 44 - 8 + 6 = 42 and 6; 22,050 samples take
  // 44,100 bytes per second.
  expect([4, 24, 28, 40].map((offset) => file.getUint32(offset, true))).toEqual([42, 22_050, 44_100, 6]);
  expect([44, 46, 48].map((offset) => file.getInt16(offset, true))).toEqual([0, 32_767, -32_767]);
  expect(file.byteLength).toBe(50);
});

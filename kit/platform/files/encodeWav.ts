/**
 * Writes a 44-byte header and then the samples into one buffer of the exact size. All numbers are
 * little-endian, as WAV requires, hence the `true` arguments.
 */
const headerLength = 44;
const bytesPerSample = 2;

/** Converts one channel of sound, with samples from -1 to 1, to a 16-bit WAV file. */
export function encodeWav(samples: Float32Array, sampleRate: number): ArrayBuffer {
  const length = samples.length * bytesPerSample;
  const file = new DataView(new ArrayBuffer(headerLength + length));
  const write = (offset: number, text: string) => {
    for (let position = 0; position < text.length; position += 1) {
      file.setUint8(offset + position, text.charCodeAt(position));
    }
  };
  write(0, "RIFF");
  // This length leaves out the first 8 bytes: the "RIFF" mark and the length itself.
  file.setUint32(4, headerLength - 8 + length, true);
  write(8, "WAVEfmt ");
  file.setUint32(16, 16, true);
  file.setUint16(20, 1, true);
  file.setUint16(22, 1, true);
  file.setUint32(24, sampleRate, true);
  file.setUint32(28, sampleRate * bytesPerSample, true);
  file.setUint16(32, bytesPerSample, true);
  file.setUint16(34, 8 * bytesPerSample, true);
  write(36, "data");
  file.setUint32(40, length, true);
  samples.forEach((sample, position) => {
    // Without clipping, louder samples would wrap around to the opposite sign. 0.5 becomes 16,383,
    // as the fraction is cut off.
    const clipped = Math.max(-1, Math.min(1, sample));
    file.setInt16(headerLength + position * bytesPerSample, clipped * 0x7fff, true);
  });
  return file.buffer as ArrayBuffer;
}

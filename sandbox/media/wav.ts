const headerLength = 44;

/** Creates a mono WAV file. 8-bit samples are unsigned, 16-bit samples are signed. */
export function createWavFile(samples: Buffer, sampleRate: number, bitsPerSample: 8 | 16): Buffer {
  const sampleLength = bitsPerSample / 8;
  const header = Buffer.alloc(headerLength);
  header.write("RIFF", 0);
  header.writeUInt32LE(headerLength - 8 + samples.length, 4);
  header.write("WAVEfmt ", 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20); // PCM
  header.writeUInt16LE(1, 22); // mono
  header.writeUInt32LE(sampleRate, 24);
  header.writeUInt32LE(sampleRate * sampleLength, 28);
  header.writeUInt16LE(sampleLength, 32);
  header.writeUInt16LE(bitsPerSample, 34);
  header.write("data", 36);
  header.writeUInt32LE(samples.length, 40);
  return Buffer.concat([header, samples]);
}

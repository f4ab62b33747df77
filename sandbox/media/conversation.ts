/** Creates the recordings of calls: two synthetic voices that take turns, in telephone quality. */
import { createWavFile } from "./wav";

const sampleRate = 8000;
const syllableSeconds = 0.22;

/** The pitch of each syllable in hertz; 0 is a pause. The agent's voice is low, the customer's is high. */
const pitches = [
  ...[165, 190, 175, 160, 0, 185, 170, 150, 0],
  ...[255, 240, 270, 0, 250, 230, 0, 0],
  ...[170, 155, 180, 165, 150, 0],
  ...[260, 235, 0, 245, 265, 240, 225, 0],
];

let passage: Buffer | undefined;

/** Synthesises seven seconds of conversation as unsigned 8-bit samples. Longer recordings repeat them. */
function synthesizePassage(): Buffer {
  const length = Math.round(syllableSeconds * sampleRate);
  return Buffer.from(
    pitches.flatMap((pitch) =>
      Array.from({ length }, (_, index) => {
        const volume = pitch && Math.sin((Math.PI * index) / length);
        const wave = (harmonic: number) =>
          Math.sin((2 * Math.PI * pitch * harmonic * index) / sampleRate) / harmonic;
        return 128 + Math.round(34 * volume * (wave(1) + wave(2) + wave(3)));
      }),
    ),
  );
}

/** Creates a WAV file of the given length. */
export function createConversation(seconds: number): Buffer {
  passage ??= synthesizePassage();
  return createWavFile(Buffer.alloc(Math.round(seconds * sampleRate), passage), sampleRate, 8);
}

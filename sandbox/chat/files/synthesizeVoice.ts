/*
 * Computes 16-bit mono samples one by one and wraps them in a WAV file, with no randomness, so
 * equal arguments give equal sound.
 */
import { createWavFile } from "../../media/wav";

const SAMPLE_RATE = 16_000;

/** Creates a WAV file with a voice that speaks no words: syllables of changing pitch, with pauses. */
export function synthesizeVoice(seconds: number, pitch: number): Buffer {
  const samples = Buffer.alloc(Math.round(seconds * SAMPLE_RATE) * 2);
  let phase = 0;
  for (let sampleIndex = 0; sampleIndex < samples.length / 2; sampleIndex += 1) {
    const time = sampleIndex / SAMPLE_RATE;
    const syllable = Math.floor(time / 0.22);
    const progress = (time % 0.22) / 0.22;
    // Of every nine syllables, the last two are silent: 1.54 seconds of voice, then 0.44 of pause.
    const isPause = syllable % 9 > 6;
    const frequency = pitch * (1 + 0.12 * Math.sin(syllable * 2.4) - 0.08 * progress);
    // Summed up step by step, so that the wave does not jump when the frequency changes between
    // syllables.
    phase += (2 * Math.PI * frequency) / SAMPLE_RATE;
    const wave = Math.sin(phase) + Math.sin(2 * phase) / 2 + Math.sin(3 * phase) / 4;
    const volume = isPause ? 0 : Math.sin(progress * Math.PI) ** 0.7;
    // The wave stays within 1.75, so values reach at most 12,250 and fit into 16 bits.
    samples.writeInt16LE(Math.round(7000 * volume * wave), sampleIndex * 2);
  }
  return createWavFile(samples, SAMPLE_RATE, 16);
}

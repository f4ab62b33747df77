import { wavFile } from "../../media/wav";

const rate = 16_000;

/** Creates a WAV file with a voice that speaks no words: syllables of changing pitch, with pauses. */
export function speak(seconds: number, pitch: number): Buffer {
  const samples = Buffer.alloc(Math.round(seconds * rate) * 2);
  let phase = 0;
  for (let at = 0; at < samples.length / 2; at += 1) {
    const time = at / rate;
    const syllable = Math.floor(time / 0.22);
    const place = (time % 0.22) / 0.22;
    const isBreath = syllable % 9 > 6;
    const height = pitch * (1 + 0.12 * Math.sin(syllable * 2.4) - 0.08 * place);
    phase += (2 * Math.PI * height) / rate;
    const wave = Math.sin(phase) + Math.sin(2 * phase) / 2 + Math.sin(3 * phase) / 4;
    const swell = isBreath ? 0 : Math.sin(place * Math.PI) ** 0.7;
    samples.writeInt16LE(Math.round(7000 * swell * wave), at * 2);
  }
  return wavFile(samples, rate, 16);
}

/**
 * Generates the call tones, as used in Viet Nam and Europe. The format is 8 kHz mono WAV with 8 bits, which all phones
 * and browsers can play, and loop without a gap.
 *
 * A tone for the end of a call plays once. It lasts 2 s, as long as the screen shows how the call ended. A ringing tone
 * is one period of ringing and loops. All tones end with silence: ringing tones loop cleanly, and the others may be
 * stopped a little early.
 *
 * Usage: npm run sounds
 */
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { createWavFile } from "../sandbox/media/wav";

type Note = { hertz: number; seconds: number; peak?: number };

const sampleRate = 8000;
const rampSeconds = 0.006;
const usualPeak = 0.35;

const tone = (seconds: number): Note => ({ hertz: 425, seconds });
const pause = (seconds: number): Note => ({ hertz: 0, seconds });
const repeat = (times: number, notes: Note[]) => Array.from({ length: times }, () => notes).flat();

const busy = repeat(2, [tone(0.5), pause(0.5)]);

const sounds: Record<string, Note[]> = {
  // The ringtone of an incoming call.
  ringing_on: [
    ...repeat(10, [
      { hertz: 1000, seconds: 0.05 },
      { hertz: 1250, seconds: 0.05 },
    ]),
    pause(2),
  ],
  // The ringback tone, which plays for the caller while the other phone rings.
  ringing_out: [tone(1), pause(4)],
  call_busy: busy,
  call_rejected: busy,
  call_end: [...repeat(3, [tone(0.2), pause(0.2)]), pause(0.8)],
  // The pitch falls, so that this tone is not mistaken for ringing.
  call_not_answer: [tone(0.4), pause(0.1), { hertz: 340, seconds: 0.6 }, pause(0.9)],
  // High notes sound louder, so they have a lower peak.
  call_error: [...[950, 1400, 1800].map((hertz) => ({ hertz, seconds: 0.33, peak: 0.26 })), pause(1.01)],
};

function playNote({ hertz, seconds, peak = usualPeak }: Note): number[] {
  const length = Math.round(seconds * sampleRate);
  return Array.from({ length }, (_, index) => {
    const fromEdge = Math.min(index, length - 1 - index) / (rampSeconds * sampleRate);
    const ramp = fromEdge < 1 ? (1 - Math.cos(Math.PI * fromEdge)) / 2 : 1;
    return peak * ramp * Math.sin((2 * Math.PI * hertz * index) / sampleRate);
  });
}

const toWav = (samples: number[]) =>
  createWavFile(Buffer.from(samples.map((sample) => 128 + Math.round(sample * 127))), sampleRate, 8);

const shared = ["ringing_on", "call_rejected", "call_end", "call_error"];
const folders = {
  "../src/static/audio": [...shared, "call_not_answer"],
  "../corvex/sdk/static/audio": [...shared, "ringing_out", "call_busy"],
};
for (const [folder, names] of Object.entries(folders)) {
  const target = join(__dirname, folder);
  mkdirSync(target, { recursive: true });
  for (const name of names)
    writeFileSync(join(target, `${name}.wav`), toWav(sounds[name]?.flatMap(playNote) ?? []));
}

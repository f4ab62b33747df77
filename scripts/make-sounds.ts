/**
 * Makes the call sounds: the tones a telephone gives in Viet Nam and Europe, as 8 kHz mono WAV of 8 bits, which
 * sounds like a telephone line, and which every phone and browser plays and repeats without a gap.
 *
 * Each lasts as long as a screen shows how a call ended (2 s), or one full period of ringing, and ends in
 * silence, so that it repeats cleanly and can be cut off anywhere after its last note.
 */
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { wavFile } from "../sandbox/media/wav";

type Note = { hertz: number; seconds: number; peak?: number };

const rate = 8000;
const rampSeconds = 0.006;
const usualPeak = 0.35;

const tone = (seconds: number): Note => ({ hertz: 425, seconds });
const pause = (seconds: number): Note => ({ hertz: 0, seconds });
const repeat = (times: number, notes: Note[]) => Array.from({ length: times }, () => notes).flat();

const busy = repeat(2, [tone(0.5), pause(0.5)]);

const sounds: Record<string, Note[]> = {
  // The agent's own phone rings.
  ringing_on: [
    ...repeat(10, [
      { hertz: 1000, seconds: 0.05 },
      { hertz: 1250, seconds: 0.05 },
    ]),
    pause(2),
  ],
  // The other side's phone rings.
  ringing_out: [tone(1), pause(4)],
  call_busy: busy,
  call_rejected: busy,
  call_end: [...repeat(3, [tone(0.2), pause(0.2)]), pause(0.8)],
  // Falls, so that it is not taken for one more ring.
  call_not_answer: [tone(0.4), pause(0.1), { hertz: 340, seconds: 0.6 }, pause(0.9)],
  // The ear takes high notes for louder.
  call_error: [...[950, 1400, 1800].map((hertz) => ({ hertz, seconds: 0.33, peak: 0.26 })), pause(1.01)],
};

function playNote({ hertz, seconds, peak = usualPeak }: Note): number[] {
  const length = Math.round(seconds * rate);
  return Array.from({ length }, (_, index) => {
    const fromEdge = Math.min(index, length - 1 - index) / (rampSeconds * rate);
    const ramp = fromEdge < 1 ? (1 - Math.cos(Math.PI * fromEdge)) / 2 : 1;
    return peak * ramp * Math.sin((2 * Math.PI * hertz * index) / rate);
  });
}

const toWav = (samples: number[]) =>
  wavFile(Buffer.from(samples.map((sample) => 128 + Math.round(sample * 127))), rate, 8);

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

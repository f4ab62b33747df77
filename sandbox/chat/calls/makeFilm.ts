/**
 * Regenerates `film.ivf`, which simulated colleagues send in video calls. Needs ffmpeg on the path:
 * `npx tsx sandbox/chat/calls/makeFilm.ts`
 */
import { execFileSync } from "node:child_process";
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { drawPng } from "../../media/draw";
import { colours, findDrawing } from "../../media/pictures";

const frameCount = 24;
const framesPerSecond = 12;
const width = 360;

/** Draws one frame: a colleague in front of a window, who nods and speaks. */
function drawFrame(frame: number): Buffer {
  const angle = (frame / frameCount) * 2 * Math.PI;
  const person = (findDrawing("avatar-1108") ?? "")
    .replace(/^<svg[^>]*>|<\/svg>$/g, "")
    .replace(/<rect[^>]*\/>/, "");
  const mouthHeight = 1 + 1.5 * Math.abs(Math.sin(angle * 3));
  const face = `<g fill="#000"><circle cx="32" cy="33" r="1.4"/><circle cx="43" cy="33" r="1.4"/></g><ellipse cx="37.5" cy="42" rx="3.4" ry="${mouthHeight}" fill="#8C2F1D"/>`;
  return drawPng(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 72 96"><rect width="72" height="96" fill="#CDE3D3"/><rect x="44" y="6" width="24" height="34" fill="#FFF"/><path d="M56 6v34M44 23h24" stroke="#CDE3D3" stroke-width="1.5"/><g transform="translate(${1.5 * Math.sin(angle)} ${24 + Math.sin(angle * 2)})">${person}${face}</g><rect y="90" width="72" height="6" fill="${colours.grey}"/></svg>`,
    width,
  );
}

const folder = mkdtempSync(join(tmpdir(), "film-"));
for (let frame = 0; frame < frameCount; frame += 1) {
  writeFileSync(join(folder, `${String(frame).padStart(2, "0")}.png`), drawFrame(frame));
}
// A key frame every half second, so that viewers who join late soon see a picture.
const encoder = ["-c:v", "libvpx", "-b:v", "300k", "-g", "6", "-keyint_min", "6", "-auto-alt-ref", "0"];
execFileSync("ffmpeg", [
  ...["-v", "error", "-y", "-framerate", String(framesPerSecond), "-i", join(folder, "%02d.png")],
  ...["-pix_fmt", "yuv420p", ...encoder, join(__dirname, "film.ivf")],
]);
rmSync(folder, { recursive: true });

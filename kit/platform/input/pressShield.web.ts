/*
 * Lays a transparent element over the page for a short time, so that presses land on it instead of
 * the content.
 */
import { doublePress, type ShieldedProps, type ShieldPresses } from "./pressShieldTypes";

const shield = document.createElement("div");
Object.assign(shield.style, { position: "fixed", inset: 0, zIndex: 1000 });
// A press on the shield must not move the focus.
shield.addEventListener("mousedown", (event) => event.preventDefault());

let timer: ReturnType<typeof setTimeout> | undefined;

export const shieldPresses: ShieldPresses = () => {
  // Appending the same element again only moves it, so shields never pile up.
  document.body.append(shield);
  // Without this, the timer of an earlier call would end the new period too soon.
  clearTimeout(timer);
  timer = setTimeout(() => shield.remove(), doublePress);
};

export const shieldedProps: ShieldedProps = {};

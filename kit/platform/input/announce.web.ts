import type { Announce } from "./announceTypes";

/** Milliseconds until the text is removed, so that screen readers do not find it later while reading the page. */
const REMOVE_DELAY_MS = 5000;

/** A live region: screen readers announce its changes. It must exist before the first change. */
const liveRegion = document.createElement("div");
liveRegion.setAttribute("role", "status");
Object.assign(liveRegion.style, {
  position: "fixed",
  width: "1px",
  height: "1px",
  overflow: "hidden",
  opacity: "0",
});
document.body.append(liveRegion);

let removeTimer: ReturnType<typeof setTimeout> | undefined;

export const announce: Announce = (text) => {
  liveRegion.textContent = text;
  clearTimeout(removeTimer);
  removeTimer = setTimeout(() => {
    liveRegion.textContent = "";
  }, REMOVE_DELAY_MS);
};

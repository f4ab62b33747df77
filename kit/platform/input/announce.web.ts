import type { Announce } from "./announceTypes";

/** Milliseconds until the text is removed, so that screen readers do not find it later while reading the page. */
const shown = 5000;

/** A live region: screen readers announce its changes. It must exist before the first change. */
const spoken = document.createElement("div");
spoken.setAttribute("role", "status");
Object.assign(spoken.style, {
  position: "fixed",
  width: "1px",
  height: "1px",
  overflow: "hidden",
  opacity: "0",
});
document.body.append(spoken);

let end: ReturnType<typeof setTimeout> | undefined;

export const announce: Announce = (text) => {
  spoken.textContent = text;
  clearTimeout(end);
  end = setTimeout(() => {
    spoken.textContent = "";
  }, shown);
};

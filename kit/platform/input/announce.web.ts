import type { Announce } from "./announceTypes";

/** Milliseconds after which nobody finds the text any more who reads through the page. */
const shown = 5000;

/** Screen readers say what changes in it; it must lie there before. */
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

import type { Announce } from "./announceTypes";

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

export const announce: Announce = (text) => {
  spoken.textContent = text;
};

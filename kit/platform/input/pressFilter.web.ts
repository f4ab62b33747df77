import { DOUBLE_PRESS_MS, type IgnoreDoublePress, type PressFilterProps } from "./pressFilterTypes";

/** Covers the whole page while presses are ignored. */
const overlay = document.createElement("div");
Object.assign(overlay.style, { position: "fixed", inset: 0, zIndex: 1000 });
// A press on the overlay must not move the focus.
overlay.addEventListener("mousedown", (event) => event.preventDefault());

let timer: ReturnType<typeof setTimeout> | undefined;

export const ignoreDoublePress: IgnoreDoublePress = () => {
  document.body.append(overlay);
  clearTimeout(timer);
  timer = setTimeout(() => overlay.remove(), DOUBLE_PRESS_MS);
};

export const pressFilterProps: PressFilterProps = {};

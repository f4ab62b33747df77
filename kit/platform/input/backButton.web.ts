import type { ListenToBackButton } from "./backButtonTypes";

const guard = "back-button-guard";

/** An entry of our own on top of the page's history: a back press reaches the application instead of leaving it. */
const holdPage = () => {
  if (window.history.state !== guard) window.history.pushState(guard, "");
};

let isListening = false;

/** Escape and the browser's own back button take the part of a phone's back button. */
export const listenToBackButton: ListenToBackButton = (onPressed) => {
  if (isListening) return;
  isListening = true;
  holdPage();
  window.addEventListener("popstate", ({ state }) => {
    if (state === guard) return;
    if (onPressed()) holdPage();
    else window.history.back();
  });
  // Where no page lies before this one, the browser stays, and the agent may go on.
  window.addEventListener("click", holdPage, true);
  // Text fields keep their keys to themselves: it must be heard before them.
  window.addEventListener(
    "keydown",
    ({ key, repeat, isComposing }) => {
      if (key === "Escape" && !repeat && !isComposing) onPressed();
    },
    true,
  );
};

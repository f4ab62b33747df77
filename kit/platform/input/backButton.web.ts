import type { ListenToBackButton } from "./backButtonTypes";

const guard = "back-button-guard";

/** Adds an entry to the browser history, so that going back reaches the application instead of leaving the page. */
const holdPage = () => {
  if (window.history.state !== guard) window.history.pushState(guard, "");
};

let isListening = false;

/** The browser's back button and Escape act as the back button of a phone. */
export const listenToBackButton: ListenToBackButton = (onPressed) => {
  if (isListening) return;
  isListening = true;
  holdPage();
  window.addEventListener("popstate", ({ state }) => {
    if (state === guard) return;
    if (onPressed()) holdPage();
    else window.history.back();
  });
  // Without an earlier page in the history, the browser stays on this one, which needs the entry again.
  window.addEventListener("click", holdPage, true);
  // In the capture phase, since text fields stop the propagation of their key events.
  window.addEventListener(
    "keydown",
    ({ key, repeat, isComposing }) => {
      if (key === "Escape" && !repeat && !isComposing) onPressed();
    },
    true,
  );
};

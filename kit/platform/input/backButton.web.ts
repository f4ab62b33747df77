import type { ListenToBackButton } from "./backButtonTypes";

const guardState = "back-button-guard";

/** Adds an entry to the browser history, so that going back reaches the application instead of leaving the page. */
const addHistoryEntry = () => {
  if (window.history.state !== guardState) window.history.pushState(guardState, "");
};

let isListening = false;

/** The browser's back button and Escape act as the back button of a phone. */
export const listenToBackButton: ListenToBackButton = (onPressed) => {
  if (isListening) return;
  isListening = true;
  addHistoryEntry();
  window.addEventListener("popstate", ({ state }) => {
    if (state === guardState) return;
    if (onPressed()) addHistoryEntry();
    else window.history.back();
  });
  // If there is no earlier page, `history.back()` does nothing: the page stays open, but the added entry is gone. The
  // next click adds it again.
  window.addEventListener("click", addHistoryEntry, true);
  // In the capture phase, since text fields stop the propagation of their key events.
  window.addEventListener(
    "keydown",
    ({ key, repeat, isComposing }) => {
      if (key === "Escape" && !repeat && !isComposing) onPressed();
    },
    true,
  );
};

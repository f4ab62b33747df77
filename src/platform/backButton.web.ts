import type { BackButtonHandler } from "./backButton";

/**
 * In the browser Escape and the browser's own back button take the part of a phone's back button.
 * One history entry of our own lies on top of the page, so that a back press reaches the handlers
 * instead of leaving; when nobody consumes it, the page is left.
 */
const handlers: BackButtonHandler[] = [];
const guard = "back-button-guard";

const askHandlers = () => [...handlers].reverse().some((handler) => handler());

const holdPage = () => {
  if (window.history.state !== guard) window.history.pushState(guard, "");
};

let listening = false;

const listen = () => {
  if (listening) return;
  listening = true;
  holdPage();
  window.addEventListener("popstate", () => {
    if (askHandlers()) holdPage();
    else window.history.back();
  });
  window.addEventListener("keydown", (event) => {
    if (event.key === "Escape" && !event.defaultPrevented && !event.isComposing) askHandlers();
  });
};

export const addBackButtonHandler = (handler: BackButtonHandler): (() => void) => {
  listen();
  handlers.push(handler);
  return () => {
    const index = handlers.indexOf(handler);
    if (index >= 0) handlers.splice(index, 1);
  };
};

import type { LayerFocus } from "./layerFocusTypes";
import { doublePress } from "./pressShieldTypes";

/** The element to focus after the last layer has closed, until that is done. */
let waiting: HTMLElement | null = null;
/** The title of the visible screen. */
let title: HTMLElement | null = null;

const focused = () => document.activeElement as HTMLElement | null;

/** Whether no element has the focus, or only a hidden or inert one. */
const isLost = () => {
  const element = focused();
  return (
    !element ||
    element === document.body ||
    element.getClientRects().length === 0 ||
    element.closest("[inert]") !== null
  );
};

/** Focuses without an outline: the element is not interactive, only the start for the Tab key. */
const focusQuietly = (element: HTMLElement) => {
  element.tabIndex = -1;
  element.style.outline = "none";
  element.focus({ preventScroll: true });
};

export const layerFocus: LayerFocus = {
  leave() {
    // If a button closes one layer and opens the next, it will be unmounted. Then the focus returns below both layers.
    const covered = waiting ?? focused();
    waiting = null;
    // Otherwise, Enter would press the covered button again.
    focused()?.blur();
    return () => {
      waiting = covered;
      // Delayed, so that the second press of a double press on Enter has no effect.
      setTimeout(() => {
        if (waiting !== covered) return;
        waiting = null;
        if (isLost() || focused()?.tabIndex === -1) covered?.focus({ preventScroll: true });
        if (isLost() && title) focusQuietly(title);
      }, doublePress);
    };
  },

  take(layer) {
    const element = layer as unknown as HTMLElement;
    if (!element.contains(focused())) focusQuietly(element);
  },

  start(screenTitle) {
    title = screenTitle as unknown as HTMLElement;
    if (isLost()) focusQuietly(title);
  },
};

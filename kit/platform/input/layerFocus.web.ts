import type { LayerFocus } from "./layerFocusTypes";
import { doublePress } from "./pressShieldTypes";

/** What the last layer had covered, until it gets the focus back. */
let waiting: HTMLElement | null = null;
/** The title of the screen that shows. */
let title: HTMLElement | null = null;

const focused = () => document.activeElement as HTMLElement | null;

/** The focus is nowhere, or on something that no longer shows. */
const isLost = () => {
  const element = focused();
  return (
    !element ||
    element === document.body ||
    element.getClientRects().length === 0 ||
    element.closest("[inert]") !== null
  );
};

/** Without a frame: the agent cannot do anything with it, only go on from there. */
const focusQuietly = (element: HTMLElement) => {
  element.tabIndex = -1;
  element.style.outline = "none";
  element.focus({ preventScroll: true });
};

export const layerFocus: LayerFocus = {
  leave() {
    // A choice that closes one layer and opens the next will be gone when that one closes.
    const covered = waiting ?? focused();
    waiting = null;
    // Enter would press the covered button again.
    focused()?.blur();
    return () => {
      waiting = covered;
      // Not before the second press of a double press on Enter has come and gone.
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

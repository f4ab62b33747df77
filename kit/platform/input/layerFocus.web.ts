import type { LayerFocus } from "./layerFocusTypes";
import { doublePress } from "./pressShieldTypes";

/** What the last layer had covered, until it gets the focus back. */
let waiting: HTMLElement | null = null;

const focused = () => document.activeElement as HTMLElement | null;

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
        const isTaken = focused() !== document.body && focused()?.tabIndex !== -1;
        if (!isTaken) covered?.focus({ preventScroll: true });
      }, doublePress);
    };
  },

  take(layer) {
    const element = layer as unknown as HTMLElement;
    if (element.contains(focused())) return;
    element.tabIndex = -1;
    element.style.outline = "none";
    element.focus({ preventScroll: true });
  },
};

import type { LayerFocus } from "./layerFocusTypes";
import { DOUBLE_PRESS_MS } from "./pressFilterTypes";

/** The element that gets the focus shortly after a layer has closed. null if no focus change is pending. */
let elementToFocus: HTMLElement | null = null;
/** The title of the visible screen. */
let currentTitle: HTMLElement | null = null;

const getFocused = () => document.activeElement as HTMLElement | null;

/** Whether no element has the focus, or only a hidden or inert one. */
const isFocusLost = () => {
  const element = getFocused();
  return (
    !element ||
    element === document.body ||
    element.getClientRects().length === 0 ||
    element.closest("[inert]") !== null
  );
};

/** Focuses without an outline: the element is not interactive, only the start for the Tab key. */
const focusWithoutOutline = (element: HTMLElement) => {
  element.tabIndex = -1;
  element.style.outline = "none";
  element.focus({ preventScroll: true });
};

export const layerFocus: LayerFocus = {
  suspend() {
    // A button may close its layer and open the next one. That button is then unmounted, so after the second layer the
    // focus returns to the element below both layers.
    const previousElement = elementToFocus ?? getFocused();
    elementToFocus = null;
    // Removes the focus from the covered button, because Enter would press it again.
    getFocused()?.blur();
    return () => {
      elementToFocus = previousElement;
      // Delayed, so that the second press of a double press on Enter has no effect.
      setTimeout(() => {
        if (elementToFocus !== previousElement) return;
        elementToFocus = null;
        if (isFocusLost() || getFocused()?.tabIndex === -1) previousElement?.focus({ preventScroll: true });
        if (isFocusLost() && currentTitle) focusWithoutOutline(currentTitle);
      }, DOUBLE_PRESS_MS);
    };
  },

  moveInto(layer) {
    const element = layer as unknown as HTMLElement;
    if (!element.contains(getFocused())) focusWithoutOutline(element);
  },

  startAt(screenTitle) {
    currentTitle = screenTitle as unknown as HTMLElement;
    if (isFocusLost()) focusWithoutOutline(currentTitle);
  },
};

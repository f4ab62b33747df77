import { AccessibilityInfo, type HostInstance, Keyboard } from "react-native";
import type { LayerFocus } from "./layerFocusTypes";

export const layerFocus: LayerFocus = {
  leave() {
    // The keyboard would lie over a sheet.
    Keyboard.dismiss();
    // Only the phone knows where its screen reader was, and goes back there by itself.
    return () => {};
  },

  take(layer) {
    AccessibilityInfo.sendAccessibilityEvent(layer, "focus");
  },

  start(title) {
    AccessibilityInfo.sendAccessibilityEvent(title as unknown as HostInstance, "focus");
  },
};

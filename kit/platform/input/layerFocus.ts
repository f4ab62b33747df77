import { AccessibilityInfo, type HostInstance, Keyboard } from "react-native";
import type { LayerFocus } from "./layerFocusTypes";

export const layerFocus: LayerFocus = {
  leave() {
    // The keyboard would cover a sheet.
    Keyboard.dismiss();
    // Phones restore the focus of the screen reader by themselves.
    return () => {};
  },

  take(layer) {
    AccessibilityInfo.sendAccessibilityEvent(layer, "focus");
  },

  start(title) {
    AccessibilityInfo.sendAccessibilityEvent(title as unknown as HostInstance, "focus");
  },
};

import { AccessibilityInfo, type HostInstance, Keyboard } from "react-native";
import type { LayerFocus } from "./layerFocusTypes";

export const layerFocus: LayerFocus = {
  suspend() {
    // The keyboard would cover a sheet.
    Keyboard.dismiss();
    // Phones restore the focus of the screen reader by themselves.
    return () => {};
  },

  moveInto(layer) {
    AccessibilityInfo.sendAccessibilityEvent(layer, "focus");
  },

  startAt(title) {
    AccessibilityInfo.sendAccessibilityEvent(title as unknown as HostInstance, "focus");
  },
};

import { layerFocus } from "kit/platform/input/layerFocus";
import { useEffect, useRef } from "react";
import type { View } from "react-native";

/** Returns the ref for a box. The focus moves into the box when it opens, and back when it closes. */
export function useBoxFocus() {
  const box = useRef<View>(null);
  useEffect(() => {
    const restoreFocus = layerFocus.suspend();
    if (box.current) layerFocus.moveInto(box.current);
    return restoreFocus;
  }, []);
  return box;
}

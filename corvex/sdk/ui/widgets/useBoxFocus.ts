import { layerFocus } from "kit/platform/input/layerFocus";
import { useEffect, useRef } from "react";
import type { View } from "react-native";

/** For the view of a box that opens below a button: the keyboard goes on in it, and at the button once it closes. */
export function useBoxFocus() {
  const box = useRef<View>(null);
  useEffect(() => {
    const giveBack = layerFocus.leave();
    if (box.current) layerFocus.take(box.current);
    return giveBack;
  }, []);
  return box;
}

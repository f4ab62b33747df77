import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useRef } from "react";
import { openCalls, pressMoment, useShown } from "../layers/places";

/**
 * For what opens only once it is ready. To be called when it is asked for: what that answers tells later whether
 * the user still looks at the screen that asked, and not at another one or at a call or chat that has come.
 */
export function useAskedHere() {
  const navigation = useContext(NavigationContext);
  const isShown = useShown();
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = isShown;
    return () => {
      isHere.current = false;
    };
  }, [isShown]);
  return () => {
    const asked = pressMoment();
    return () => isHere.current && navigation?.isFocused() !== false && !openCalls.hasComeSince(asked);
  };
}

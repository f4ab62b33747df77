import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useRef } from "react";
import { isCoveredSince, pressMoment } from "../layers/places";

/**
 * For what opens only once it is ready. To be called when it is asked for: what that answers tells later whether
 * the user still looks at the screen that asked, and not at another one or at a call or chat that has come.
 */
export function useAskedHere() {
  const navigation = useContext(NavigationContext);
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return () => {
    const asked = pressMoment();
    return () => isMounted.current && navigation?.isFocused() !== false && !isCoveredSince(asked);
  };
}

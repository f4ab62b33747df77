import { NavigationContext } from "@react-navigation/native";
import { useContext } from "react";
import { nextMoment, openCalls } from "../layers/places";

/**
 * For what opens only once it is ready. To be called when it is asked for: what that answers tells later whether
 * the user still looks at the screen that asked, and not at another one or at a call that has come.
 */
export function useAskedHere() {
  const navigation = useContext(NavigationContext);
  return () => {
    const asked = nextMoment();
    return () => navigation?.isFocused() !== false && !openCalls.hasComeSince(asked);
  };
}

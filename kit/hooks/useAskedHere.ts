import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useRef } from "react";
import { openCalls, pressMoment, useShown } from "../layers/places";

/**
 * For content that opens after a delay, such as a map that needs the position first. Call the returned function
 * when the user requests it. That returns a second function, which reports later whether the same screen is still
 * visible: the user has not left it, and no call or chat covers it.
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

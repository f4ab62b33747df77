import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useRef } from "react";
import { openCalls, pressMoment, useShown } from "../layers/places";

/**
 * Prevents content that opens after a delay, such as a map that needs the position first, from opening on top of
 * another screen. Call the returned function when the user requests the content. It returns a second function, to be
 * called before the content opens: whether the same screen is visible, neither left nor covered by a call or chat.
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

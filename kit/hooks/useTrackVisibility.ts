import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useRef } from "react";
import { getPressNumber, openCalls, useIsShown } from "../layers/stackingOrder";

/**
 * Prevents content that opens after a delay, such as a map that needs the position first, from opening on top of
 * another screen. Call the returned function when the user requests the content. It returns a second function, to be
 * called before the content opens: whether the same screen is visible, neither left nor covered by a call or chat.
 */
export function useTrackVisibility() {
  const navigation = useContext(NavigationContext);
  const isShown = useIsShown();
  const isShownRef = useRef(false);
  useEffect(() => {
    isShownRef.current = isShown;
    return () => {
      isShownRef.current = false;
    };
  }, [isShown]);
  return () => {
    const pressNumber = getPressNumber();
    return () =>
      isShownRef.current && navigation?.isFocused() !== false && !openCalls.hasCallSince(pressNumber);
  };
}

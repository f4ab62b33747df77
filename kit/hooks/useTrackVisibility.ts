import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useRef } from "react";
import { getPressNumber, openCalls, useIsShown } from "../layers/stackingOrder";

/**
 * Prevents content that opens after a delay, such as a map that needs the position first, from covering another screen,
 * a chat or a call that has opened meanwhile:
 *
 *     const trackVisibility = useTrackVisibility();
 *     const onPress = async () => {
 *       const checkStillVisible = trackVisibility();
 *       const position = await getCurrentPosition(options);
 *       if (checkStillVisible()) openMap(position);
 *     };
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

import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useRef } from "react";
import { getPressNumber, openCalls, useIsShown } from "../layers/stackingOrder";

/**
 * Checks after an async step whether the component is still visible. For example, a map that opens only after the
 * position is found must not cover another screen, a chat or a call that has opened meanwhile:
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

import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from "react";
import {
  Animated,
  Easing,
  Platform,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from "react-native";
import { useReducedMotion } from "../hooks/useReducedMotion";
import { layerFocus } from "../platform/input/layerFocus";
import { shieldPresses } from "../platform/input/pressShield";
import { OutOfReach } from "./OutOfReach";

interface Props {
  /** Lies under the content and takes no presses. */
  backdropStyle?: StyleProp<ViewStyle>;
  /** Stands for what shows, and changes with it; undefined when nothing does. */
  showing: number | undefined;
  /** Another layer lies above this one. */
  isCovered?: boolean;
  /** Stays as it is while nothing shows. */
  children: ReactNode;
}

const timeToAppear = 180;
const timeToLeave = 120;
const rise = 16;
// Without it Chromium may dim the corners of a round card twice.
const ownSurface = { willChange: "opacity" } as ViewStyle;

/**
 * Something above the whole application: it fades in, rises into its place and takes the focus. When it leaves,
 * it is gone at once, so that it can neither block a press nor stay behind; only the backdrop fades after it.
 */
export function AppearingLayer({ backdropStyle, showing, isCovered = false, children }: Props) {
  const [presence] = useState(() => new Animated.Value(0));
  const isMotionReduced = useReducedMotion();
  const isShown = showing !== undefined;
  const layer = useRef<View>(null);

  useEffect(() => {
    Animated.timing(presence, {
      toValue: isShown ? 1 : 0,
      duration: isShown ? timeToAppear : timeToLeave,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: Platform.OS !== "web",
    }).start();
  }, [presence, isShown]);

  useLayoutEffect(() => {
    if (showing === undefined) return;
    shieldPresses();
    return shieldPresses;
  }, [showing]);

  useLayoutEffect(() => (isShown ? layerFocus.leave() : undefined), [isShown]);
  useEffect(() => {
    if (showing !== undefined && layer.current) layerFocus.take(layer.current);
  }, [showing]);

  const translateY = presence.interpolate({
    inputRange: [0, 1],
    outputRange: [isMotionReduced ? 0 : rise, 0],
  });
  return (
    <>
      <Animated.View pointerEvents="none" style={[backdropStyle, ownSurface, { opacity: presence }]} />
      <Animated.View
        accessibilityViewIsModal={isShown && !isCovered}
        style={[
          StyleSheet.absoluteFill,
          { opacity: presence, transform: [{ translateY }] },
          !isShown && { display: "none" },
        ]}
      >
        <OutOfReach ref={layer} style={StyleSheet.absoluteFill} when={isCovered}>
          {children}
        </OutOfReach>
      </Animated.View>
    </>
  );
}

/*
 * One animated value, 0 when hidden and 1 when shown, drives the opacity of backdrop and content
 * and the slide of the content. An effect moves it whenever `isShown` changes. The children stay
 * mounted while hidden, so they keep their state.
 */
import { useEffect, useState } from "react";
import { Animated, Easing, StyleSheet } from "react-native";
import { useReducedMotion } from "../hooks/useReducedMotion";
import { APPEAR_MS, DISAPPEAR_MS, type PresenceProps, SLIDE_DISTANCE } from "./presenceTypes";

/** Fades its children in and slides them up. When hidden, they disappear at once, and only the backdrop fades out. */
export function Presence({ backdropStyle, isShown, isModal, children }: PresenceProps) {
  // Starts at 0 even if `isShown` is already true, so that content shown from the first render
  // also fades in.
  const [presence] = useState(() => new Animated.Value(0));
  const isMotionReduced = useReducedMotion();

  useEffect(() => {
    // A new animation on the same value replaces the running one and continues from where it was,
    // so a quick toggle does not jump.
    Animated.timing(presence, {
      toValue: isShown ? 1 : 0,
      duration: isShown ? APPEAR_MS : DISAPPEAR_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    }).start();
  }, [presence, isShown]);

  // At 0.25 the content is still three quarters of `SLIDE_DISTANCE` below its place. With reduced
  // motion both ends are 0, which leaves only the fade.
  const translateY = presence.interpolate({
    inputRange: [0, 1],
    outputRange: [isMotionReduced ? 0 : SLIDE_DISTANCE, 0],
  });
  return (
    <>
      <Animated.View pointerEvents="none" style={[backdropStyle, { opacity: presence }]} />
      <Animated.View
        accessibilityViewIsModal={isModal}
        style={[
          StyleSheet.absoluteFill,
          { opacity: presence, transform: [{ translateY }] },
          !isShown && { display: "none" },
        ]}
      >
        {children}
      </Animated.View>
    </>
  );
}

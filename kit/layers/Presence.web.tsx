import { StyleSheet, View, type ViewStyle } from "react-native";
import { useReducedMotion } from "../hooks/useReducedMotion";
import { APPEAR_MS, DISAPPEAR_MS, type PresenceProps, SLIDE_DISTANCE } from "./presenceTypes";

/**
 * The same animation as on phones, but in CSS. React Native's `Animated` would be a tenth of the code that is loaded
 * before the login.
 */
export function Presence({ backdropStyle, isShown, isModal, children }: PresenceProps) {
  const isMotionReduced = useReducedMotion();
  return (
    <>
      <View pointerEvents="none" style={[backdropStyle, styles.backdrop, !isShown && styles.leaving]} />
      <View
        accessibilityViewIsModal={isModal}
        style={[
          StyleSheet.absoluteFill,
          isMotionReduced ? styles.fadingIn : styles.rising,
          !isShown && { display: "none" },
        ]}
      >
        {children}
      </View>
    </>
  );
}

const easing = "cubic-bezier(0.33, 1, 0.68, 1)";
const appearing = { animationDuration: `${APPEAR_MS}ms`, animationTimingFunction: easing };
// React Native's types do not include these CSS properties.
const webStyles = {
  backdrop: {
    transitionProperty: "opacity",
    transitionDuration: `${APPEAR_MS}ms`,
    transitionTimingFunction: easing,
    // Prevents a fault in Chromium: the backdrop may be painted twice, and so be too dark, at the rounded corners of a
    // card.
    willChange: "opacity",
  },
  leaving: { opacity: 0, transitionDuration: `${DISAPPEAR_MS}ms` },
  fadingIn: { ...appearing, animationKeyframes: { from: { opacity: 0 } } },
  rising: {
    ...appearing,
    animationKeyframes: { from: { opacity: 0, transform: [{ translateY: SLIDE_DISTANCE }] } },
  },
};
const styles = StyleSheet.create(webStyles as Record<keyof typeof webStyles, ViewStyle>);

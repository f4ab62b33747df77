import { StyleSheet, View, type ViewStyle } from "react-native";
import { useReducedMotion } from "../hooks/useReducedMotion";
import { type PresenceProps, rise, timeToAppear, timeToLeave } from "./presenceTypes";

/** As on phones, but by the browser's own means: React Native's would be a tenth of the code before the login. */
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
const appearing = { animationDuration: `${timeToAppear}ms`, animationTimingFunction: easing };
// React Native knows no styles of browsers.
const webStyles = {
  backdrop: {
    transitionProperty: "opacity",
    transitionDuration: `${timeToAppear}ms`,
    transitionTimingFunction: easing,
    // Without it Chromium may dim the corners of a round card twice.
    willChange: "opacity",
  },
  leaving: { opacity: 0, transitionDuration: `${timeToLeave}ms` },
  fadingIn: { ...appearing, animationKeyframes: { from: { opacity: 0 } } },
  rising: {
    ...appearing,
    animationKeyframes: { from: { opacity: 0, transform: [{ translateY: rise }] } },
  },
};
const styles = StyleSheet.create(webStyles as Record<keyof typeof webStyles, ViewStyle>);

import { type ReactNode, useEffect, useState } from "react";
import {
  AccessibilityInfo,
  Animated,
  Easing,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";

interface Props {
  /** Lies under the content and takes no presses. */
  backdropStyle?: StyleProp<ViewStyle>;
  /** null when nothing shows. */
  children: ReactNode;
  /** What the children show: something new in the place of the old counts as just opened. */
  showing: unknown;
}

const timeToAppear = 180;
const timeToLeave = 120;
const rise = 16;
/** Milliseconds in which a second press belongs to the first. */
const doublePress = 300;

function useReducedMotion() {
  const [isReduced, setReduced] = useState(false);
  useEffect(() => {
    AccessibilityInfo.isReduceMotionEnabled().then(setReduced, () => {});
    const subscription = AccessibilityInfo.addEventListener("reduceMotionChanged", setReduced);
    return () => subscription.remove();
  }, []);
  return isReduced;
}

/** Takes the second press of a double press, which was meant for what opened the layer. */
function DoublePressShield({ showing }: { showing: unknown }) {
  const [settled, setSettled] = useState<unknown>(null);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(showing), doublePress);
    return () => clearTimeout(timer);
  }, [showing]);
  return settled === showing ? null : <View style={StyleSheet.absoluteFill} />;
}

/**
 * Something above the whole application: it fades in and rises into its place. When it leaves, it is gone at
 * once, so that it can neither block a press nor stay behind; only the backdrop fades after it.
 */
export function AppearingLayer({ backdropStyle, children, showing }: Props) {
  const [presence] = useState(() => new Animated.Value(0));
  const isMotionReduced = useReducedMotion();
  const isShown = Boolean(children);

  useEffect(() => {
    Animated.timing(presence, {
      toValue: isShown ? 1 : 0,
      duration: isShown ? timeToAppear : timeToLeave,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: Platform.OS !== "web",
    }).start();
  }, [presence, isShown]);

  const translateY = presence.interpolate({
    inputRange: [0, 1],
    outputRange: [isMotionReduced ? 0 : rise, 0],
  });
  return (
    <>
      <Animated.View pointerEvents="none" style={[backdropStyle, { opacity: presence }]} />
      {isShown ? (
        <Animated.View
          accessibilityViewIsModal
          style={[StyleSheet.absoluteFill, { opacity: presence, transform: [{ translateY }] }]}
        >
          {children}
          <DoublePressShield showing={showing} />
        </Animated.View>
      ) : null}
    </>
  );
}

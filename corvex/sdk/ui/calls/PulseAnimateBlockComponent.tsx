/*
 * Draws a set of circles that grow and fade in an endless loop, with an optional image on top. A
 * single animated value runs from 0 to 1, and each circle derives its size and opacity from it
 * with its own offset. Sizes and times are scaled together, so the pattern looks the same on a
 * small window.
 */
import { useReducedMotion } from "kit/hooks/useReducedMotion";
import { useEffect, useState } from "react";
import {
  Animated,
  Easing,
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  Platform,
  type StyleProp,
  useWindowDimensions,
  View,
  type ViewStyle,
} from "react-native";
import type { PulseSettings } from "../themes/classic/calls";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props extends Partial<PulseSettings> {
  style?: StyleProp<ViewStyle>;
  image?: { source: ImageSourcePropType; style: StyleProp<ImageStyle> };
}

/** An endless animation behind an image: circles grow from its centre and fade out. */
export function PulseAnimateBlockComponent({ style, image, ...settings }: Props) {
  const { CustomStyle } = useCorvexSdk();
  const defaults: PulseSettings = CustomStyle.getStyle("PULSE_ANIMATE_DEFAULT_SETTING");
  // As in the settings below, the || operator makes a 0 fall back to the default, just like a
  // missing value.
  const fullDiameter = settings.maxDiameter || defaults.maxDiameter;
  // Makes the circles smaller on small phones, which have less space between the name and the buttons.
  const scale = Math.min(1, (useWindowDimensions().height * 0.35) / fullDiameter);
  const maxDiameter = fullDiameter * scale;
  const maxOpacity = settings.maxOpacity || defaults.maxOpacity;
  const numPulses = settings.numPulses || defaults.numPulses;
  const backgroundColor = settings.color || defaults.color;
  // The speed is the time in milliseconds per unit of radius, so a higher value is slower. A
  // diameter of 200 and a speed of 10 give 100 * 10 = 1000 ms.
  const pulseMs = (maxDiameter / 2) * (settings.speed || defaults.speed);
  // The distance between two circles as a share of one cycle. The scale is in both times and
  // cancels out: 500 / 1000 at full size and 250 / 500 at half size are both 0.5.
  const pulseOffset = ((settings.duration || defaults.duration) * scale) / pulseMs;
  const isMotionReduced = useReducedMotion();
  // The state initializer creates the value once, so renders do not reset the animation.
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    // With reduced motion no loop is started, and the circles stand still at their offsets.
    if (isMotionReduced) return;
    const pulse = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration: pulseMs,
        easing: Easing.linear,
        useNativeDriver: Platform.OS !== "web",
      }),
    );
    pulse.start();
    return () => pulse.stop();
  }, [progress, pulseMs, isMotionReduced]);

  return (
    <View style={[CustomStyle.getStyle("PULSE_ANIMATE_WRAPPER_BLOCK_STYLE"), style]}>
      {Array.from({ length: numPulses }, (_, index) => {
        // Wraps around at 1, so a progress of 0.8 with an offset of 0.5 gives a size of 0.3.
        const size = Animated.modulo(Animated.add(progress, (index * pulseOffset) % 1), 1);
        // Full opacity is held until the size reaches 1 - maxOpacity and then falls to 0. With
        // 0.3, the fade runs from size 0.7 to 1. The circle is invisible when it jumps back to
        // size 0.
        const opacity = size.interpolate({
          inputRange: [0, 1 - maxOpacity, 1],
          outputRange: [maxOpacity, maxOpacity, 0],
        });
        return (
          <Animated.View
            key={index * pulseOffset}
            style={[
              CustomStyle.getStyle("PULSE_ANIMATE_PULSE_STYLE"),
              { width: maxDiameter, height: maxDiameter, borderRadius: maxDiameter / 2, backgroundColor },
              { opacity, transform: [{ scale: size }] },
            ]}
          />
        );
      })}
      {image ? (
        <View style={CustomStyle.getStyle("PULSE_ANIMATE_IMAGE_BLOCK_STYLE")}>
          <Image source={image.source} style={image.style} />
        </View>
      ) : null}
    </View>
  );
}

/*
 * Maps the shared props onto the native slider. It moves in steps of 1 and reports a value when
 * the sliding ends, not during the drag.
 */
import PhoneSlider from "@react-native-community/slider";
import type { SliderProps } from "./sliderTypes";

export const Slider = ({ initialValue, minimum, maximum, color, label, onSelected }: SliderProps) => (
  <PhoneSlider
    style={{ width: "100%", height: 48 }}
    value={initialValue}
    minimumValue={minimum}
    maximumValue={maximum}
    step={1}
    minimumTrackTintColor={color}
    thumbTintColor={color}
    accessibilityLabel={label}
    onSlidingComplete={onSelected}
  />
);
